using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Passes;

/// <summary>The header of a column. It pulses until the column is bought.</summary>
public sealed class BattlePassColumnButtonView : Control
{
    public Timeline timeLine = null!;

    private bool isOpened;

    public StatefulComponent View { get; set; } = null!;

    /// <summary>The column id in the config.</summary>
    public required string Id { get; init; }

    public void UpdateView(bool isOpened, Sprite icon)
    {
        this.isOpened = isOpened;
        View.SetImage(ImageRole.Icon, icon);
        View.GetObject(ObjectRole.Notification).Object.SetActive(!isOpened);
        UpdateTimeline();
    }

    protected override void OnEnabled() => UpdateTimeline();

    private void UpdateTimeline()
    {
        if (isOpened) timeLine.StopAt(0);
        else timeLine.Play();
    }
}
