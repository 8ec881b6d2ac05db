using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>Finds the controls that can have the keyboard focus now. Use a new instance for each search.</summary>
internal sealed class FocusTargets(Pointers pointers)
{
    private const float MinBackdropFraction = 0.9f;
    private const float MinDefaultSizeRatio = 1.2f;

    private readonly Dictionary<Control, bool> reachable = [];

    /// <summary>
    /// A control that fills the window and continues or closes something on a click anywhere. It is no target. Set by
    /// <see cref="Find"/>.
    /// </summary>
    public InteractiveControl? Backdrop { get; private set; }

    /// <summary>In the order of the scene tree.</summary>
    public List<FocusTarget> Find()
    {
        var backdropSize = Host.Current.Canvases.WindowSize * MinBackdropFraction;
        var targets = Host.Current.Scenes.FindAll<InteractiveControl>()
            .Where(control => control is { CanHaveFocus: true, IsUsable: true } && CanReach(control))
            .Select(control => new FocusTarget(control, pointers.FindClickPoint(control) != null)).ToList();
        Backdrop = targets.Find(FillsWindow)?.Control;
        targets.RemoveAll(FillsWindow);
        return targets;

        bool FillsWindow(FocusTarget target) => target.Size.X >= backdropSize.X && target.Size.Y >= backdropSize.Y;
    }

    /// <summary>Whether the control is visible and the pointer could press it, if necessary after scrolling a list.</summary>
    public bool CanReach(Control control)
    {
        if (reachable.TryGetValue(control, out var isReachable)) return isReachable;
        isReachable = !control.IsFadedOut && (pointers.FindClickPoint(control) != null
            || control.Object.Parent?.FindInParents<ScrollView>() is { } list
            && !list.Transform.ContainsScreenPoint(FocusTarget.CenterOf(control)) && CanReach(list));
        return reachable[control] = isReachable;
    }

    /// <summary>The largest default control. Null if there are several of that size.</summary>
    public static FocusTarget? FindDefault(List<FocusTarget> targets) =>
        FindDefaults(targets).OrderByDescending(target => target.Area).ToList() switch
        {
            [var first] => first,
            [var first, var second, ..] when first.Area > second.Area * MinDefaultSizeRatio => first,
            _ => null,
        };

    /// <summary>
    /// The default control, or the target nearest to <paramref name="position"/>. Without a position it is the topmost one.
    /// </summary>
    public static FocusTarget FindStart(List<FocusTarget> targets, Vector2? position)
    {
        if (FindDefault(targets) is { } main) return main;
        var (defaults, visible) = (FindDefaults(targets).ToList(), targets.FindAll(target => target.IsVisible));
        return (defaults.Count > 0 ? defaults : visible.Count > 0 ? visible : targets).MinBy(target =>
            position is { } start ? Vector2.Distance(target.Center, start) : target.Center.Y)!;
    }

    private static IEnumerable<FocusTarget> FindDefaults(List<FocusTarget> targets) =>
        targets.Where(target => target is { IsVisible: true, Control.IsDefault: true });
}
