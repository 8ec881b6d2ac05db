namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>A kit pattern with a visual state, which each <see cref="StateBinding{TState}"/> in it applies.</summary>
public class StateView<TState> : Control, IStateOwner<TState> where TState : struct, Enum
{
    private readonly StateGroup<TState> group = new(Enum.GetValues<TState>());

    public TState State
    {
        get => group.Current;
        set => group.Enter(value);
    }

    bool IStateOwner<TState>.TryBind(StateBinding<TState> binding) => group.TryBind(binding);

    protected void Refresh() => group.Enter(State);
}
