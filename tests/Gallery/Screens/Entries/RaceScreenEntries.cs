/*
 * Lists the race event screens and the race button in the main menu. Activate sets the level and
 * fetches the race; Fly builds on it to put a stage into a given state, and Open shows that race.
 * OpenMenu instead places the race's button in the right column of the menu.
 */
using Skirmish.Data.Settings;
using Skirmish.Events.Race;
using Skirmish.Framework.Datetime;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

internal static class RaceScreenEntries
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Race/Welcome", game => OpenWelcome(game, stageIndex: 0)),
        new("Race/WelcomeLastStage", game => OpenWelcome(game, stageIndex: 2)),
        new("Race/Start", game => Open(game, Fly(game, stageIndex: 0, steps: 0))),
        new("Race/Running", game => Open(game, Fly(game, stageIndex: 1, steps: 3, hours: 20)).mainRewardInfoPopup.Close()),
        new("Race/Won", game => Open(game, Fly(game, stageIndex: 2, steps: 99)).mainRewardInfoPopup.Close()),
        new("Race/Lost", game => Open(game, Fly(game, stageIndex: 0, steps: 1, hours: 60))),
        new("Race/Islands", game =>
        {
            // The main reward popup is closed first so that the info button can be used, and that
            // button leads to the chests clicked last.
            var screen = Open(game, Fly(game, stageIndex: 1, steps: 1));
            screen.mainRewardInfoPopup.Close();
            screen.view.GetButton(ButtonRole.Info).Button.Click();
            screen.infoPopupChestsButtons[2].Click();
        }),
        new("Race/Claiming", game =>
        {
            var screen = Open(game, Fly(game, stageIndex: 0, steps: 99));
            screen.mainRewardInfoPopup.Close();
            screen.ChestButton.Click();
        }),
        new("Race/Claimed", game =>
        {
            var screen = Open(game, Fly(game, stageIndex: 0, steps: 99));
            screen.mainRewardInfoPopup.Close();
            screen.ChestButton.Click();
            // Leaves time for the rewards layout to appear after the chest click, since the next
            // line looks it up and hides it.
            game.Wait(3);
            game.Ui.GetCreatedLayout<RewardsLayout>()!.Hide().Forget();
        }) { Seconds = 2 },
        new("Race/ButtonStart", game => OpenMenu(game, _ => { })),
        new("Race/ButtonGain", game => OpenMenu(game, _ => Fly(game, stageIndex: 1, steps: 2))) { Seconds = 0.8 },
        new("Race/ButtonClaim", game => OpenMenu(game, _ => Fly(game, stageIndex: 0, steps: 99))) { Seconds = 3 },
    ];

    private static IRaceEvent Activate(PreparedGame game)
    {
        game.SetLevel(15);
        // The race is read only after this wait, which lets the game react to the new level.
        game.Wait(1.1);
        return game.Ui.CommonUiData.Services.Get<IRaceEventService>().RaceEvent!;
    }

    /// <summary>
    /// The order matters: the stage starts before the clock moves, so hours is the time passed
    /// since its start, such as 20 for Running and 60 for Lost.
    /// </summary>
    private static IRaceEvent Fly(PreparedGame game, int stageIndex, int steps, double hours = 0)
    {
        var race = Activate(game);
        race.ChangeStage(stageIndex);
        race.CurrentStage.StartStage();
        // Also runs for zero hours, which clears any earlier offset.
        game.Get<IDatetimeService>().SetOffset(TimeSpan.FromHours(hours));
        race.CurrentStage.ChangeProgress(steps);
        // Comes last so that it takes in both the moved clock and the new progress.
        race.CurrentStage.Refresh();
        return race;
    }

    private static void OpenWelcome(PreparedGame game, int stageIndex)
    {
        var race = Activate(game);
        // The stage is selected but not started, unlike in Fly.
        race.ChangeStage(stageIndex);
        game.Open<RaceEventWelcomeLayout, RaceEventWelcomeLayoutData>(new(race));
    }

    private static RaceEventLayout Open(PreparedGame game, IRaceEvent race)
    {
        var screen = game.Open<RaceEventLayout, RaceEventLayoutData>(new(race));
        // Callers close popups and click right after this returns, so the screen gets time to
        // settle.
        game.Wait(1.5);
        return screen;
    }

    private static void OpenMenu(PreparedGame game, Action<IRaceEvent> prepare)
    {
        var race = Activate(game);
        // Runs before the menu opens, so the button is built from the prepared state. The
        // ButtonStart entry passes an empty action and keeps the race as activated.
        prepare(race);
        var config = new MainLayoutConfig { RightColumnIds = [race.Id] };
        MenuScreens.OpenMenu(game, level: 15, data: MenuScreens.CreateData(game, config));
    }
}
