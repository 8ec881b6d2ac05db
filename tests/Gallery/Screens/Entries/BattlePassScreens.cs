/*
 * Brings a battle pass to a chosen progress and opens its screens, offers and popups. Start sets
 * the account level, completes pass levels through the debug mediator and returns the first pass.
 * Own and ClaimUpTo change a pass and return it, so the entries nest them and the innermost call
 * runs first. End moves the clock past the end of a pass, which StartNext uses to reach the
 * following season and OpenEnded to show an expired one.
 */
using Skirmish.Data.Settings;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

internal static class BattlePassScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Pass/Menu", game =>
        {
            Start(game, level: 2);
            var config = game.Get<IConfigDataService>().Get<MainLayoutConfig>("main_screen")!;
            MenuScreens.OpenMenu(game, level: 18, data: MenuScreens.CreateData(game, config));
        }) { Seconds = 2 },
        new("Pass/Welcome", game => Welcome(game, Start(game, level: 0))),
        new("Pass/WelcomeSecondSeason", game => Welcome(game, StartNext(game))),
        new("Pass/Free", game => Open(game, ClaimUpTo(6, Start(game, level: 7)))),
        new("Pass/Premium", game => Open(game, ClaimUpTo(12, Own("premium", game, StartNext(game, level: 12))))),
        new("Pass/Completed", game =>
        {
            // The inner call runs first, so premium is owned before elite is received.
            var pass = Own("elite", game, Own("premium", game, Start(game, level: 32)));
            // Claims stop at level 29 while the pass is at 32, which leaves the rewards above 29
            // unclaimed on the screen.
            Open(game, ClaimUpTo(29, pass));
        }),
        new("Pass/PointsHelp", game => Click(Open(game, Start(game, level: 0)).view, ButtonRole.Challenge)),
        new("Pass/Info", game => Click(Open(game, Start(game, level: 0)).view, ButtonRole.Info)),
        new("Pass/PremiumOffer", game => OpenOffer(game, level: 7, column: 1)),
        new("Pass/EliteOffer", game => OpenOffer(game, level: 30, column: 2)),
        new("Pass/PremiumFirst", game => Click(OpenOffer(game, level: 0, column: 2).view, ButtonRole.Buy)),
        new("Pass/Hand", game =>
        {
            // The third column is bought while the premium one is not owned, which brings up the
            // confirmation that the next lookup needs.
            Click(OpenOffer(game, level: 0, column: 2).view, ButtonRole.Buy);
            game.Wait(0.5);
            Click(game.Ui.GetCreatedLayout<ConfirmationLayout>()!.view, ButtonRole.Continue);
        }),
        new("Pass/LastChance", game => OpenEnded(game, Start(game, level: 12))),
        new("Pass/LastChanceElite", game => OpenEnded(game, Own("premium", game, Start(game, level: 30)))),
    ];

    private static IBattlePass Start(PreparedGame game, int level)
    {
        game.SetLevel(18);
        game.Wait(0.1);
        var debug = game.Get<BattlePassDebugMediator>();
        // Each turn completes one level, so level 7 makes seven calls and level 0 none. The 9
        // points added afterwards put the pass partway into the next level.
        for (var i = 0; i < level; i++) debug.CompleteLevel();
        debug.AddPoints(9);
        return game.Get<IBattlePassService>().GetBattlePasses()[0];
    }

    private static IBattlePass StartNext(PreparedGame game, int level = 0)
    {
        // The first pass is started only to learn its duration and to end it. The second Start
        // then returns whatever pass is first in the list after the clock has moved.
        End(game, Start(game, level: 0));
        return Start(game, level);
    }

    private static void End(PreparedGame game, IBattlePass pass)
    {
        // Sets the offset to the full duration plus a minute, replacing any earlier offset. A pass
        // of 1,000 seconds gives 1,060. The wait afterwards gives the game time to notice the end.
        game.Get<IDatetimeService>().SetOffset(TimeSpan.FromSeconds(pass.GetDurationSeconds() + 60));
        game.Wait(1.5);
    }

    private static IBattlePass Own(string columnId, PreparedGame game, IBattlePass pass)
    {
        game.Get<IRewardsService>().Receive(new BattlePassColumnReward(pass.Id, columnId), "gallery");
        return pass;
    }

    private static IBattlePass ClaimUpTo(int lastLevel, IBattlePass pass)
    {
        // The upper level is included, so 6 claims seven levels, 0 to 6. Only columns that the
        // pass reports as available are touched, so Own has to run before this for a bought column
        // to count.
        foreach (var columnId in pass.GetAvailableColumns())
            for (var level = 0; level <= lastLevel; level++) pass.RewardColumns[columnId].SetRewardClaimed(level, 0);
        return pass;
    }

    private static void Welcome(PreparedGame game, IBattlePass pass) =>
        game.Open<BattlePassFirstLaunchLayout, BattlePassFirstLaunchLayoutData>(new(pass));

    private static BattlePassLayout Open(PreparedGame game, IBattlePass pass) =>
        game.Open<BattlePassLayout, BattlePassLayoutData>(new(pass, "gallery"));

    private static void OpenEnded(PreparedGame game, IBattlePass pass)
    {
        // The pass object is kept and opened after its time has run out, so the layout shows it as
        // ended.
        End(game, pass);
        Open(game, pass);
    }

    private static BattlePassColumnOfferLayout OpenOffer(PreparedGame game, int level, int column)
    {
        // The column is an index into the button views: 1 is used for the premium offer and 2 for
        // the elite one. The wait gives the click time to create the offer layout, which is looked
        // up next.
        Click(Open(game, Start(game, level)).buttonViews[column].View, ButtonRole.Buy);
        game.Wait(0.5);
        return game.Ui.GetCreatedLayout<BattlePassColumnOfferLayout>()!;
    }

    private static void Click(StatefulComponent view, ButtonRole role) => view.GetButton(role).Button.Click();
}
