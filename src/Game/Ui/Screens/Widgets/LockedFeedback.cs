using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Plays a shake and the error sound when this object's disabled control is pressed.</summary>
public sealed class LockedFeedback(Control shakenPart) : Component, IPressHandler
{
    private const float ShakeDistance = 14;

    private static readonly AudioKey errorKey = "ui_error";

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
        if (GetComponent<InteractiveControl>() is { IsInteractable: false } && GetComponent<SimpleButton>() == null)
            Play(shakenPart);
    }
}
