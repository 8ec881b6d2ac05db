namespace Skirmish.LiveOps.Activities;

/// <summary>An extra registration step for one activity type. It runs after the saved state is restored.</summary>
public interface IActivityPostActivateProcessor
{
    Type Type { get; }
    void Process(IActivity activity);
}

public interface IActivityPostActivateProcessor<T> : IActivityPostActivateProcessor where T : IActivity
{
    Type IActivityPostActivateProcessor.Type => typeof(T);
    void IActivityPostActivateProcessor.Process(IActivity activity) => Process(activity.As<T>());

    void Process(T activity);
}
