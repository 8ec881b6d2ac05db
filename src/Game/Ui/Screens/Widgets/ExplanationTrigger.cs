using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>
/// Opens a tooltip with the <see cref="Explanation"/> of the control to which the player has moved the mouse or the keyboard
/// focus. One instance serves all screens, and another one the map.
/// </summary>
public class ExplanationTrigger : Component
{
    private const double RestSeconds = 0.5;

    private readonly Subject<Unit> left = new();
    private SceneObject? pointed;
    private Explanation? explanation;

    /// <summary>In the previous frame, or of the last press.</summary>
    private Vector2 mousePosition;

    /// <summary>In real time. Infinite after the tooltip has opened or the player has pressed something.</summary>
    private double dueTime = double.PositiveInfinity;

    protected override void OnCreated() => Host.Current.Pointers.Down
        .Subscribe(_ => (dueTime, mousePosition) = (double.PositiveInfinity, Host.Current.Pointers.MousePosition))
        .UntilDestroyed(this);

    protected override void OnLateUpdate()
    {
        var current = Host.Current.KeyboardFocus.Suggested != null ? null : FindPointed();
        if (current != pointed) PointAt(current);
        var mouse = Host.Current.Pointers.MousePosition;
        if (mouse != mousePosition && !double.IsPositiveInfinity(dueTime)) dueTime = RealTime.Now + RestSeconds;
        mousePosition = mouse;
        if (RealTime.Now >= dueTime) Show();
    }

    /// <summary>Not called while a tutorial points at a control and explains it.</summary>
    protected virtual SceneObject? FindPointed() =>
        Host.Current.KeyboardFocus.Control?.Object ?? Host.Current.Pointers.UnderMouse;

    /// <summary>Returns what the tooltip points at.</summary>
    protected virtual RectTransform FindTarget(Explanation explanation) => explanation.Target;

    private void PointAt(SceneObject? current)
    {
        var previous = pointed;
        pointed = current;
        var found = current?.FindInParents<Explanation>();
        if (found == explanation) return;
        explanation = found;
        dueTime = found != null && IsEntered(found.Object, previous) ? RealTime.Now + RestSeconds : double.PositiveInfinity;
        left.OnNext(Unit.Default);
    }

    /// <summary>False if the control has appeared under the mouse, for example because a screen has opened.</summary>
    private bool IsEntered(SceneObject control, SceneObject? previous)
    {
        if (Host.Current.KeyboardFocus.Control != null) return true;
        // An inner part can have an explanation of its own.
        var isFromInnerPart = previous?.IsDescendantOf(control) == true;
        return Host.Current.Pointers.MousePosition != mousePosition
            && (isFromInnerPart || control.Transform is not RectTransform area || !area.ContainsScreenPoint(mousePosition));
    }

    private void Show()
    {
        dueTime = double.PositiveInfinity;
        if (explanation != null) TextPopup.ShowHint(FindTarget(explanation), explanation.Text, left);
    }
}
