/*
 * Lets callers start and end any activity through the untyped interface while each processor is
 * written against one concrete type. The generic interface implements the untyped members by
 * converting the activity with As and passing it to the typed overloads, so an implementer writes
 * only those.
 */
namespace Skirmish.LiveOps.Activities;

/// <summary>Starts and ends activities of one concrete type.</summary>
public interface IActivityProcessor
{
    Type Type { get; }
    bool CanActivate(IActivity activity);
    bool CanDeactivate(IActivity activity);
    void Activate(IActivity activity);
    void Deactivate(IActivity activity);
}

public interface IActivityProcessor<T> : IActivityProcessor where T : IActivity
{
    Type IActivityProcessor.Type => typeof(T);
    bool IActivityProcessor.CanActivate(IActivity activity) => CanActivate(activity.As<T>());
    bool IActivityProcessor.CanDeactivate(IActivity activity) => CanDeactivate(activity.As<T>());
    void IActivityProcessor.Activate(IActivity activity) => Activate(activity.As<T>());
    void IActivityProcessor.Deactivate(IActivity activity) => Deactivate(activity.As<T>());

    bool CanActivate(T activity);
    bool CanDeactivate(T activity);
    void Activate(T activity);
    void Deactivate(T activity);
}
