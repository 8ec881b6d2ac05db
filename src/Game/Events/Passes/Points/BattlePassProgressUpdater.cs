using System.Reactive.Subjects;
using Skirmish.Events.Passes.Repositories;

namespace Skirmish.Events.Passes.Points;

/// <summary>Turns points into main levels, and the surplus after the last of them into renewable levels.</summary>
public sealed class BattlePassProgressUpdater(
    IBattlePassProgressRepository progressRepository, int[] pointsToNextLevel, BattlePassRenewableLevelConfig renewableLevel,
    IBattlePassRewardsStatusRepository statusRepository)
    : IObservable<BattlePassLevelChangedEventData>, IObservable<BattlePassProgressChangedEventData>
{
    private readonly Subject<BattlePassLevelChangedEventData> levelChanged = new();
    private readonly Subject<BattlePassProgressChangedEventData> progressChanged = new();

    /// <summary>Emits once per level gained on either track.</summary>
    public IDisposable Subscribe(IObserver<BattlePassLevelChangedEventData> observer) => levelChanged.Subscribe(observer);

    /// <summary>Emits once per <see cref="AddPoints"/>.</summary>
    public IDisposable Subscribe(IObserver<BattlePassProgressChangedEventData> observer) => progressChanged.Subscribe(observer);

    public void AddPoints(int points)
    {
        var surplus = Advance(points, progressRepository.LoadProgress(), progressRepository.SaveProgress,
            level => level < pointsToNextLevel.Length ? pointsToNextLevel[level] : null);
        // A renewable level that costs nothing would be reached endlessly.
        Advance(surplus, progressRepository.LoadRenewableProgress(), progressRepository.SaveRenewableProgress,
            _ => renewableLevel.LevelPoints > 0 ? renewableLevel.LevelPoints : null,
            () => statusRepository.SaveRenewableRewardStatus(statusRepository.LoadRenewableRewardStatus() + 1));
        progressChanged.OnNext(default);
    }

    /// <param name="getNeededPoints">Returns null at the end of the track.</param>
    /// <returns>The points that are left at the end of the track.</returns>
    private int Advance(
        int points, BattlePassProgress progress, Action<BattlePassProgress> save, Func<int, int?> getNeededPoints,
        Action? onLevelUp = null)
    {
        while (getNeededPoints(progress.Level) is { } needed)
        {
            var total = progress.Points + points;
            if (total < needed)
            {
                save(progress with { Points = total });
                return 0;
            }
            // Stored points above a lowered requirement are not carried over.
            points = Math.Min(points, total - needed);
            save(progress = new BattlePassProgress(progress.Level + 1));
            levelChanged.OnNext(default);
            onLevelUp?.Invoke();
        }
        return points;
    }
}
