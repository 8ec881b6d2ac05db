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
internal readonly record struct ProjectileLinkComponent(AutoBattlerBody Body);

/// <summary>The muzzle of a unit's next projectile.</summary>
internal record struct SpawnIndexComponent(int Index);

/// <summary>The point of a unit at which projectiles aim, relative to its place.</summary>
internal readonly record struct ViewCenterComponent(Vector3 LocalOffset);

/// <summary>A projectile. What it causes at its target is another component of its entity.</summary>
internal readonly record struct ProjectileComponent(PackedEntity Source, PackedEntity Target);

/// <summary>Where a projectile was fired.</summary>
internal readonly record struct StartPositionComponent(Vector3 Value);

/// <summary>Where a projectile arrives: the place of its target when it was fired.</summary>
internal readonly record struct TargetPositionComponent(Vector3 Position);

internal struct ParabolaMovementComponent
{
    /// <summary>Height of the arc above the straight line between its ends, in the middle; 0 for a straight shot.</summary>
    public float PeakHeight;

    /// <summary>Seconds.</summary>
    public float FlightTime, MoveTime;
}

/// <summary>The projectile has arrived.</summary>
internal struct AimTargetComponent;
