using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Conditions;

/// <summary>
/// The serializable data of a condition. The <see cref="IConditionProcessor"/> registered for its type evaluates it.
/// </summary>
public interface ICondition : IJsonConvertable;

/// <summary>Marker interface; <typeparamref name="T"/> is the implementing type.</summary>
public interface ICondition<T> : ICondition where T : ICondition<T>;
