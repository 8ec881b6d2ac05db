using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>The enemy that a unit fights.</summary>
public readonly record struct TargetComponent(PackedEntity Entity);

/// <summary>The unit is in range of its target, stands still and faces it.</summary>
internal struct ReadyToAttackComponent;

internal struct AttackCooldownComponent : IComponent
{
    /// <summary>Seconds since the last attack.</summary>
    public float Value;
}

/// <summary>The projectiles that a unit fires, and where they start.</summary>
/// <param name="View">The key of the projectile's template.</param>
/// <param name="SpawnPositions">
/// Used in turn. They are relative to the unit, or to its turret, because the places of its objects depend on the frame rate.
/// </param>
internal readonly record struct ProjectileLinkComponent(
    float MovementSpeed, float RotationSpeed, ProjectileMovementType MovementType, float MaxParabolaHeight, AssetGuid View,
    Vector3[] SpawnPositions) : IComponent
{
    /// <summary>The projectile that carries an ability.</summary>
    public static readonly AssetGuid AbilityView = new(Low: 0x24, High: 0);

    public bool CanFire => SpawnPositions.Length > 0;

    public static AssetGuid GetDefaultView(UnitType type) => new(Low: type switch
    {
        UnitType.Helicopter => 0x21,
        UnitType.Hovercraft => 0x22,
        UnitType.Buffer => 0x23,
        _ => 0x20,
    }, High: 0);
}

/// <summary>The spawn position of a unit's next projectile.</summary>
internal record struct SpawnIndexComponent(int Index);

/// <summary>The point that projectiles aim at, relative to the unit's position.</summary>
internal readonly record struct ViewCenterComponent(Vector3 LocalOffset) : IComponent;

/// <summary>A projectile. What it causes at its target is another component of its entity.</summary>
internal readonly record struct ProjectileComponent(PackedEntity Source, PackedEntity Target);

/// <summary>Where a projectile was fired.</summary>
internal readonly record struct StartPositionComponent(Vector3 Value);

/// <summary>Where a projectile arrives: the place of its target when it was fired.</summary>
internal readonly record struct TargetPositionComponent(Vector3 Position);

/// <summary>Moves a projectile along a parabola.</summary>
internal struct ParabolaMovementComponent
{
    /// <summary>Seconds since the shot.</summary>
    public float MoveTime;

    /// <summary>The height of the arc above the higher of its two ends.</summary>
    public float PeakHeight;
}

/// <summary>The projectile has arrived.</summary>
internal struct AimTargetComponent;
