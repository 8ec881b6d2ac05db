using Skirmish.Data.Units;

namespace Skirmish.Data.Profiles;

/// <summary>What one side brings to a battle. <paramref name="ModifiedUnits"/> include the account level bonus.</summary>
/// <param name="AccountLevel">0 if no account level applies.</param>
public sealed record GameProfile(
    string Nickname,
    string AvatarId,
    IReadOnlyDictionary<UnitType, UpgradedUnitData> BaseUnits,
    IReadOnlyDictionary<UnitType, UpgradedUnitData> ModifiedUnits,
    int AccountLevel);
