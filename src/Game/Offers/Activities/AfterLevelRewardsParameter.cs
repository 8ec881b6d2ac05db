using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.Offers.Activities;

public sealed record AfterLevelReward(
    [property: JsonProperty("afterLevel")] int AfterLevel, [property: JsonProperty("reward")] IReward Reward);

/// <summary>Read and saved with its activity; no rule uses it.</summary>
public sealed class AfterLevelRewardsParameter(AfterLevelReward[]? value)
    : AbstractParameterDynamic<AfterLevelReward[]>("after_level_rewards", value ?? []);
