namespace Skirmish.Framework.Conditions;

/// <summary>Evaluates conditions by dispatching each to the processor registered for its type.</summary>
public interface IConditionsService
{
    const string TAG = "Conditions";
    const string NO_CONDITIONS = "No conditions to trigger";

    bool Check(ICondition condition);

    /// <summary>Returns one result per condition, evaluated lazily.</summary>
    IEnumerable<bool> Check(ICondition[]? conditions);

    void Register<T>(T processor) where T : IConditionProcessor;
    void Unregister<T>(T processor) where T : IConditionProcessor;
}
