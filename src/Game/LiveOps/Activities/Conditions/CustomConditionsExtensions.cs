using Skirmish.Framework.Conditions;

namespace Skirmish.LiveOps.Activities.Conditions;

public static class CustomConditionsExtensions
{
    /// <summary>Throws unless all conditions hold, then checks each once more.</summary>
    public static void TriggerAll(this IConditionsService service, ICondition[] conditions)
    {
        if (!service.CheckAll(conditions)) throw new InvalidOperationException("Can't trigger all conditions");
        foreach (var condition in conditions) service.Check(condition);
    }

    /// <summary>Throws unless a condition holds, then finds the first that holds again and checks it once more.</summary>
    public static void TriggerAny(this IConditionsService service, ICondition[] conditions)
    {
        if (!service.CheckAny(conditions)) throw new InvalidOperationException("Don't have conditions for trigger");
        if (conditions.FirstOrDefault(service.Check) is { } first) service.Check(first);
    }

    internal static void BindTo(this IEnumerable<ICondition?> conditions, IActivity activity)
    {
        foreach (var condition in conditions.OfType<IActivityCondition>()) condition.SetActivity(activity);
    }
}
