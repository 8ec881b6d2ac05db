using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

/// <summary>True if the inner condition is false. Always false if the inner condition is missing or unreadable.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class NotCondition : IActivityCondition
{
    public string Key => "not";
    public IActivity Activity { get; private set; } = null!;

    [JsonProperty("condition")] public ICondition? Condition { get; init; }

    public void SetActivity(IActivity activity)
    {
        Activity = activity;
        (Condition as IActivityCondition)?.SetActivity(activity);
    }
}

public sealed class NotConditionProcessor(IConditionsService conditionsService) : IActivityConditionProcessor<NotCondition>
{
    public bool Check(IActivity activity, NotCondition condition) =>
        condition.Condition is { } inner && !conditionsService.Check(inner);
}
