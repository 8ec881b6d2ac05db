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
            .Where(control => control.CanHaveFocusNow && !Host.Current.KeyboardFocus.IsNewPrice(control) && CanReach(control))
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

    /// <summary>
    /// The largest default control, or null if there are several of that size. The cancel control takes its place if there is no
    /// default control, or only ones that require the focus. A suggested control comes first.
    /// </summary>
    public static FocusTarget? FindDefault(List<FocusTarget> targets)
    {
        if (targets.Find(target => target.Control == Host.Current.KeyboardFocus.Suggested) is { } suggested) return suggested;
        var defaults = targets.FindAll(target => target is { IsVisible: true, Control.IsDefault: true });
        var minArea = defaults.Select(target => target.Area).DefaultIfEmpty().Max() / MinDefaultSizeRatio;
        defaults.RemoveAll(target => target.Area < minArea);
        if (defaults.TrueForAll(target => target.RequiresFocus))
            return targets.FindLast(target => target is { IsVisible: true, RequiresFocus: false, Control.IsCancel: true });
        return defaults is [var only] ? only : null;
    }

    /// <summary>
    /// The default control, the selected tab, or the target nearest to <paramref name="position"/>. Without a position it is the
    /// topmost one.
    /// </summary>
    public static FocusTarget FindStart(List<FocusTarget> targets, Vector2? position)
    {
        if (FindDefault(targets) is { } main) return main;
        IEnumerable<Predicate<FocusTarget>> preferences =
        [
            target => target is { IsVisible: true, RequiresFocus: false, Control.IsDefault: true },
            target => target is { IsVisible: true, RequiresFocus: false, Control.IsSelected: true },
            target => target is { IsVisible: true, RequiresFocus: false },
            target => target.IsVisible,
            _ => true,
        ];
        return preferences.Select(targets.FindAll).First(found => found.Count > 0).MinBy(target =>
            position is { } start ? Vector2.Distance(target.Center, start) : target.Center.Y)!;
    }
}
