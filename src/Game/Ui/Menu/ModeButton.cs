using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Menu;

/// <summary>A button of the main menu that opens a game mode. It is locked until the mode has started.</summary>
public abstract class ModeButton : Control
{
    public Button button = null!;
    public Label label = null!;
    public Control notificationDot = null!, lockMark = null!;

    /// <summary>The text that says when the mode unlocks, or null once it has started.</summary>
    public string? LockedHint { get; private set; }

    /// <param name="lockedCaptionKey">The text of the locked button, with {0} for the level that unlocks it.</param>
    /// <param name="afterLevel">The mode starts after this campaign level.</param>
    protected void Render(
        bool isStarted, string caption, string lockedCaptionKey, int afterLevel, ILocalizationManager texts)
    {
        button.IsInteractable = isStarted;
        lockMark.Object.SetActive(!isStarted);
        LockedHint = isStarted ? null : texts.Format("unlocks_at_level", afterLevel + 1);
        label.Text = isStarted ? caption : texts.Format(lockedCaptionKey, afterLevel + 1);
    }
}
