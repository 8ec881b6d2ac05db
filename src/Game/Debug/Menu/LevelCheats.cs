/*
 * Build creates the console elements, and their handlers run later, when someone uses them.
 * Campaign jumps are left to LevelJumps, which returns false for a level it can't find. Win, fail
 * and bot difficulty are published through the broker, while the arena level, biome and game speed
 * are set directly on the objects that hold them.
 */
using Skirmish.Arena;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Framework.Messages;

namespace Skirmish.Debug.Menu;

/// <summary>Jumps between levels and controls the running battle.</summary>
public sealed class LevelCheats(LevelJumps jumps, ArenaFactory arenaFactory, ArenaLevelInfo arenaLevelInfo, BiomeState biomeState)
    : IDeveloperConsole
{
    /// <summary>
    /// Passed with 1 as the limits of the number input. SetArenaLevel does no range check itself.
    /// </summary>
    private const int MaxArenaLevel = 10_000;

    public void Build()
    {
        var essential = new ConsoleGroup("Essential");
        essential.Input("Load level", jumps.TryLoadLevel);
        essential.NumberInput("Set Arena level", 1, MaxArenaLevel, SetArenaLevel);
        essential.Input("Print Pref", PreferencePrinter.TryPrint);

        var level = new ConsoleGroup("Level");
        level.Button("Win", WinLevel);
        level.Button("Fail", FailLevel);

        var speed = new ConsoleGroup("Speed Up");
        // Each pass has its own scale variable, so the x5 button still sets 5 after the loop has
        // ended.
        foreach (var scale in (int[])[1, 2, 5]) speed.Button($"x{scale}", () => GameTime.Scale = scale);

        DebugConsole.AddToggle("Bot Stats", EnemiesStatsDrawer.IsShown, isOn => EnemiesStatsDrawer.IsShown = isOn)
            .SetGroup("Adaptive Ai").SetLayoutType(LayoutType.Line);
        var difficulty = new ConsoleGroup("Adaptive Ai");
        foreach (var type in Enum.GetValues<AiComplexityType>())
            difficulty.Button($"{type}", () => ChangeAiComplexityType(type));

        DebugConsole.AddSelector("Current biome", biomeState.CurrentBiome,
            Select(biomeState.ChangeToPrevBiome), Select(biomeState.ChangeToNextBiome), () => biomeState.CurrentBiome)
            .SetGroup("Biome").SetLayoutType(LayoutType.Line);
    }

    private static void WinLevel() => Host.Current.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
    private static void FailLevel() => Host.Current.Broker.Publish(new DebugWinOrLoseData(IsWin: false));

    private static void ChangeAiComplexityType(AiComplexityType type) =>
        Host.Current.Broker.Publish(new DebugAiComplexityTypeData(type));

    /// <summary>
    /// Turns a change without a result into the function the selector needs. The biome is read
    /// after the change, so the selector receives the new one.
    /// </summary>
    private Func<string> Select(Action change) => () =>
    {
        change();
        return biomeState.CurrentBiome;
    };

    private void SetArenaLevel(int number)
    {
        // The input counts from 1 and the index from 0, so 1 selects index 0. The index is set
        // first, so Refresh runs with the new level in place.
        arenaFactory.LevelsRepository.CurrentLevelIndex = number - 1;
        arenaLevelInfo.Refresh(LevelCompletionType.Unknown);
        ExceptionMessageView.Message($"Current arena level index: {number}");
    }
}
