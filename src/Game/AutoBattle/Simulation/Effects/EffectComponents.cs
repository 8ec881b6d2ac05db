using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>
/// Something that one unit does to another. It is an entity of its own, whose other component tells what it does. It ends with
/// the step, unless it has an <see cref="EffectDurationComponent"/>.
/// </summary>
internal readonly record struct EffectComponent(PackedEntity Source, PackedEntity Target);

internal struct EffectDurationComponent
{
    /// <summary>Seconds left.</summary>
    public float Value;
}

/// <summary>Adds seconds to a state that is shown on the target.</summary>
internal readonly record struct ViewEffectComponent(ViewEffectComponent.EffectType Type, float RemainingTime)
{
    /// <summary>In the order of the flags of <see cref="UnitStatus"/>.</summary>
    public enum EffectType { Freezing, Burning, ProtectionShield }
}
