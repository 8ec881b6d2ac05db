/*
 * Assembles the profiles of both the player and computer opponents: it wraps the units, applies
 * the account level's modifiers and reads base and modified data from the same wrappers.
 */
using Skirmish.Data.Modifiers;
using Skirmish.Data.Units;

namespace Skirmish.Data.Profiles;

internal static class GameProfileFactory
{
    /// <summary>Builds a profile whose modified units have the bonus of the account level.</summary>
    public static GameProfile CreateProfile(
        this IAccountLevelService accountLevels, string nickname, string avatarId, IEnumerable<UpgradedUnitData> units,
        int accountLevel)
    {
        // Throws if two units have the same unit type, since the type is the key.
        var entities = units.ToDictionary(unit => unit.UnitType, unit => new UnitModifiableEntity(unit));
        if (accountLevels.TryGetTargetModifiers(accountLevel, out var modifiers)) modifiers.Modify(entities.Values);
        return new GameProfile(
            nickname, avatarId, entities.ToUpgradedUnitData(), entities.ToModifiedUpgradedUnitData(), accountLevel);
    }
}
