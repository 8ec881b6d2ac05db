namespace Skirmish.Battle.Units.States;

/// <summary>The state machine of a unit with several behaviours, such as a boss.</summary>
public sealed class UnitStateBehaviour : Component, IUnitStateManager
{
    public IUnitState defaultState = null!;

    public IUnitState? Current { get; private set; }

    public bool CanTransitionTo(IUnitState state) => state.CanChange(Current);

    public void TransitionTo(IUnitState? state)
    {
        Current?.Exit();
        Current = state;
        state?.Enter();
    }

    public void TransitionDefault() => TransitionTo(defaultState);

    protected override void OnEnabled() => Current = null;
}
