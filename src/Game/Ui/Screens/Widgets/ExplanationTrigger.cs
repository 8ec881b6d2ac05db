using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>
/// Opens a tooltip with the <see cref="Explanation"/> of the control on which the mouse or the keyboard focus rests. One instance
/// serves all screens.
/// </summary>
public sealed class ExplanationTrigger : Component
{
    private const double RestSeconds = 0.5;

    private readonly Subject<Unit> left = new();
    private SceneObject? pointed;
    private Explanation? explanation;
    private Vector2 mousePosition;

    /// <summary>In real time. Infinite after the tooltip has opened or the player has pressed something.</summary>
    private double dueTime = double.PositiveInfinity;

    protected override void OnCreated() =>
        Host.Current.Pointers.Down.Subscribe(_ => dueTime = double.PositiveInfinity).UntilDestroyed(this);

    protected override void OnLateUpdate()
    {
        var current = FindPointed();
        if (current != pointed) PointAt(current);
        if (double.IsPositiveInfinity(dueTime)) return;

        var mouse = Host.Current.Pointers.MousePosition;
        if (mouse != mousePosition) (mousePosition, dueTime) = (mouse, RealTime.Now + RestSeconds);
        if (RealTime.Now >= dueTime) Show();
    }

    /// <summary>Null while a tutorial points at a control and explains it.</summary>
    private static SceneObject? FindPointed()
    {
        var focus = Host.Current.KeyboardFocus;
        return focus.Suggested != null ? null : focus.Control?.Object ?? Host.Current.Pointers.UnderMouse;
    }

    private void PointAt(SceneObject? current)
    {
        pointed = current;
        var found = current?.FindInParents<Explanation>();
        if (found == explanation) return;
        explanation = found;
        dueTime = found == null ? double.PositiveInfinity : RealTime.Now + RestSeconds;
        left.OnNext(Unit.Default);
    }

    private void Show()
    {
        dueTime = double.PositiveInfinity;
        TextPopup.ShowHint(explanation!.Target, explanation.Text, left);
    }
}
