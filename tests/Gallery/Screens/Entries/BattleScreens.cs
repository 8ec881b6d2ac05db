using Skirmish.App.Battle;

namespace Skirmish.Gallery.Screens.Entries;

internal static class BattleScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        Battle("Hud", "bonus_turtle", seconds: 1),
        Battle("SwipeTutorial", "joint_attack", seconds: 1.2),
        Battle("AirstrikeTutorial", "air_strike", seconds: 5),
    ];

    private static ScreenEntry Battle(string name, string level, double seconds) =>
        new($"Battle/{name}", game =>
            game.Host.Run(() => game.Get<PracticeSession>().Start(level, "meadow")))
        { Seconds = seconds };
}
