/*
 * Applies an optional damage modifier and an optional health modifier to units. The base class
 * accepts any unit; the subclasses narrow CanModify to one unit id or a set of unit types and
 * inherit Modify, which does not call CanModify itself.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Modifiers;

public class AnyUnitTargetModifier(IModifier? damageModifier, IModifier? healthModifier) : ITargetModifier<UnitModifiableEntity>
{
    [JsonProperty("damageModifier")] public IModifier? DamageModifier { get; } = damageModifier;
    [JsonProperty("healthModifier")] public IModifier? HealthModifier { get; } = healthModifier;
    public string Key => "any_unit";

    public void Modify(UnitModifiableEntity entity)
    {
        // Null leaves that parameter alone; the account level bonus, for example, passes no health
        // modifier.
        if (DamageModifier != null) entity.DamageParameter.AddModifier(DamageModifier);
        if (HealthModifier != null) entity.HealthParameter.AddModifier(HealthModifier);
    }

    public virtual bool CanModify(UnitModifiableEntity entity) => true;
}

public sealed class ConcreteUnitTargetModifier(string? concreteUnitId, IModifier? damageModifier, IModifier? healthModifier)
    : AnyUnitTargetModifier(damageModifier, healthModifier)
{
    [JsonProperty("concreteUnitId")] public string? ConcreteUnitId { get; } = concreteUnitId;

    /// <summary>
    /// A null or empty id matches no unit rather than all of them.
    /// </summary>
    public override bool CanModify(UnitModifiableEntity entity) =>
        !string.IsNullOrEmpty(ConcreteUnitId) && entity.UpgradedUnitData.Id == ConcreteUnitId;
}

public sealed class TypeUnitTargetModifier(UnitType[]? targetUnitTypes, IModifier? damageModifier, IModifier? healthModifier)
    : AnyUnitTargetModifier(damageModifier, healthModifier)
{
    [JsonProperty("targetUnitTypes")] public UnitType[]? TargetUnitTypes { get; } = targetUnitTypes;

    /// <summary>
    /// A null array makes the comparison null == true, which is false, so it matches nothing, just
    /// like an empty array.
    /// </summary>
    public override bool CanModify(UnitModifiableEntity entity) =>
        TargetUnitTypes?.Contains(entity.UpgradedUnitData.UnitType) == true;
}
