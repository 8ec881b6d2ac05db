/*
 * Spreads the given chest levels over a fixed row of points and fills the track between them.
 * Render can be called again at any time, as it resets each point, and clicks from all points are
 * merged into one stream.
 */
using Skirmish.Data.Users;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Menu;

/// <summary>The level chests around the player's progress. Emits the earned chests that are clicked.</summary>
public sealed class ProgressionMapBehaviour : Control, IObservable<UserLevelChest>
{
    private const double ReadyDelayPerPoint = 0.5;

    public ProgressionPointBehaviour[] points = [];
    public ProgressBar track = null!;

    /// <summary>The points whose chest can be opened, in level order.</summary>
    public IReadOnlyList<ProgressionPointBehaviour> AvailableLevelChests => [.. points.Where(point => point.LevelChest != null)];

    public IDisposable Subscribe(IObserver<UserLevelChest> observer) => points.Merge().Subscribe(observer);

    public void Render(IReadOnlyList<LevelChestProgressionData> entries, int completedLevels)
    {
        Object.SetActive(entries.Count > 0);
        var (previousLevel, filledSegments) = (0, 0f);
        foreach (var (index, point) in points.Index())
        {
            point.Object.SetActive(index < entries.Count);
            // A point without an entry is rendered too, with default data, so that it lets go of
            // an earlier chest and leaves AvailableLevelChests.
            point.Render(entries.ElementAtOrDefault(index), readyDelay: (index + 1) * ReadyDelayPerPoint);
            if (index >= entries.Count) continue;
            var level = entries[index].LevelIndex;
            // Each point owns one segment. With levels 5, 10, 15 and 7 completed, the segments
            // give 1, 0.4 and 0, so the track shows 1.4 / 3. Levels must rise strictly from above
            // 0, or the divisor becomes zero.
            filledSegments += Math.Clamp((float)(completedLevels - previousLevel) / (level - previousLevel), 0, 1);
            previousLevel = level;
        }
        track.Value = filledSegments / points.Length;
    }
}
