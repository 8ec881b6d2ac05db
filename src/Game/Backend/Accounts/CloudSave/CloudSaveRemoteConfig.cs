using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>The section "cloud_save". Times are in seconds.</summary>
public sealed record CloudSaveRemoteConfig
{
    public const string LocalFirst = "local_first";

    /// <summary>The time between uploads. 0 turns them off, as does a retry delay of 0.</summary>
    [JsonProperty("saveToCloudDelay")] public double SaveToCloudDelay { get; init; } = 300;

    /// <summary>The time between uploads after one has failed.</summary>
    [JsonProperty("saveToCloudRetryDelay")] public double SaveToCloudRetryDelay { get; init; } = 120;

    /// <summary>How long the start of the game waits for the log-in and the first sync.</summary>
    [JsonProperty("awaitTimeStart")] public double AwaitTimeStart { get; init; } = 5;

    /// <summary>How long a visit of the main menu waits for the sync.</summary>
    [JsonProperty("awaitTimeRepeat")] public double AwaitTimeRepeat { get; init; } = 1;

    [JsonProperty("activateAfterPurchase")] public bool ActivateAfterPurchase { get; init; } = true;

    /// <summary>The player gets an account once all of them hold.</summary>
    [JsonProperty("activateConditions")] public ICondition[] ActivateConditions { get; init; } = [];

    /// <summary><see cref="LocalFirst"/>; any other value turns the cloud save off.</summary>
    [JsonProperty("strategyType")] public string StrategyType { get; init; } = LocalFirst;
}
