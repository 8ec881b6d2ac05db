using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Activities;

/// <summary>A timed feature: its state is in its parameters, and its conditions decide when it may start and end.</summary>
public interface IActivity : IWithParameters<IParameterJson>, IJsonConvertable
{
    string Id { get; }
    ICondition[] ActivateConditions { get; }
    ICondition[] DeactivateConditions { get; }
}

/// <summary>An activity that restores its saved state over the configured one.</summary>
public interface IActivityOverridable : IActivity
{
    void Override(IActivity saved);
}

public interface IActivityOverridable<T> : IActivityOverridable where T : IActivity
{
    void IActivityOverridable.Override(IActivity saved) =>
        Override(saved is T typed ? typed : throw new ArgumentException($"Value must be of type '{typeof(T).FullName}'"));

    void Override(T saved);
}
