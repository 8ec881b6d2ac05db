/*
 * Tests the result screen of an auto battle: its buttons, the doubled rewards for an ad and its
 * texts. Open shows a win or a loss through the gallery and collects what the presenter emits in
 * results, while Press clicks a button and lets a moment pass. The tests then compare the list as
 * a whole, so a button that answers twice fails just like one that doesn't answer.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Ui.AutoBattle.ResultAutoBattlerPresenter;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattleResultTests : ScreenTest
{
    private readonly List<Result> results = [];

    private AdCard Ad => Game.Host.Scenes.Find<AdCard>()!;
    private static int Coins => Db.Instance.User.Value.Coins;

    [Fact]
    public void A_double_click_claims_once()
    {
        Open(isWin: true);
        Press(ButtonRole.Claim);
        Press(ButtonRole.Claim);
        Press(ButtonRole.Buy);
        Game.Wait(2);
        // Three presses leave one result. The first claim decides, and neither the second claim
        // nor the later ad button adds anything.
        Assert.Equal([new Result(IsContinue: true)], results);
    }

    [Fact]
    public void An_ad_grants_the_rewards_once_more_and_a_skipped_one_nothing()
    {
        Open(isWin: true);
        // The coins are read once the screen is open, so the comparison covers only what the ad
        // adds.
        var coins = Coins;
        Press(ButtonRole.Buy);
        // A claim pressed after the ad was requested has to be ignored; results is still empty
        // after the skip.
        Press(ButtonRole.Claim);
        Game.Wait(1);
        Ad.skipButton.Click();
        Game.Wait(2);
        Assert.Equal(coins, Coins);
        Assert.Empty(results);

        // The ad button works again after a skipped ad. Pressed twice, it still grants 120 coins
        // once and not 240.
        Press(ButtonRole.Buy);
        Press(ButtonRole.Buy);
        Game.Wait(6);
        Ad.closeButton.Click();
        Game.Wait(2);
        Assert.Equal(coins + 120, Coins);
        Assert.Equal([new Result(IsContinue: true)], results);
    }

    [Fact]
    public void A_loss_leads_to_another_try_back_or_to_the_menu()
    {
        Open(isWin: false);
        Press(ButtonRole.Continue);
        Press(ButtonRole.Back);
        Press(ButtonRole.ShopButton);
        Press(ButtonRole.GarageButton);
        Assert.Equal(
            [new(IsContinue: true), new(IsContinue: false), new(Path: GoToMenu.Shop), new(Path: GoToMenu.Garage)], results);
    }

    [Fact]
    public void The_income_has_the_decimal_separator_of_the_device()
    {
        // The culture has to be set before the screen opens, because its texts are formatted then.
        // German writes a decimal comma, which the pattern demands.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Open(isWin: true);
        var body = Ui.GetCreatedLayout<ResultAutoBattlerLayout>()!.component.GetInnerComponent(InnerComponentRole.Body);
        Assert.Matches(@"^\d+,\d\d$", body.GetText(TextRole.ColumnHeader2).Text.Text);
    }

    [Theory]
    [InlineData(true, "Time is up: your squad kept")]
    [InlineData(false, "Time is up: the enemy kept at least as much of its health")]
    public void The_result_names_the_time_limit_if_it_has_decided(bool isWin, string expected)
    {
        Open(isWin);
        Assert.DoesNotContain("Time is up", GetDescription());
        Open(isWin, isTimeOver: true);
        Assert.StartsWith(expected, GetDescription());

        // The screen has two inner components with the role Body, the first for a win and the
        // second for a loss, so a lookup by role alone can't tell them apart.
        string GetDescription() => Ui.GetCreatedLayout<ResultAutoBattlerLayout>()!.component.InnerComponents
            .Where(inner => inner.Role == (int)InnerComponentRole.Body).ElementAt(isWin ? 0 : 1)
            .InnerComponent.GetText(TextRole.Header).Text.Text;
    }

    private void Open(bool isWin, bool isTimeOver = false) =>
        AutoBattleSquadScreens.OpenResult(Game, isWin, isTimeOver).Subscribe((Result result) => results.Add(result));

    private void Press(ButtonRole role)
    {
        Click(Ui.GetCreatedLayout<ResultAutoBattlerLayout>()!.component.GetButton(role).Button);
        Game.Wait(0.1);
    }
}
