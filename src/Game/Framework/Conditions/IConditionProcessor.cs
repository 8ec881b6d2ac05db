namespace Skirmish.Framework.Conditions;

/// Tells whether conditions of one class hold.
public interface IConditionProcessor
{
    bool Check(ICondition condition);
    Type Type { get; }
}

public interface IConditionProcessor<T> : IConditionProcessor where T : ICondition
{
    Type IConditionProcessor.Type => typeof(T);

    bool IConditionProcessor.Check(ICondition condition) =>
        condition is T known ? Check(known) : throw new ArgumentException($"Condition {condition} is not of type {typeof(T)}");

    bool Check(T condition);
}
