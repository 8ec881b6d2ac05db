using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>The enemy that a unit fights.</summary>
internal record struct TargetComponent(PackedEntity Entity);

/// <summary>The unit is in range of its target, stands still and faces it.</summary>
internal struct ReadyToAttackComponent;

internal struct AttackCooldownComponent
{
    /// <summary>Seconds since the last attack.</summary>
    public float Value;
}

/// <summary>The projectiles that a unit fires, and where they start.</summary>
internal struct ProjectileLinkComponent(AutoBattlerBody body)
{
    public readonly AutoBattlerBody Body = body;

    /// <summary>The muzzle of the next projectile.</summary>
    public int SpawnIndex;
}

/// <summary>The point of a unit at which projectiles aim, relative to its place.</summary>
internal readonly record struct ViewCenterComponent(Vector3 LocalOffset);

/// <summary>A projectile. What it causes at its target is another component of its entity.</summary>
internal readonly record struct ProjectileComponent(PackedEntity Source, PackedEntity Target);

/// <summary>The way of a projectile, which ends where its target was when it was fired.</summary>
internal struct ParabolaMovementComponent
{
    public Vector3 StartPosition, TargetPosition;
    public ProjectileMovementType MovementType;

    /// <summary>Height of an arc above the straight line between its ends, in the middle.</summary>
    public float PeakHeight;

    public float FlightTime, MoveTime;
}

/// <summary>The projectile has arrived.</summary>
internal struct AimTargetComponent;
