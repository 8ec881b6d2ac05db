/*
 * Tests price and reward views that are created from the game's own view assets. The price test
 * clicks a view before and after its command is blocked and looks at what was bought and which
 * message appears. The reward test checks the type chosen for each reward and the amount shown
 * after two additions.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Messages;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class ViewTests : ScreenTest
{
    [Fact]
    public void A_price_view_that_is_rendered_twice_runs_its_command_once_or_shows_why_it_cannot()
    {
        var canBuy = new ReactiveProperty<bool>(true);
        var bought = new List<IPrice>();
        var command = new ReactiveCommand<IPrice>(canBuy);
        command.Subscribe(bought.Add);
        var data = new PriceViewData(new CoinsPrice(5), Ui.CommonUiData, command, () => "Sold out");
        var view = Game.Host.Assets.Get<PriceViews>("PriceViews").CreateViews([data], Ui.Canvas.Transform)[0];
        // If this second render connected the click again, one click would put the price into the
        // list twice.
        view.Render(data);
        view.SetState(BasePriceView.States.Bought);
        view.SetState(BasePriceView.States.Idle);
        Game.Host.Step(2);

        Click(view);
        // The second click must leave the list unchanged and open a message with the reason given
        // by the data.
        canBuy.Value = false;
        Click(view);
        Assert.Equal([data.Price], bought);
        Assert.Contains(Game.Host.Canvases.Roots,
            root => root.Object.FindInChildren<ExceptionMessageView>()?.label.Text == "Sold out");
    }

    [Fact]
    public void A_reward_selects_its_card_and_additions_count_up_to_their_sum()
    {
        IClientReward[] rewards = [new CoinReward(100), new EventCoinsReward(1)];
        var cards = Game.Host.Assets.Get<RewardViews>("RewardViews")
            .CreateViews(rewards.Select(reward => new RewardViewData(reward, Ui.CommonUiData)), Ui.Canvas.Transform);
        Assert.Equal([typeof(CoinRewardView), typeof(UniversalRewardView)], cards.Select(card => card.GetType()));
        // The second addition comes only 0.1 s after the first, so the text must end at 100 + 20 +
        // 5 = 125 even if the first count is still running.
        cards[0].AddReward(new CoinReward(20), isForce: false);
        Game.Wait(0.1);
        cards[0].AddReward(new CoinReward(5), isForce: false);
        Game.Wait(0.5);
        Assert.Equal("x125", cards[0].component.GetText(TextRole.Amount).Text.Text);
    }
}
