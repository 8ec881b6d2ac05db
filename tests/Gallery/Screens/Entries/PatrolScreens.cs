/*
 * Lists the idle income popup at different fill states, and the auto-battler shop. Open raises the
 * first income to level 18, moves the clock, buys speed-ups and only then shows the presenter.
 */
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.AutoBattle.IdleIncomes;

namespace Skirmish.Gallery.Screens.Entries;

internal static class PatrolScreens
{
    private const string Placement = "gallery";

    public static IEnumerable<ScreenEntry> All =>
    [
        new("Patrol/Collecting", game => Open(game, hours: 5.2)),
        new("Patrol/JustStarted", game => Open(game, hours: 0)),
        new("Patrol/FullWithoutSpeedUps", game => Open(game, hours: 30, boughtSpeedUps: 3)),
        new("Patrol/Vip", game =>
        {
            var subscriptions = game.Get<ISubscriptionService>();
            // Seven days outlast the three hours Open moves the clock, so the subscription is
            // still running when the popup appears.
            subscriptions.AddDuration(subscriptions.GetVip()!.Id, TimeSpan.FromDays(7));
            Open(game, hours: 3);
        }),
        new("Patrol/Shop", game =>
        {
            game.SetLevel(30);
            var coins = new EventCoinsReward(1_240);
            game.Get<IRewardsService>().Receive(coins, Placement);
            // The service receives the coins; this message then announces the same reward object
            // to listeners.
            game.Host.Broker.Publish(new ApplyRewardData(coins));
            ShopScreens.Open(game, "auto_battler_shop");
        }),
    ];

    private static void Open(PreparedGame game, double hours, int boughtSpeedUps = 0)
    {
        game.SetLevel(30);
        var income = game.Get<IIdleIncomeService>().GetAll().First();
        while (income.Level < 18) income.IncreaseLevel();
        // For example, 5.2 hours moves the clock by 5 hours 12 minutes. Speed-ups are bought after
        // this, at the shifted time.
        game.Get<IDatetimeService>().SetOffset(TimeSpan.FromHours(hours));
        for (var i = 0; i < boughtSpeedUps; i++) game.Host.Run(() => income.BuyIncome(Placement));
        game.Host.Run(() => game.Get<IPresentersService>().Show<IdleIncomePresenter>(
            new IdleIncomePresenter.Data(income.Id, Placement)));
    }
}
