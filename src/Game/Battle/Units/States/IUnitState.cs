/*
 * Defines how a manager swaps states: the new state judges the current one, which is null when
 * there is none, in CanChange.
 */
namespace Skirmish.Battle.Units.States;

public interface IUnitState
{
    bool CanChange(IUnitState? from);
    void Enter();
    void Exit();
}

public interface IMovementState : IUnitState;

public interface IUnitStateManager
{
    IUnitState? Current { get; }

    bool CanTransitionTo(IUnitState state);

    /// <summary>Changes the state without asking <see cref="CanTransitionTo"/>.</summary>
    void TransitionTo(IUnitState? state);

    void TransitionDefault();
}
