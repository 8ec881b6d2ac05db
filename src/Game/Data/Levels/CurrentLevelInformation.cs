/*
 * Works out the current campaign level from the saved user indexes and the content whenever
 * Refresh runs. The result is a snapshot: a change to the user's indexes shows up only after the
 * next Refresh.
 */
namespace Skirmish.Data.Levels;

/// <summary>The campaign's level sequence: the tutorial levels, then the main levels, which repeat after the last one.</summary>
public sealed class CurrentLevelInformation(Db db) : ILevelInfo
{
    public LevelInfoData LevelData { get; private set; } = null!;
    public PreviousLevelInfo PreviousLevelInfo { get; private set; } = null!;

    public void Refresh(LevelCompletionType completionType)
    {
        var user = db.User.Value;
        var content = db.Content;
        // The tutorial applies only while the main index is 0. With 3 tutorial levels, tutorial
        // index 2 still selects a tutorial level, while 3 moves on to main index 0.
        var isTutorial = user.TutorialLevelIndex < content.TutorialLevels.Count && user.LevelIndex == 0;
        var level = content.GetCurrentLevel(isTutorial ? user.TutorialLevelIndex : user.LevelIndex, isTutorial)
            ?? throw new InvalidOperationException($"The campaign has no level {user.CurrentLevelIndex}.");
        // Has to come before LevelData is replaced, because it captures the level being left.
        PreviousLevelInfo = new PreviousLevelInfo(LevelData, completionType);
        LevelData = new LevelInfoData(level, user.CurrentLevelIndex, isTutorial);
    }
}
