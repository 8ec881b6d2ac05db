using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Conditions;

/// Something that holds or does not at the moment, written as a record. What it means is its processor's business.
public interface ICondition : IJsonConvertable;

/// Marks a condition by its own class.
public interface ICondition<T> : ICondition where T : ICondition<T>;
