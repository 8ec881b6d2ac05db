using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Templates.Kit;

// How a part follows the state of the view around it: a pattern's own enum, or the StateRole of a stateful view.
public static partial class UiKit
{
    /// <summary>From common to relic, in the order of <see cref="Theme.Rarities"/>.</summary>
    public static StateRole[] RarityStates =>
    [
        StateRole.CommonRare, StateRole.UncommonRare, StateRole.RareRare,
        StateRole.EpicRare, StateRole.LegendaryRare, StateRole.RelicRare,
    ];

    /// <summary>Sets the first state of a pattern.</summary>
    public static T InState<T, TState>(this T view, TState state) where T : StateView<TState> where TState : struct, Enum
    {
        view.State = state;
        return view;
    }

    public static T VisibleIn<T, TState>(this T part, params TState[] states) where T : Control where TState : struct, Enum =>
        part.OnState(state => part.Object.SetActive(states.Contains(state)), states);

    public static T HiddenIn<T, TState>(this T part, params TState[] states) where T : Control where TState : struct, Enum =>
        part.OnState(state => part.Object.SetActive(!states.Contains(state)), states);

    public static T DisabledIn<T, TState>(this T control, params TState[] states)
        where T : InteractiveControl where TState : struct, Enum =>
        control.OnState(state => control.IsInteractable = !states.Contains(state), states);

    /// <summary>In these states, the button is the default one of the keyboard. For something to claim.</summary>
    public static T DefaultIn<T, TState>(this T control, params TState[] states)
        where T : InteractiveControl where TState : struct, Enum =>
        control.OnState(state => control.IsDefault = states.Contains(state), states);

    public static T GreyIn<T, TState>(this T graphic, params TState[] states) where T : Graphic where TState : struct, Enum =>
        graphic.OnState(state => graphic.SetGreyscale(states.Contains(state)), states);

    /// <summary>In states that are not listed, the graphic has its own colour.</summary>
    public static T ColorIn<T, TState>(this T graphic, params (TState, Color)[] colors)
        where T : Graphic where TState : struct, Enum =>
        graphic.ValueIn(colors, () => graphic.Color, color => graphic.Color = color);

    /// <summary>Maps the states of the view to those of a pattern in it, such as a card or a list row.</summary>
    public static T StateIn<T, TState>(this T pattern, params (StateRole, TState)[] states)
        where T : StateView<TState> where TState : struct, Enum =>
        pattern.ValueIn(states, () => pattern.State, state => pattern.State = state);

    /// <summary>Passes the colour of the view's rarity to the part. The view declares <see cref="RarityStates"/>.</summary>
    public static T OnRarity<T>(this T part, Action<T, Plate> apply) where T : Control =>
        part.OnState(state => apply(part, Theme.Rarities[Array.IndexOf(RarityStates, state)]), RarityStates);

    public static RewardCard ColoredByRarity(this RewardCard card) => card.OnRarity((_, color) => card.Background = color);

    /// <summary>
    /// Runs <paramref name="apply"/> at creation and whenever a state is set. In a view with several groups of states,
    /// <paramref name="states"/> selects the group.
    /// </summary>
    public static T OnState<T, TState>(this T part, Action<TState> apply, params TState[] states)
        where T : Control where TState : struct, Enum =>
        part.With(new StateBinding<TState>(apply, states));

    /// <summary>An overload that passes the part itself, for use inside an expression.</summary>
    public static T OnState<T, TState>(this T part, Action<T, TState> apply, params TState[] states)
        where T : Control where TState : struct, Enum =>
        part.OnState(state => apply(part, state), states);

    // The default is read at the first change, because a pattern styles its parts after they are written.
    private static T ValueIn<T, TState, TValue>(
        this T part, (TState State, TValue Value)[] values, Func<TValue> get, Action<TValue> set)
        where T : Control where TState : struct, Enum
    {
        var byState = values.ToDictionary();
        var original = new Lazy<TValue>(get);
        return part.OnState(state => set(byState.GetValueOrDefault(state, original.Value)), byState.Keys.ToArray());
    }
}
