/*
 * Counts finished levels, filtered by result, enemy and level type. SelectLevels picks the level
 * streams, the base class follows the level started last, and Counts judges its completion events.
 * The two subclasses only decide whether a win or a loss is wanted.
 */
using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Levels;

namespace Skirmish.Events.Progress;

public abstract class BaseLevelObservable(
    BaseLevelProgressConfig config, IObservable<ILevelManager> commonLevels, IObservable<ILevelManager> arenaLevels)
    : LevelEventObservable<ILevelCompleteData>("Progress.Level", config, SelectLevels(config, commonLevels, arenaLevels))
{
    /// <summary>
    /// Completion data of another class does not count. The enemy check is waived only by "any";
    /// otherwise the level's enemies must contain the target id.
    /// </summary>
    protected override bool Counts(ILevelCompleteData item) =>
        item is CompleteLevelData data && IsCompleteLevelDataValid(data)
        && (config.IsAnyTargetEnemy || data.Enemies.Contains(config.TargetEnemyId));

    protected override string DescribeEvent(ILevelCompleteData item) => $"Event: {item.IsWin}";

    protected abstract bool IsCompleteLevelDataValid(CompleteLevelData data);

    /// <summary>
    /// Static because it runs while the base constructor's arguments are built, before instance
    /// members may be used.
    /// </summary>
    private static IObservable<ILevelManager> SelectLevels(
        BaseLevelProgressConfig config, IObservable<ILevelManager> commonLevels, IObservable<ILevelManager> arenaLevels)
    {
        if (config.AffectedLevelTypes is not { Length: > 0 } types) return commonLevels;
        // ConvertAll runs at once, so an unknown type throws when the counter is created, not when
        // it is subscribed to.
        return Observable.Merge(Array.ConvertAll(types, type => type switch
        {
            LevelType.Common => commonLevels,
            LevelType.Arena => arenaLevels,
            _ => throw new ArgumentException($"Can't find IObservable for level type {type}"),
        }));
    }
}

public sealed class WinLevelObservable(
    WinLevelProgressConfig config, IObservable<ILevelManager> commonLevels, IObservable<ILevelManager> arenaLevels)
    : BaseLevelObservable(config, commonLevels, arenaLevels)
{
    protected override bool IsCompleteLevelDataValid(CompleteLevelData data) => data.IsWin;
}

public sealed class LoseLevelObservable(
    LoseLevelProgressConfig config, IObservable<ILevelManager> commonLevels, IObservable<ILevelManager> arenaLevels)
    : BaseLevelObservable(config, commonLevels, arenaLevels)
{
    protected override bool IsCompleteLevelDataValid(CompleteLevelData data) => !data.IsWin;
}
