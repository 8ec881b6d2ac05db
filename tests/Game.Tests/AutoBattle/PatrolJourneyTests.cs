/*
 * Plays the patrol idle income through the running game: tests move the clock, claim or buy
 * speed-ups, then compare coins, counters and screens. Configure writes the speedUp field into the
 * configuration while the host starts, so a test that needs another offer must set the field
 * before StartInMenu. Advance moves the clock and checks Hours, which turns the pending coins back
 * into hours of income. Open shows the screen whose buttons the other tests use.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Presenters;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Kit;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class PatrolJourneyTests : MenuJourneyTest
{
    private string speedUp = "{count: 3, speedUpSeconds: 7200, price: {key: 'ads'}}";

    private IIdleIncomeProcessor Patrol => Game.Get<IIdleIncomeService>().Get("patrol");

    /// <summary>The hours of income that a claim would pay now.</summary>
    private double Hours =>
        Math.Round(Coins(Patrol.GetCurrent()) / Patrol.GetIncomePerHour()[typeof(CoinReward)], MidpointRounding.AwayFromZero);

    [Fact]
    public void Clock_set_back_pays_no_time_twice()
    {
        StartInMenu(level: 20);
        Advance(5, expected: 5);
        Patrol.Claim("test");
        // Time set back after a claim becomes a debt: the income reads -3 hours, cannot be
        // claimed, and 5 more hours pay just 5 - 3 = 2.
        Advance(-3, expected: -3);
        Assert.False(Patrol.CanClaim());
        Advance(5, expected: 2);

        // Nobody is a year ahead by playing.
        Advance(24 * 365, expected: 8);
        Patrol.Claim("test");
        // A jump this large must not stay a debt. If it were kept like the 3 hours above, the hour
        // after the restart would read 1 - 8760 = -8759 instead of 1.
        MoveClock(TimeSpan.FromDays(-365));
        Restart();
        Advance(1, expected: 1);
    }

    [Theory]
    [InlineData("{key: 'ads'}", 0)]
    [InlineData("{key: 'diamonds_price', value: 7}", 7)]
    public void Player_claims_once_and_buys_a_speed_up(string speedUpPrice, int diamonds)
    {
        speedUp = $"{{count: 3, speedUpSeconds: 7200, price: {speedUpPrice}}}";
        StartInMenu(level: 20);
        // Gives the difference to the present balance, so the player holds exactly the price and
        // must end with 0 diamonds.
        Game.Get<IRewardsService>().Receive([new DiamondReward(diamonds - Me.Diamonds)], "test");
        MoveClock(TimeSpan.FromHours(4));
        var screen = Open();
        var balance = Me.Coins;
        var expected = Coins(Patrol.GetCurrent());

        var claim = screen.component.GetButton(ButtonRole.Claim).Button;
        Game.Tap(claim);
        // The second tap comes before any wait and must not pay again.
        Game.Tap(claim);
        Assert.Equal((balance + expected, 1), (Me.Coins, Patrol.TotalClaimedCount));

        Game.Press(GetSpeedUpButton(screen));
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.IsReachable(claim));
        // A speed-up is worth 7200 seconds, or 2 hours, which is half of the 4 hours just claimed.
        Assert.Equal(balance + expected + expected / 2, Me.Coins);
        Assert.Equal((2, 0), (Patrol.CountPaidIncome, Me.Diamonds));
        Restart();
        Assert.Equal(2, Patrol.CountPaidIncome);
    }

    [Theory]
    [InlineData("{count: 0}")]
    [InlineData("{count: 0, price: {key: 'ads'}}")]
    [InlineData("null")]
    public void Patrol_without_speed_ups_can_be_claimed(string speedUp)
    {
        this.speedUp = speedUp;
        StartInMenu(level: 20);
        MoveClock(TimeSpan.FromHours(4));
        var screen = Open();
        Assert.False(screen.priceView.Object.IsActive);
        Game.Tap(screen.component.GetButton(ButtonRole.Claim).Button);
        Assert.Equal(1, Patrol.TotalClaimedCount);
    }

    [Fact]
    public void Player_who_skips_the_ad_of_a_speed_up_learns_why_there_is_no_reward()
    {
        StartInMenu(level: 20);
        Game.Press(GetSpeedUpButton(Open()));
        Game.Wait(1);
        Game.Press(Game.Find<AdCard>()!.skipButton);
        Game.Wait(0.5);
        // The count is still 3, so a skipped ad uses up no speed-up.
        Assert.Equal(("Ad not finished, no reward", 3), (Game.Find<ExceptionMessageView>()?.label.Text, Patrol.CountPaidIncome));
    }

    private protected override HostOptions Configure(HostOptions options) => options with
    {
        Start = host =>
        {
            TarnWrapper.Initialize();
            var section = JObject.Parse(host.Assets.Get<string>("config/idle_incomes.json"));
            // Changes the first entry alone, so the tests rely on patrol being first. This must
            // happen before options.Start runs, which is still the start passed in, because "with"
            // makes a copy.
            section["values"]![0]!["speedUp"] = JToken.Parse(speedUp);
            Halvor.gameConfig.idle_incomes = section.ToString();
            options.Start!(host);
        },
    };

    /// <summary>
    /// Several price views can lie under the screen; the last one with an active buy button is
    /// taken.
    /// </summary>
    private static Button GetSpeedUpButton(IdleIncomeLayout screen) => screen.Object.FindAllInChildren<BasePriceView>()
        .Select(view => view.component.GetButton(ButtonRole.Buy).Button).Last(button => button.Object.IsActive);

    private IdleIncomeLayout Open()
    {
        Game.Host.Run(() => Game.Get<IPresentersService>()
            .Show<IdleIncomePresenter>(new IdleIncomePresenter.Data(Patrol.Id, "test")));
        Game.Wait(1);
        return Game.Find<IdleIncomeLayout>()!;
    }

    private static int Coins(Income income) => income.Rewards.OfType<CoinReward>().Single().Amount;

    private void Advance(double hours, double expected)
    {
        MoveClock(TimeSpan.FromHours(hours));
        Assert.Equal(expected, Hours);
    }
}
