/*
 * Lets debug commands advance a pass by feeding points into it like any other progress source. The
 * mediator's events lead to AddPoints, which emits on the subject that CreateSteps exposes. Level
 * commands work out the missing points from the saved progress.
 */
using System.Reactive.Subjects;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;

namespace Skirmish.Events.Passes.Points;

/// <summary>Turns the commands of the <see cref="BattlePassDebugMediator"/> into points.</summary>
public sealed class BattlePassDebugQuestProcessor : ProgressObservable, IDisposable
{
    private readonly Subject<int> points = new();
    private readonly IBattlePassProgressRepository progressRepository;
    private readonly BattlePassLevelsSettings settings;
    private readonly BattlePassDebugMediator mediator;

    public BattlePassDebugQuestProcessor(
        BattlePassRepositoryContainer repositories, BattlePassLevelsSettings settings, BattlePassDebugMediator mediator)
        : base("Progress.BattlePassDebugQuest")
    {
        progressRepository = repositories.ProgressRepository;
        this.settings = settings;
        this.mediator = mediator;
        mediator.CompleteLevelClicked += CompleteLevel;
        mediator.CompleteAllLevelsClicked += CompleteAllLevels;
        mediator.AddPointsClicked += AddPoints;
    }

    /// <summary>
    /// The mediator's events hold references to this object, so without this step an ended pass
    /// would still react to commands.
    /// </summary>
    public void Dispose()
    {
        mediator.CompleteLevelClicked -= CompleteLevel;
        mediator.CompleteAllLevelsClicked -= CompleteAllLevels;
        mediator.AddPointsClicked -= AddPoints;
    }

    protected override IObservable<int> CreateSteps() => points;

    protected override string DescribeStep(int step) => "BattlePassDebugQuest";

    private void AddPoints(int amount) => points.OnNext(amount);

    private void CompleteLevel()
    {
        var progress = progressRepository.LoadProgress();
        // The level is checked first because GetPointsToNextLevel gives -1 once the main track is
        // full. A level that needs 100 points with 30 stored emits 70.
        AddPoints(progress.Level >= settings.MaxRewardsLevel
            ? settings.GetRenewablePointsToNextLevel() - progressRepository.LoadRenewableProgress().Points
            : settings.GetPointsToNextLevel(progress.Level) - progress.Points);
    }

    private void CompleteAllLevels()
    {
        // The counter only sets the number of rounds: from level 2 of 5, three. Each round reloads
        // the progress, so the points must be applied and saved before AddPoints returns.
        for (var level = progressRepository.LoadProgress().Level; level < settings.MaxRewardsLevel; level++) CompleteLevel();
    }
}
