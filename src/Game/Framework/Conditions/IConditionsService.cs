namespace Skirmish.Framework.Conditions;

/// Tells whether conditions hold.
public interface IConditionsService
{
    const string TAG = "Conditions";
    const string NO_CONDITIONS = "No conditions to trigger";

    bool Check(ICondition condition);

    /// One answer for each condition, found out only when somebody looks at it.
    IEnumerable<bool> Check(ICondition[]? conditions);

    void Register<T>(T processor) where T : IConditionProcessor;
    void Unregister<T>(T processor) where T : IConditionProcessor;
}
