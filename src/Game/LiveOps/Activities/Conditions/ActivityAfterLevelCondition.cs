using Newtonsoft.Json;
using Skirmish.Data.Users;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>True once the player has completed that many levels. Level 0 never holds.</summary>
public sealed class ActivityAfterLevelCondition() : BaseActivityCondition("after_level"), IUserConditionUpdater
{
    /// <summary>If null, the activity's <see cref="LevelParameter"/> applies.</summary>
    [JsonProperty("level")] public int? Level { get; init; }
}

public sealed class AfterLevelConditionProcessor(IUserService userService)
    : IActivityConditionProcessor<ActivityAfterLevelCondition>
{
    public bool Check(IActivity? activity, ActivityAfterLevelCondition condition) =>
        (condition.Level ?? activity?.GetParameter<LevelParameter>()?.Value) is { } level and not 0
        && userService.Me().CurrentLevelIndex - 1 >= level;
}
