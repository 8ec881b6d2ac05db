/*
 * Switches a unit's movement on and off as its state changes. Entering a MovementState resumes the
 * movement component and leaving it pauses it. A StandingState wraps a movement state and calls it
 * the other way round, so the unit stops on Enter and moves again on Exit.
 */
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.States;

public class MovementState(ISuspended movementComponent) : IMovementState
{
    public bool CanChange(IUnitState? from) => true;
    public void Enter() => movementComponent.Resume();
    public void Exit() => movementComponent.Pause();
}

public sealed class LoopMovementState(LoopMovementComponent movementComponent) : MovementState(movementComponent);

/// <summary>
/// Pauses on Enter, yet counts as a movement state, so a standing state may follow it.
/// </summary>
public sealed class StunMovement(LoopMovementComponent movementComponent) : IMovementState
{
    public bool CanChange(IUnitState? from) => true;
    public void Enter() => movementComponent.Pause();
    public void Exit() => movementComponent.Resume();
}

/// <summary>A state in which the unit stands still.</summary>
public abstract class StandingState(IUnitState movementState) : IUnitState
{
    public virtual bool CanChange(IUnitState? from) => from is null or IMovementState;
    public void Enter() => movementState.Exit();
    public virtual void Exit() => movementState.Enter();
}

public sealed class FightState(IUnitState movementState, BaseFighterComponent fighterComponent) : StandingState(movementState)
{
    public override void Exit()
    {
        base.Exit();
        fighterComponent.StopFight();
    }
}

public sealed class InvadeState(IUnitState movementState) : StandingState(movementState);

public sealed class UltimateState(IUnitState movementState) : StandingState(movementState)
{
    /// <summary>
    /// Can also interrupt a fight: the fight's Exit resumes the movement, then this state's Enter
    /// pauses it again.
    /// </summary>
    public override bool CanChange(IUnitState? from) => from is FightState || base.CanChange(from);
}
