/*
 * Starts practice battles on the meadow and waits or clicks until the wanted moment of the fight,
 * such as a tutorial, an ability explanation or the boss warning, is on screen.
 */
using Skirmish.App.Battle;
using Skirmish.Ui.Battle;

namespace Skirmish.Gallery.Screens.Entries;

internal static class BattleScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        Battle("Hud", "bonus_turtle", seconds: 1),
        Battle("SwipeTutorial", "joint_attack", seconds: 1.2),
        Battle("AirstrikeTutorial", "air_strike", seconds: 5),
        new("Battle/AirstrikeExplanation", game =>
        {
            game.Host.Run(() => game.Get<PracticeSession>().Start("air_strike", "meadow"));
            game.Wait(5);
            // The button is looked up in the running scene, so the battle has to be under way
            // first.
            game.Host.Scenes.Find<AbilityButton>()!.abilityButton.Click();
        }),
        new("Battle/BossWarning", game =>
        {
            game.Host.Run(() => game.Get<PracticeSession>().Start("boss_skull", "meadow"));
            var warning = game.Host.Scenes.Find<ThreatsView>()!.warningText;
            // Checks once per second and stops as soon as the warning is visible. After 120 waits
            // the loop gives up, so the entry ends even if no warning appears.
            for (var second = 0; second < 120 && !warning.IsActive; second++) game.Wait(1);
        }) { Seconds = 0.5 },
    ];

    private static ScreenEntry Battle(string name, string level, double seconds) =>
        new($"Battle/{name}", game =>
            game.Host.Run(() => game.Get<PracticeSession>().Start(level, "meadow")))
        { Seconds = seconds };
}
