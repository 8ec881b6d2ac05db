/*
 * Groups nested conditions and passes the owning activity down to them, since a nested activity
 * condition left unbound would have no activity.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

public abstract class ComplexActivityCondition(string key) : BaseActivityCondition(key)
{
    [JsonProperty("conditions")] public IReadOnlyList<ICondition> Conditions { get; init => field = value ?? []; } = [];

    public override void SetActivity(IActivity activity)
    {
        base.SetActivity(activity);
        Conditions.BindTo(activity);
    }
}
