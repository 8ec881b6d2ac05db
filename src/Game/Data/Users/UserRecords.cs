/*
 * Defines the small data types that surround the player's record, such as the account level, loot
 * box keys and level chests. The JSON names form the save format, so renaming one makes existing
 * saves lose that value. Classes that wrap a list turn a null list into an empty one.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Users;

public sealed record UserAccountLevelData(int Level, int Experience)
{
    /// <summary>
    /// Raises a level below 1 to 1, also on loading, because Json.NET passes the stored value
    /// through the constructor: a stored 0 becomes 1.
    /// </summary>
    [JsonProperty("level"), JsonConverter(typeof(SavedNumberConverter), (long)int.MinValue, 100_000L)]
    public int Level { get; } = Math.Max(Level, 1);

    [JsonProperty("experience")] public int Experience { get; } = Experience;
}

/// <summary>
/// Count can change, so the copy constructor of User clones each key, while immutable records such
/// as UserTimeData are shared between copies.
/// </summary>
public sealed record UserLootBoxKey
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("count")] public int Count { get; set; }
}

/// <summary>When a free or ad-gated store item was last taken, in seconds since 1970-01-01 UTC.</summary>
public sealed record UserTimeData([property: JsonProperty("id")] string Id, [property: JsonProperty("lastTime")] int LastTime);

public sealed record UserLootSequence(
    [property: JsonProperty("id")] string Id,
    [property: JsonProperty("lootIndex"), JsonConverter(typeof(SavedCountConverter))] int LootIndex);

/// <summary>A chest earned after <paramref name="LevelIndex"/> completed levels.</summary>
public sealed record UserLevelChest([property: JsonConverter(typeof(SavedCountConverter))] int LevelIndex);

[JsonObject(MemberSerialization.OptIn)]
public sealed class UserAvailableLevelChests(List<UserLevelChest>? levelChests)
{
    /// <summary>
    /// Changed in place by UserService and UserRepair, which is why User wraps a new list for each
    /// copy.
    /// </summary>
    [JsonProperty] internal readonly List<UserLevelChest> levelChests = levelChests ?? [];

    public IReadOnlyList<UserLevelChest> LevelChests => levelChests;
}

public sealed class UserGrowthFundTakenRewards(List<int>? takenRewards)
{
    [JsonProperty("takenRewards")] public IReadOnlyList<int> TakenRewards { get; } = takenRewards ?? [];
}

/// <summary>The combat power of the next enemies, and the squad's power when it was last set. Not saved.</summary>
public sealed class UserBotCombatPower(int combatPower, int userCombatPowerBeforeUpgrades)
{
    [JsonProperty("combatPower")] public int CombatPower { get; internal set; } = combatPower;

    [JsonProperty("userCombatPowerBeforeCompleteLevel")]
    public int UserCombatPowerBeforeUpgrades { get; internal set; } = userCombatPowerBeforeUpgrades;
}

public sealed record UserChest([property: JsonProperty("chestId")] string ChestId);

public sealed record UserAccountBonusesData(
    [property: JsonProperty("goldBonus")] float GoldBonus, [property: JsonProperty("damageBonus")] float DamageBonus);
