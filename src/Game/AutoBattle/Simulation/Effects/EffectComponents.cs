using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>
/// Something that one entity does to another. It is an entity of its own, whose other component defines what it does. It ends with
/// the step, unless it has an <see cref="EffectDurationComponent"/>.
/// </summary>
internal readonly record struct EffectComponent(PackedEntity Source, PackedEntity Target);

internal struct EffectDurationComponent
{
    /// <summary>Seconds left.</summary>
    public float Value;
}

/// <summary>The effect has ended. Its entity is deleted in the next step.</summary>
internal readonly record struct EndEffectComponent(PackedEntity Source, PackedEntity Target);

/// <summary>A state that is shown on a unit. As an effect, it adds its time to that of the target.</summary>
/// <param name="RemainingTime">Seconds.</param>
internal record struct ViewEffectComponent(ViewEffectComponent.EffectType Type, float RemainingTime)
{
    public enum EffectType { Freezing, Burning, ProtectionShield }

    public readonly bool IsEnable => RemainingTime > 0;
}

/// <summary>The states that are shown on a unit, by <see cref="ViewEffectComponent.EffectType"/>.</summary>
internal readonly record struct ViewEffectsComponent(ViewEffectComponent[] Values)
{
    public static readonly int Count = Enum.GetValues<ViewEffectComponent.EffectType>().Length;
}

/// <summary>Marks entities that do not die of their health, such as projectiles.</summary>
internal struct DestroyableComponent;

/// <summary>The target has dodged a hit.</summary>
internal struct DodgeViewComponent;

/// <summary>The target has blocked a hit.</summary>
internal struct BlockDamageComponent;

/// <summary>A projectile has hit the target.</summary>
internal struct ProjectileDamageEventComponent;

/// <summary>A unit has attacked. It is both the source and the target.</summary>
internal struct AttackEffectRequestComponent;
