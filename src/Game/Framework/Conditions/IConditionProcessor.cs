/*
 * Lets the service call processors of different condition types through one untyped interface,
 * while an implementation writes only the typed check.
 */
namespace Skirmish.Framework.Conditions;

/// <summary>Evaluates conditions of one type.</summary>
public interface IConditionProcessor
{
    bool Check(ICondition condition);
    Type Type { get; }
}

public interface IConditionProcessor<T> : IConditionProcessor where T : ICondition
{
    Type IConditionProcessor.Type => typeof(T);

    /// <summary>
    /// Null fails the type test as well, so it throws instead of reaching the typed check.
    /// </summary>
    bool IConditionProcessor.Check(ICondition condition) =>
        condition is T typed ? Check(typed) : throw new ArgumentException($"Condition {condition} is not of type {typeof(T)}");

    bool Check(T condition);
}
