/*
 * Lets callers handle modifiers without knowing the entity type: the generic interface implements
 * the untyped members by casting and forwarding to the typed overloads.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Modifiers;

public interface IModifiableEntity;

/// <summary>Adds value modifiers to the parameters of one kind of entity.</summary>
public interface ITargetModifier : IJsonConvertable
{
    Type TargetType { get; }

    bool CanModify(IModifiableEntity entity);
    void Modify(IModifiableEntity entity);
}

public interface ITargetModifier<in T> : ITargetModifier where T : IModifiableEntity
{
    Type ITargetModifier.TargetType => typeof(T);

    bool ITargetModifier.CanModify(IModifiableEntity entity) => entity is T typed && CanModify(typed);

    /// <summary>
    /// An entity of another type throws here, so check CanModify first, which returns false
    /// instead.
    /// </summary>
    void ITargetModifier.Modify(IModifiableEntity entity) =>
        Modify(entity is T typed ? typed : throw new InvalidCastException($"Can't cast {entity.GetType()} to {typeof(T)}"));

    void Modify(T entity);
    bool CanModify(T entity);
}
