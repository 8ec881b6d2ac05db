/*
 * Walks through an ability and returns a message for the first unsupported value, going through
 * the enum fields of each part, then its effects, then its nested abilities by recursion.
 */
using Skirmish.AutoBattle.Simulation.Attributes;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Finds values that the format allows and the simulation does not support.</summary>
internal static class AbilityRules
{
    /// <summary>Returns null for a valid ability.</summary>
    public static string? FindFault(Ability ability) =>
        ability.Abilities.Select(FindFault).FirstOrDefault(fault => fault != null);

    private static string? FindFault(InternalAbility ability) =>
        Check(ability.ScopeType) ?? Check(ability.UseType) ?? Check(ability.SortingType) ?? Check(ability.SortingAttributeType)
        ?? CheckSource(ability.SortingAttributeTargetType)
        ?? ability.Effects.Select(FindFault).Concat(ability.Abilities.Select(FindFault)).FirstOrDefault(fault => fault != null);

    private static string? FindFault(Effect effect) =>
        Check(effect.Target) ?? Check(effect.ModifierType) ?? Check(effect.AttributeType) ?? Check(effect.AttributeModifierType)
        ?? CheckSource(effect.AttributeTargetType);

    private static string? Check<T>(T value) where T : struct, Enum =>
        Enum.IsDefined(value) ? null : $"there is no {typeof(T).Name} {value}.";

    /// <summary>
    /// Modifier is a defined value, so Check alone would accept it. The code that reads attributes
    /// for intensity and sorting throws for anything but Base and Current, so it has to be reported
    /// here.
    /// </summary>
    private static string? CheckSource(AttributeTargetType value) =>
        value == AttributeTargetType.Modifier ? "a modifier has no value to read." : Check(value);
}
