/*
 * Keeps at most one processor for each activity type and runs it on the activities of that type.
 * The constructor registers the injected processors through the same path as later calls to
 * Register. Lookups use the runtime type of the activity, so a processor registered for a base
 * class is not found for an activity of a derived class.
 */
namespace Skirmish.LiveOps.Activities;

public interface IActivitiesPostRegisterProcessorService
{
    bool HasPostProcessor(IActivity activity);

    /// <summary>Does nothing if the activity's exact type has no processor.</summary>
    void Process(IActivity activity);

    /// <summary>The first processor registered for a type stays.</summary>
    void Register(IActivityPostActivateProcessor processor);

    void Unregister(IActivityPostActivateProcessor processor);
}

public sealed class ActivitiesPostRegisterProcessorService : IActivitiesPostRegisterProcessorService
{
    private readonly Dictionary<Type, IActivityPostActivateProcessor> processors = [];

    public ActivitiesPostRegisterProcessorService(IEnumerable<IActivityPostActivateProcessor> processors)
    {
        foreach (var processor in processors) Register(processor);
    }

    public bool HasPostProcessor(IActivity activity) => processors.ContainsKey(activity.GetType());

    public void Process(IActivity activity) => processors.GetValueOrDefault(activity.GetType())?.Process(activity);

    public void Register(IActivityPostActivateProcessor processor) => processors.TryAdd(processor.Type, processor);

    /// <summary>
    /// Removes by type, so the entry goes whichever processor instance holds it.
    /// </summary>
    public void Unregister(IActivityPostActivateProcessor processor) => processors.Remove(processor.Type);
}
