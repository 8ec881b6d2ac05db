using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>
/// Remembers the focus of each open screen. A screen is recognized by any of its controls outside the toolbars.
/// </summary>
internal sealed class FocusHistory
{
    private readonly List<Screen> screens = [];

    /// <summary>The control that the player last moved to or pressed on the current screen.</summary>
    public InteractiveControl? Chosen => Current?.Chosen;

    /// <summary>Whether the chosen control was the default one and is no longer, such as a reward that has been claimed.</summary>
    public bool IsChosenDone => Current is { Chosen.IsDefault: false, WasDefault: true };

    private Screen? Current => screens.LastOrDefault();

    /// <summary>Whether the chosen control is in a list, where the player can go on to its neighbours.</summary>
    public bool IsChosenInList => Current?.List != null;

    public void Clear() => screens.Clear();

    public void ForgetOtherScreens() => screens.RemoveRange(0, Math.Max(screens.Count - 1, 0));

    /// <summary>Makes the screen of these targets the current one, and forgets those that were opened on top of it.</summary>
    public void Enter(List<FocusTarget> targets)
    {
        var controls = targets.Where(target => !target.IsInToolbar).Select(target => target.Control).ToHashSet();
        screens.RemoveAll(screen => !screen.Exists);
        var index = screens.FindLastIndex(screen => screen.Matches(controls));
        if (index < 0) screens.Add(new Screen());
        else screens.RemoveRange(index + 1, screens.Count - index - 1);
        Current!.Controls = controls;
    }

    public void Choose(InteractiveControl control)
    {
        if (Current == null) screens.Add(new Screen { Controls = [control] });
        (Current!.Chosen, Current.WasDefault, Current.List) =
            (control, control.IsDefault, control.Object.FindInParents<ScrollView>());
        UpdatePosition();
    }

    /// <summary>
    /// Remembers a control that the mouse has clicked. Until the next key, it is the only known control of its screen.
    /// </summary>
    public void AddClicked(InteractiveControl control)
    {
        screens.RemoveAll(screen => screen.Chosen is not { IsActive: true } || screen.Chosen == control);
        screens.Add(new Screen { Controls = [control] });
        Choose(control);
    }

    /// <summary>Call while the chosen control is reachable. The position remains known after the control is replaced.</summary>
    public void UpdatePosition()
    {
        if (Chosen != null) Current!.Position = FocusTarget.CenterOf(Chosen);
    }

    /// <summary>Keeps only the position of the chosen control.</summary>
    public void ForgetChosen()
    {
        if (Current != null) Current.Chosen = null;
    }

    public void ForgetPlace()
    {
        if (Current != null) (Current.Chosen, Current.Position) = (null, null);
    }

    /// <summary>
    /// Returns the next reward to claim if the chosen control was a reward in a list. Prefers the same list, even if it must
    /// scroll.
    /// </summary>
    public FocusTarget? FindNextReward(List<FocusTarget> targets)
    {
        if (Current is not { List: { } list, Position: { } place, WasDefault: true }) return null;
        return targets.Where(target => target is { Control.IsDefault: true, RequiresFocus: false }
                && (target.IsVisible || IsInList(target)))
            .MinBy(target => (!IsInList(target), Vector2.Distance(target.Center, place)));

        bool IsInList(FocusTarget target) => target.Control.Object.IsDescendantOf(list.Object);
    }

    /// <summary>
    /// Returns the control that is now nearest to the chosen one, or the default one if nothing was chosen. Never returns one that
    /// costs money or starts an ad.
    /// </summary>
    /// <param name="focused">The position of the current focus on this screen.</param>
    public FocusTarget? FindStart(List<FocusTarget> targets, Vector2? focused)
    {
        if (Current is { Position: { } place, WasDefault: false }
            && targets.Where(target => target is { IsVisible: true, RequiresFocus: false, Control.IsCancel: false })
                .MinBy(target => Vector2.Distance(target.Center, place)) is { } nearest) return nearest;
        return targets.Count > 0 && FocusTargets.FindStart(targets, Current?.Position ?? focused) is { RequiresFocus: false } start
            ? start
            : null;
    }

    private sealed class Screen
    {
        /// <summary>Empty for a HUD.</summary>
        public HashSet<InteractiveControl> Controls { get; set; } = [];
        public InteractiveControl? Chosen { get; set; }
        public Vector2? Position { get; set; }
        public bool WasDefault { get; set; }
        public ScrollView? List { get; set; }

        public bool Matches(HashSet<InteractiveControl> controls) =>
            Controls.Overlaps(controls) || (Controls.Count == 0 && controls.Count == 0);

        public bool Exists => Chosen is { IsActive: true } || Controls.Any(control => control.IsAlive());
    }
}
