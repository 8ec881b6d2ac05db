/*
 * Lists battle screens that differ in level and running time; each one starts a practice session
 * in the meadow biome, inside the game's host.
 */
using Skirmish.App.Battle;

namespace Skirmish.Gallery.Screens;

internal static class BattleScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        Battle("Hud", "level", seconds: 1),
        Battle("SwipeTutorial", "multiple_units", seconds: 1.2),
        Battle("AirstrikeTutorial", "air_strike", seconds: 5),
    ];

    private static ScreenEntry Battle(string name, string level, double seconds) =>
        new($"Battle/{name}", game =>
            game.Host.Run(() => game.Get<PracticeSession>().Start(level, "meadow")))
        { Seconds = seconds };
}
