using Skirmish.LiveOps.Activities;

namespace Skirmish.Ui.Screens.Activities;

/// <summary>A screen or screen element that belongs to a timed activity.</summary>
public interface IActivityLayout
{
    IActivity Activity { get; }

    void Disable();
}

public interface IActivityLayoutsObserver
{
    /// <summary>Disables the element when its activity ends, or at once if the activity is not active.</summary>
    void Add(IActivityLayout activityLayout);
}
