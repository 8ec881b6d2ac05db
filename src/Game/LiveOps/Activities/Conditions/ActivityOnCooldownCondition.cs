using Newtonsoft.Json;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>Despite its name, true when the cooldown is over or the activity has never run.</summary>
public sealed class ActivityOnCooldownCondition() : BaseActivityCondition("on_cooldown"), ITimeConditionUpdater
{
    /// <summary>Seconds; if null, the activity's <see cref="CooldownParameter"/> applies.</summary>
    [JsonProperty("cooldown")] public int? Cooldown { get; init; }
}

public sealed class ActivityOnCooldownConditionProcessor(IDatetimeService datetimeService)
    : IActivityConditionProcessor<ActivityOnCooldownCondition>
{
    public bool Check(IActivity activity, ActivityOnCooldownCondition condition)
    {
        if (!activity.ContainsParameter<StartTimeParameter>()) return true;
        var cooldown = condition.Cooldown ?? activity.GetParameter<CooldownParameter>()?.Value;
        return cooldown is { } seconds && activity.HasEnded(datetimeService.Now, seconds);
    }
}
