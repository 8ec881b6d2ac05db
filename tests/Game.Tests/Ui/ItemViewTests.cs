/*
 * Builds single reward and price views and checks their clicks and amounts. Create takes the
 * template asset by name, places one view in an opened Home screen and advances the game a step,
 * so that the tests start from a view that has been rendered once.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class ItemViewTests : ScreenTest
{
    [Fact]
    public void A_click_on_a_token_card_opens_a_preview_of_its_unit()
    {
        Click(Create<RewardViewData, RewardView>("RewardViews", new(new TokenReward(3, "Tank"), Ui.CommonUiData)));
        Game.Wait(0.5);

        var card = Assert.IsType<CardLayout>(Ui.GetTopLayout());
        // The card is a preview, so it names the unit but has no active upgrade button.
        Assert.Equal(("Tank", false), (card.nameText.Text, card.UpgradeButton.IsActive));
    }

    [Fact]
    public void A_reward_added_during_a_count_is_included_in_the_final_amount()
    {
        var view = Create<RewardViewData, RewardView>("RewardViews", new(new CoinReward(100), Ui.CommonUiData));
        view.AddReward(new CoinReward(20), isForce: false);
        Game.Wait(0.1);
        // Arrives 0.1 seconds into the count from 100 to 120. The end must be 100 + 20 + 5 = 125,
        // so the new count may not start from a half-counted number or drop the 20.
        view.AddReward(new CoinReward(5), isForce: false);
        Game.Wait(0.5);

        Assert.Equal("x125", view.component.GetText(TextRole.Amount).Text.Text);
    }

    [Fact]
    public void A_reward_whose_translation_has_a_wrong_placeholder_is_shown()
    {
        var view = Create<RewardViewData, RewardView>("RewardViews", new(new CoinReward(100), Ui.CommonUiData));
        // The placeholder holds the letter O instead of the digit 0, so formatting fails and the
        // text has to appear as it is.
        view.format = "{O} Tokens";
        foreach (var isForce in new[] { true, false }) view.AddReward(new CoinReward(20), isForce);
        Game.Wait(0.5);

        Assert.Equal("{O} Tokens", view.component.GetText(TextRole.Amount).Text.Text);
        // Two additions, one forced and one counted, must log a single error between them.
        // Clearing it afterwards marks it as expected.
        Assert.Single(Game.Errors);
        Game.Errors.Clear();
    }

    [Fact]
    public void A_price_rendered_twice_buys_once_at_the_latest_price()
    {
        var command = new ReactiveCommand<IPrice>();
        List<IPrice> paid = [];
        command.Subscribe(paid.Add);
        var view = Create<PriceViewData, BasePriceView>("PriceViews", new(new CoinsPrice(10), Ui.CommonUiData, command));
        var latest = new CoinsPrice(20);
        // Renders with the same command again. If the first subscription survived, one click would
        // pay twice, once with the old price of 10.
        view.Render(new PriceViewData(latest, Ui.CommonUiData, command));
        Click(view);

        Assert.Same(latest, Assert.Single(paid));
    }

    private TView Create<TData, TView>(string templates, TData data) where TData : BaseViewData where TView : BaseView<TData>
    {
        // The view needs a parent in a live screen to be clickable, and Home serves as one.
        var view = Game.Host.Assets.Get<BaseViewsAsset<TView>>(templates).CreateViews([data], Game.Open<Home>().Transform)[0];
        Game.Host.Step();
        return view;
    }
}
