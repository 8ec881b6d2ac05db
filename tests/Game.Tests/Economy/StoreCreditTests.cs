/*
 * Checks the credit that the test store charges instead of real money. It starts at 10, grows by
 * 10 in 7 days up to 100, and is spent by purchases. Tests pay through the real store dialog and
 * move the game clock with MoveClock, whose steps add up because each is added to the current
 * offset.
 */
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Datetime;
using Skirmish.Ui.Shop.Payments;

namespace Skirmish.Game.Tests.Economy;

public sealed class StoreCreditTests : EconomyTest
{
    private decimal Credit => Get<StoreCredit>().Balance;

    [Fact]
    public void Player_pays_with_credit_that_grows_to_its_limit()
    {
        Start();
        Assert.Equal(10, Credit);
        Assert.True(Pay("diamonds_medium"));
        Assert.Equal((5.01m, 300), (Credit, Me.Diamonds));

        Restart();
        Assert.Equal(5.01m, Credit);
        MoveClock(days: 7);
        // 5.01 left after the purchase plus 10 for a week.
        Assert.Equal(15.01m, Credit);
        MoveClock(days: 365);
        Assert.Equal(100, Credit);
        Assert.True(Pay("diamonds_colossal"));
        Assert.Equal(0.01m, Credit);
    }

    [Fact]
    public void Too_high_a_price_is_refused_until_the_day_that_the_dialog_names()
    {
        Start();
        var now = Get<IDatetimeService>().Now;
        // A fixed date makes the dialog text predictable, and the months until then fill the
        // credit to 100.
        MoveClock(new DateTime(now.Year + 1, 5, 1, 12, 0, 0) - now);
        Assert.True(Pay("diamonds_colossal"));

        // $4.99 is the growth of 3.5 days.
        var purchase = StartBuying("diamonds_medium", PriceType.Store);
        WaitFor(() => TopScreen is TestStoreScreen);
        var dialog = Host.Scenes.Find<TestStoreScreen>()!;
        // The purchase left 0.01, so 4.98 is missing. At 10 a week that takes just under 3.5 days
        // from noon on 1 May, which ends late on 4 May.
        Assert.Contains("May\u00a04", dialog.noticeText.Text);
        Assert.False(dialog.payButton.IsInteractable);
        Assert.False(dialog.declineButton.Object.IsActive || dialog.payLaterButton.Object.IsActive);
        dialog.cancelButton.Click();
        Assert.False(Finish(purchase).IsBought);
        Click<NoPurchaseLayout>(notice => notice.continueButton);
        Host.Step(2);

        MoveClock(days: 3.5);
        Assert.True(Pay("diamonds_medium"));
    }

    [Theory]
    [InlineData(400)]
    [InlineData(-400)]
    public void Wrong_clock_neither_creates_nor_removes_credit_once_it_is_corrected(int days)
    {
        Start();
        MoveClock(days);
        // Reads the balance while the clock is wrong, so that anything the read stores is put to
        // the test as well.
        _ = Credit;
        MoveClock(-days);
        Assert.Equal(10, Credit);

        MoveClock(days: 400);
        Assert.True(Pay("diamonds_colossal"));
        // Credit earned and spent in the wrong future both vanish, which gives 10 again and not
        // 0.01.
        MoveClock(days: -400);
        Assert.Equal(10, Credit);
    }

    private bool Pay(string product)
    {
        var purchase = StartBuying(product, PriceType.Store);
        Click<TestStoreScreen>(store => store.payButton);
        var isBought = Finish(purchase).IsBought;
        WaitFor(() => !IsBlocked);
        return isBought;
    }

    private void MoveClock(double days) => MoveClock(TimeSpan.FromDays(days));

    private void MoveClock(TimeSpan span)
    {
        var clock = Get<IDatetimeService>();
        clock.SetOffset(clock.Offset + span);
    }
}
