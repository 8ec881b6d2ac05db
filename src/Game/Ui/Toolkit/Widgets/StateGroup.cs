namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>States that exclude each other, and the bindings that follow them. It starts in the first state.</summary>
internal sealed class StateGroup<TState>(TState[] states) : IStateOwner<TState> where TState : struct, Enum
{
    private readonly List<StateBinding<TState>> bindings = [];

    public TState Current { get; private set; } = states[0];

    public bool TryBind(StateBinding<TState> binding)
    {
        if (binding.States.Count > 0 && !binding.States.Intersect(states).Any()) return false;
        bindings.Add(binding);
        binding.Apply(Current);
        return true;
    }

    public void Enter(TState state)
    {
        Current = state;
        bindings.RemoveAll(static binding => !binding.IsAlive());
        for (var i = 0; i < bindings.Count; i++) bindings[i].Apply(state);
    }
}
