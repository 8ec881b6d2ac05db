using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>
/// Plays a shake and the error sound when this object's disabled control is pressed. After a click, it also shows its
/// <see cref="Explanation"/>.
/// </summary>
public sealed class LockedFeedback(Control shakenPart) : Component, IPressHandler, IClickHandler
{
    private const float ShakeDistance = 14;

    private static readonly AudioKey errorKey = "ui_error";

    private bool wasLocked;

    /// <summary>The same feedback for a control that stays interactable.</summary>
    /// <param name="part">Must not be positioned by a layout group.</param>
    /// <param name="hint">A localized text, shown above the part.</param>
    public static void Play(Control part, string? hint = null)
    {
        part.Transform.Shake(ShakeDistance).InRealTime();
        errorKey.Play();
        if (hint != null) TextPopup.ShowHint(part.Transform, hint);
    }

    public void OnPress(Finger finger)
    {
        // A SimpleButton is disabled only to ignore the second click of a double click.
        wasLocked = GetComponent<InteractiveControl>() is { IsInteractable: false } && GetComponent<SimpleButton>() == null;
        if (wasLocked) Play(shakenPart);
    }

    // The click itself may have disabled the control.
    public void OnClick(Finger finger)
    {
        if (wasLocked && GetComponent<Explanation>() is { } explanation)
            TextPopup.ShowHint(explanation.Target, explanation.Text);
    }
}
