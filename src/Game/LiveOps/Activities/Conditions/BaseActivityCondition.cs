/*
 * Supplies the key and the owning activity to derived conditions; Activity is null until
 * SetActivity has run.
 */
using Newtonsoft.Json;

namespace Skirmish.LiveOps.Activities.Conditions;

[JsonObject(MemberSerialization.OptIn)]
public abstract class BaseActivityCondition(string key) : IActivityCondition
{
    public string Key => key;
    public IActivity Activity { get; private set; } = null!;

    public virtual void SetActivity(IActivity activity) => Activity = activity;
}
