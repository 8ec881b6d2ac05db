/*
 * Moves the player to another level and adds the level, speed, difficulty and biome controls to
 * the console. Both public LoadLevel overloads lead to SetLevel, which starts SetLevelAsync only
 * when no earlier jump is still running. The jump ends tutorials, stores and tracks the new index,
 * clears the screens and only then signals that the game loop must start again. Tutorial and main
 * levels are numbered separately, so an index travels with a flag that says which list it belongs
 * to.
 */
using System.Globalization;
using System.Reactive;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Users;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.Messages;
using Skirmish.Publisher;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    // The campaign repeats after its last level, so a level exists for each of these numbers.
    private const int MaxLevel = 1000;

    /// <summary>
    /// The running or the last jump. It starts as completed, so the first request is not ignored.
    /// </summary>
    private Task levelJump = Task.CompletedTask;

    /// <param name="input">The level's number, counted from 1 with the tutorial levels first, or its name.</param>
    public async Task LoadLevel(string input)
    {
        var (tutorialLevels, mainLevels) = (database.Content.TutorialLevels, database.Content.Levels);
        int index;
        bool isTutorial;
        // A number above MaxLevel is looked up as a name like other text, so it is refused unless
        // a level has that name.
        if (int.TryParse(input, CultureInfo.InvariantCulture, out var number) && number <= MaxLevel)
        {
            // With 3 tutorial levels, input 2 gives tutorial index 1, and input 5 gives main index
            // 1, since both lists count from 0.
            isTutorial = number <= tutorialLevels.Count;
            index = isTutorial ? number - 1 : number - tutorialLevels.Count - 1;
        }
        else
        {
            // The tutorial levels are searched first, so a name found in both lists selects the
            // tutorial level.
            index = tutorialLevels.ToList().FindIndex(level => level.Name == input);
            isTutorial = index >= 0;
            if (!isTutorial) index = mainLevels.ToList().FindIndex(level => level.Name == input);
            if (index < 0)
            {
                ExceptionMessageView.Message("Incorrect input");
                return;
            }
        }
        await SetLevel(index, isTutorial);
    }

    /// <summary>Before the first level of a kind, loads it again.</summary>
    public Task LoadLevel(User user, bool isNext)
    {
        // With 3 tutorial levels and main index 0, a tutorial index of 2 steps from tutorial level
        // 2, while a tutorial index of 3 means the tutorial is over and the step starts from main
        // index 0.
        var isTutorial = user.LevelIndex == 0 && user.TutorialLevelIndex < database.Content.TutorialLevels.Count;
        var index = isTutorial ? user.TutorialLevelIndex : user.LevelIndex;
        return SetLevel(isNext ? index + 1 : index - 1, isTutorial);
    }

    private static void WinLevel() => Host.Current.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
    private static void FailLevel() => Host.Current.Broker.Publish(new DebugWinOrLoseData(IsWin: false));

    private static void ChangeAiComplexityType(AiComplexityType aiComplexityType) =>
        Host.Current.Broker.Publish(new DebugAiComplexityTypeData(aiComplexityType));

    private void BuildLevels()
    {
        var essential = new ConsoleGroup("Essential");
        essential.Input("Load level", input => LoadLevel(input).Forget());
        essential.Input("Set Arena level", SetArenaLevel);
        essential.Input("Print Pref", key => Host.Current.Log.Info(Host.Current.Preferences.GetString(key)));

        var level = new ConsoleGroup("Level");
        level.Button("Win", WinLevel);
        level.Button("Fail", FailLevel);

        var speed = new ConsoleGroup("Speed Up");
        foreach (var scale in (int[])[1, 2, 5]) speed.Button($"x{scale}", () => GameTime.Scale = scale);

        DebugConsole.AddToggle("Bot Stats", EnemiesStatsDrawer.IsEnabled, isOn => EnemiesStatsDrawer.IsEnabled = isOn)
            .SetGroup("Adaptive Ai").SetLayoutType(LayoutType.Line);
        var difficulty = new ConsoleGroup("Adaptive Ai");
        foreach (var type in Enum.GetValues<AiComplexityType>())
            difficulty.Button($"{type}", () => ChangeAiComplexityType(type));

        DebugConsole.AddSelector("Current biome", biomeState.CurrentBiome,
            Select(biomeState.ChangeToPrevBiome), Select(biomeState.ChangeToNextBiome), () => biomeState.CurrentBiome)
            .SetGroup("Biome").SetLayoutType(LayoutType.Line);

        // Gives the selector a function that makes the change first and reads the biome
        // afterwards, so the text it returns is the new biome.
        Func<string> Select(Action change) => () =>
        {
            change();
            return biomeState.CurrentBiome;
        };
    }

    private void SetArenaLevel(string input)
    {
        var number = ParseToInt(input);
        // Text that is no integer arrives as 0, so it is dropped here together with zero and
        // negative numbers.
        if (number < 1) return;
        // The input counts from 1 and the repository from 0, so 4 is stored as 3.
        arenaFactory.LevelsRepository.CurrentLevelIndex = number - 1;
        arenaLevelInfo.Refresh(LevelCompletionType.Unknown);
        ExceptionMessageView.Message($"Current arena level index: {number}");
    }

    private Task LoadLevel(bool isNext) => LoadLevel(database.User.Value, isNext);

    // A request during a jump is ignored. A single level that was chosen at the start has no game loop.
    private Task SetLevel(int index, bool isTutorial) => levelJump.IsCompleted && !GameSettings.Current.HasPracticeProfile
        ? levelJump = SetLevelAsync(index, isTutorial) : Task.CompletedTask;

    private async Task SetLevelAsync(int index, bool isTutorial)
    {
        tutorialObserverFactory.DisposeObservers();
        metaTutorialController.CancelTutorial();
        interruptions.StartBreak();
        // Awaited before the sync and the tracking, because the tracking reads the new level index
        // back from the user.
        await userService.SetLevelIndex(index, isTutorial);
        database.SyncUser();
        TrackDebugLevelIndexChange(database.User.Value.CurrentLevelIndex);

        // The game loop waits for the end of its current stage, which may need game time or an answer on a screen.
        GameTime.Scale = Math.Max(GameTime.Scale, 1);
        await uiController.HideAllAndClear(isAllUi: false);
        // Must stay last: observers start the game loop again, which needs the new index stored
        // and the old screens gone.
        reload.OnNext(Unit.Default);
    }

    /// <summary>
    /// Takes a number that counts from 1 through both lists, tutorial first. With 3 tutorial
    /// levels, 2 gives position 1, a tutorial level, and 5 gives position 4, which is main index 1.
    /// If no level is found, the event is tracked with an empty name.
    /// </summary>
    private void TrackDebugLevelIndexChange(int levelIndex)
    {
        var tutorialCount = database.Content.TutorialLevels.Count;
        var position = levelIndex - 1;
        var isTutorial = position < tutorialCount;
        var level = database.Content.GetCurrentLevel(isTutorial ? position : position - tutorialCount, isTutorial);
        analyticsManager.TrackLevelStarted(levelIndex, level?.Name ?? "", new() { ["debug"] = "debug" });
    }
}
