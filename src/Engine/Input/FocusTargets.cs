using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>Finds the controls that can have the keyboard focus now. Use a new instance for each search.</summary>
internal sealed class FocusTargets(Pointers pointers)
{
    /// <summary>A control that fills the window, such as the one that closes a tooltip, is no target.</summary>
    private const float MaxWindowFraction = 0.9f;

    private const float MinDefaultSizeRatio = 1.2f;

    private readonly Dictionary<Control, bool> reachable = [];

    /// <summary>In the order of the scene tree.</summary>
    public List<FocusTarget> Find()
    {
        var maxSize = Host.Current.Canvases.WindowSize * MaxWindowFraction;
        return
        [
            .. Host.Current.Scenes.FindAll<InteractiveControl>()
                .Where(control => control is { CanHaveFocus: true, IsUsable: true } && CanReach(control))
                .Select(control => new FocusTarget(control, pointers.FindClickPoint(control) != null))
                .Where(target => target.Size.X < maxSize.X || target.Size.Y < maxSize.Y),
        ];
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

    /// <summary>The only target, or the largest default control. Null if there are several of that size.</summary>
    public static FocusTarget? FindDefault(List<FocusTarget> targets)
    {
        if (targets is [var only]) return only;
        return FindDefaults(targets).OrderByDescending(target => target.Area).ToList() switch
        {
            [var first] => first,
            [var first, var second, ..] when first.Area > second.Area * MinDefaultSizeRatio => first,
            _ => null,
        };
    }

    /// <summary>
    /// The default control, or the target nearest to <paramref name="position"/>. Without a position it is the first from the top.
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
