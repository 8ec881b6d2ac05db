/*
 * Turns the debug menu's completion commands into race progress, one step of 1 per level. Both
 * handlers push into one subject, which the base class receives through CreateSteps.
 */
using System.Reactive.Subjects;
using Skirmish.Events.Progress;
using Skirmish.Framework.Collections;

namespace Skirmish.Events.Race;

public sealed class RaceEventDebugProgressObservable : ProgressObservable
{
    private readonly Subject<int> steps = new();

    public RaceEventDebugProgressObservable(RaceEventDebugMediator debugMediator,
        WeakReference<IRaceEventService> raceEventService)
        : base("Progress.RaceEventDebug")
    {
        debugMediator.CompleteRaceEventLevelAction += () => steps.OnNext(1);
        debugMediator.CompleteRaceEventStageAction += () =>
        {
            // With no live service, no race or no started stage, the command does nothing.
            if (raceEventService.Get()?.RaceEvent?.CurrentStage is not { IsStarted: true } stage) return;
            // Completion is checked again before each push, so a stage that completes midway gets
            // no further steps; LevelCount caps the pushes.
            for (var i = 0; i < stage.Parameters.LevelCount && !stage.IsCompleted; i++) steps.OnNext(1);
        };
    }

    protected override IObservable<int> CreateSteps() => steps;

    protected override string DescribeStep(int step) => "RaceEventDebugProgress";
}
