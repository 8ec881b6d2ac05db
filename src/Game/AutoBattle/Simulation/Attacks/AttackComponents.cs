using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>The enemy that a unit fights.</summary>
internal record struct TargetComponent(PackedEntity Entity)
{
    /// <summary>The unit is in range, stands still and faces the target.</summary>
    public bool IsReadyToAttack;
}

internal struct AttackCooldownComponent
{
    /// <summary>Seconds since the last attack.</summary>
    public float Value;
}

/// <summary>A projectile flies to the point where its target was when it was fired, and affects the target on arrival.</summary>
internal struct ProjectileComponent
{
    public PackedEntity Source, Target;
    public Vector3 Start, End;
    public ProjectileMovementType MovementType;

    /// <summary>Height of an arc above the straight line between its ends, in the middle.</summary>
    public float ArcHeight;

    public float FlightTime, MoveTime;

    /// <summary>Of an attack.</summary>
    public float Damage;

    /// <summary>Null for an attack.</summary>
    public AbilityUse? Ability;
}
