/*
 * Sends tutorial progress to analytics, reading and writing the list of reported step numbers in
 * the repository. A step comes in through a direct call to TrackStep or as a TutorialStepEvent, to
 * which the constructor subscribes. Both ways meet the same check against that list.
 */
using Skirmish.Data;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public interface ITutorialStepsAnalytics
{
    /// <summary>Reports each step number once per player, whatever its name.</summary>
    void TrackStep(string? stepName, string? stepNumber);

    void TrackTutorialComplete();
}

public sealed class TutorialStepsAnalytics : ITutorialStepsAnalytics
{
    private const string TUTORIAL_NAME = "FTUE";
    private const string REPOSITORY_KEY = "completed_tutorial_step_numbers";

    private readonly IAnalyticsManager analyticsManager;
    private readonly IRepositoryService analyticsRepository;

    public TutorialStepsAnalytics(IAnalyticsManager analyticsManager, IRepositoryService analyticsRepository)
    {
        this.analyticsManager = analyticsManager;
        this.analyticsRepository = analyticsRepository;
        Host.Current.Broker.Receive<TutorialStepEvent>().Subscribe(step => TrackStep(step.TutorialStep, step.TutorialNumber));
    }

    public void TrackStep(string? stepName, string? stepNumber)
    {
        if (string.IsNullOrWhiteSpace(stepName) || string.IsNullOrWhiteSpace(stepNumber)) return;
        var reported = analyticsRepository.Load<List<string>>(REPOSITORY_KEY) ?? [];
        // The number alone decides: once "3" is listed, "3" with another name is dropped too.
        if (reported.Contains(stepNumber)) return;
        analyticsManager.TrackTutorialStep(TUTORIAL_NAME, $"{stepNumber}_{stepName}");
        // Listed only after the tracking call, so a step whose call throws can be sent again.
        reported.Add(stepNumber);
        analyticsRepository.Save(REPOSITORY_KEY, reported);
    }

    public void TrackTutorialComplete() => analyticsManager.TrackTutorialCompleted();
}
