/*
 * Describes the goals that are counted outside battle. Each class hands a fixed key to
 * ProgressConfig, and some add filters. ProgressFactory chooses the observable by the config's
 * class, so a new class needs a case there.
 */
using Newtonsoft.Json;

namespace Skirmish.Events.Progress;

public sealed class EnteringGameProgressConfig() : ProgressConfig("enterGame");

public sealed class PurchaseProgressConfig() : ProgressConfig("purchase");

public sealed class AccountLevelProgressConfig() : ProgressConfig("accountLevel");

public sealed class RewardedVideoProgressConfig() : ProgressConfig("rewardedVideo");

public sealed class CurrencyMovementProgressConfig() : ProgressConfig("currencyMovement")
{
    /// <summary>True counts income, false counts spending.</summary>
    [JsonProperty("isEarn")] public bool IsEarn { get; init; }

    /// <summary>
    /// Compared exactly, so "any" has no special meaning here.
    /// </summary>
    [JsonProperty("currencyId")] public string? CurrencyId { get; init; }

    public override string ToString() => $"IsEarn={IsEarn}, CurrencyId={CurrencyId}";
}

public sealed class UpgradeUnitProgressConfig() : ProgressConfig("upgradeUnit")
{
    [JsonProperty("unitType")] public string? UnitType { get; init; }

    /// <summary>
    /// Skips the lookup in the unit data, so units missing there count as well.
    /// </summary>
    public bool IsAnyUnit => IsAny(UnitType);
}

/// <summary>How a chest must be paid for to count. <see cref="Other"/> accepts every way.</summary>
public enum OpenChestType { Free, Ad, Other }

public sealed class OpenChestProgressConfig() : ProgressConfig("openChest")
{
    /// <summary>
    /// Either "any" or the exact product id, including its case.
    /// </summary>
    [JsonProperty("chestId")] public string? ChestId { get; init; }
    /// <summary>
    /// Free is the enum's zero value and so applies if the field is missing.
    /// </summary>
    [JsonProperty("openChestType")] public OpenChestType OpenChestType { get; init; }
}

/// <summary>
/// The setter of QuestIds turns null into an empty array, so readers can use its length without a
/// null check.
/// </summary>
public abstract class AbstractQuestsProgressConfig(string key) : ProgressConfig(key)
{
    /// <summary>If empty, every quest counts.</summary>
    [JsonProperty("questIds")] public string[] QuestIds { get; init => field = value ?? []; } = [];
}

/// <summary>
/// Differs from QuestCompleteProgressConfig only in its key and in the stream of quest ids that
/// ProgressFactory connects.
/// </summary>
public sealed class FrontLineSuppliesQuestsProgressConfig() : AbstractQuestsProgressConfig("frontLineSuppliesQuestsClaimed");

public sealed class QuestCompleteProgressConfig() : AbstractQuestsProgressConfig("questComplete");
