/*
 * Tests what surrounds the screens: the counters of the top panel, the menu buttons, popups and
 * their closing order, tooltips, explanations and the paths that lead to a screen. A typical test
 * opens a plain screen such as Home, acts through grants, clicks, keys or mouse moves, lets game
 * time pass and reads the state that results. Tooltips and explanations both appear as a
 * TextPopup, so they are looked up in the same way. The lengths of the waits matter, since they
 * are chosen to end within or after an animation or a delay.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Gallery.Screens;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui;

public sealed class ChromeTests : ScreenTest
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    [InlineData(250, 10)]
    public void A_reward_flies_as_up_to_ten_icons_and_the_counter_reaches_the_new_value(int amount, int icons)
    {
        var home = Game.Open<Home>();
        Game.Grant(new CoinReward(amount), home.button.Transform);
        // The icons are counted before any time passes, while all of them exist. A reward of 3
        // gives 3 icons, one of 250 stops at 10, and 0 gives none.
        Assert.Equal(icons, CountFlyingIcons());
        Game.Wait(1);
        Assert.Equal(0, CountFlyingIcons());
        Assert.Equal($"{Db.Instance.User.Value.Coins}", Ui.TopPanel.CoinCounter.counterText.Text);
    }

    /// <summary>
    /// The short form cuts digits off and doesn't round: 1,239,999 becomes 1.23M and not 1.24M. Six
    /// digits still fit in full, and the largest int stays in millions as 2147M.
    /// </summary>
    [Theory]
    [InlineData(999_999, "999999")]
    [InlineData(1_239_999, "1.23M")]
    [InlineData(10_000_000, "10M")]
    [InlineData(int.MaxValue, "2147M")]
    public void A_balance_that_is_too_long_for_its_counter_is_abbreviated(int amount, string text)
    {
        Game.Open<Home>();
        Ui.ShowOrHideCounters(CounterType.Hard, true, isForce: true);
        // The grant is the difference to the current balance, so the counter ends on exactly the
        // amount of the case.
        Game.Grant(new DiamondReward(amount - Db.Instance.User.Value.Diamonds));
        Game.Wait(2);
        var label = Ui.TopPanel.DiamondCounter.counterText;
        Assert.Equal((text, false), (label.Text, label.IsTruncated));
    }

    [Theory]
    [InlineData(1080, 1920, false)]
    [InlineData(1366, 768, true)]
    public void The_power_does_not_cover_the_awning_of_the_shop(int width, int height, bool isVisible)
    {
        ScreenList.All.Single(entry => entry.Name == "Shop/Store").Show(Game);
        Game.Host.Display.Resize(width, height);
        Game.Wait(0.5);
        Assert.Equal(isVisible, Ui.TopPanel.AccountLevelCounter.powerText.IsActive);
        // The power is hidden only while the shop is open in the narrow window. Back on Home it
        // has to return at either size.
        Game.Open<Home>();
        Assert.True(Ui.TopPanel.AccountLevelCounter.powerText.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hidden_counter_appears_for_a_reward_and_stays_only_if_a_screen_asks_for_it(bool isRequested)
    {
        var counter = Ui.TopPanel.DiamondCounter;
        Game.Host.Broker.Publish(new ApplyRewardData(new DiamondReward(1), CanTempShow: true));
        Game.Wait(0.5);
        Assert.True(counter.IsActive);
        // The request comes while the counter is shown for the reward only. From then on it
        // belongs to the screen and must outlast the temporary display.
        if (isRequested) Ui.ShowOrHideCounters(CounterType.Hard, true, isForce: true);
        Game.Wait(1);
        // The alpha is 1 even when the counter is hidden again. A counter left transparent after
        // fading out would stay invisible at its next appearance.
        Assert.Equal((isRequested, 1f), (counter.IsActive, counter.canvasGroup!.Alpha));
    }

    [Fact]
    public void The_account_counter_ends_on_the_current_values_when_a_reward_interrupts_a_level_up()
    {
        Game.Open<Home>();
        var level = Db.Instance.User.Value.AccountLevelData.Level;
        Game.Grant(new AccountLevelExpReward(100));
        // After 0.3 seconds the level-up is still being animated, so the second grant interrupts
        // it.
        Game.Wait(0.3);
        Game.Grant(new AccountLevelExpReward(1));
        Game.Wait(3);
        var counter = Ui.TopPanel.AccountLevelCounter;
        var current = Db.Instance.User.Value.AccountLevelData;
        // This guards the premise: if 100 points no longer reached the next level, the test would
        // pass without interrupting a level-up.
        Assert.True(current.Level > level);
        Assert.Equal($"{current.Level}", counter.accountLevelText.Text);
        Assert.StartsWith($"{current.Experience}/", counter.progressBar.Label.Text);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(12, true)]
    public void The_shop_and_the_account_counter_unlock_with_the_level(int level, bool isUnlocked)
    {
        var windows = new List<MenuButtonType>();
        var shops = new List<ShopData>();
        Ui.AddMenuWindow(MenuButtonType.Shop, () => windows.Add(MenuButtonType.Shop));
        Ui.ShopRequested.Subscribe(shops.Add);
        Ui.SubscribeToMenuButtons();
        Game.SetLevel(level);
        Game.Open<Home>();
        // The notification is switched on regardless of the level. The check below shows that a
        // locked button keeps it hidden.
        Ui.MenuButtons[0].ChangeNotificationState(true);
        Click(Ui.MenuButtons[0]);
        Assert.Equal(isUnlocked ? null : "Unlocks at level 10", Game.Host.Scenes.Find<TextPopup>()?.textComponent.Text);
        // This click has two effects to check: it closes the tooltip of the locked button, and it
        // asks for the coin shop if the shop is unlocked.
        Click(Ui.TopPanel.CoinCounter);

        Assert.Null(Game.Host.Scenes.Find<TextPopup>());
        Assert.Equal(isUnlocked, Ui.TopPanel.AccountLevelCounter.IsActive);
        Assert.Equal(isUnlocked, Ui.MenuButtons[0].notification.IsActive);
        Assert.Equal(isUnlocked ? [MenuButtonType.Shop] : [], windows);
        Game.Open<Battle>();
        CurrencyCounter.OpenShop(ProductType.HardCurrency);
        // The single entry comes from the click on the coin counter. The call to OpenShop during
        // the battle adds none, even at a level that has the shop.
        Assert.Equal(isUnlocked ? [ProductType.SoftCurrency] : [], shops.Select(shop => shop.Data!["product_type_data_key"]));
    }

    [Fact]
    public void Escape_closes_one_popup_at_a_time_but_not_one_without_a_close_button()
    {
        var closes = 0;
        // The popups are stacked from the bottom up: one without a close button, one with, an info
        // popup, then a tooltip and the connection screen on top.
        var locked = Game.Open<ConfirmationLayout, InformationLayoutData>(new("A", "B", "C", null, HasCloseButton: false));
        var hard = Game.Open<ConfirmationLayout, HardInformationLayoutData>(new("A", "B", "C", null, () => closes++, true));
        var info = Game.Open<InfoLayout, InfoLayoutData>(new("A", "B"));
        TextPopup.Show(info.view.GetButton(ButtonRole.Close).Button.Transform, "Tooltip", true, default);
        Game.Get<INavigation>().PushSafe<INoConnectionScreen>().Forget();
        Game.Wait(0.5);

        // The first two presses remove the connection screen and the tooltip, neither of which
        // counts as a layout, so info stays on top twice. The third closes info and the fourth
        // hard. The fifth meets the popup without a close button and changes nothing.
        foreach (var expected in new BaseLayout[] { info, info, hard, locked, locked })
        {
            PressEscape();
            Assert.Same(expected, Ui.GetTopLayout());
        }
        Assert.Equal(1, closes);
    }

    [Theory]
    [InlineData(ButtonRole.Continue, "continue")]
    [InlineData(ButtonRole.Cancel, "cancel")]
    [InlineData(ButtonRole.Close, "")]
    public void A_double_click_on_a_confirmation_runs_its_action_once(ButtonRole role, string expected)
    {
        var actions = "";
        var popup = Game.Open<ConfirmationLayout, ConfirmationLayoutData>(
            new("A", "B", "No", "Yes", () => actions += "continue", () => actions += "cancel"));
        Click(popup.view.GetButton(role).Button);
        // The second click hits a popup that has already been answered. The action must not run
        // again, and Close runs neither action.
        Click(popup.view.GetButton(role).Button);
        Assert.Equal(expected, actions);
        Assert.Null(Ui.GetTopLayout());
    }

    [Theory]
    [InlineData(-520, 900, true)]
    [InlineData(520, -900, false)]
    [InlineData(0, 0, true)]
    [InlineData(0, 0, false)]
    public void A_tooltip_stays_inside_the_window_and_beside_its_target(float x, float y, bool isPreferredUp)
    {
        var target = Game.Open<Home>().button.Transform;
        target.AnchoredPosition = new Vector2(x, y);
        TextPopup.Show(target, "A tooltip that is long enough for two lines", isPreferredUp, default);
        Game.Wait(0.5);
        var panel = Ui.Canvas.Object.FindInChildren<TextPopup>()!.popup.Transform;
        // The panel's position is measured from the centre of the page, so its distance from there
        // plus half its size must not exceed half the page, horizontally and vertically.
        Assert.True(Vector2.LessThanOrEqualAll(Vector2.Abs(panel.AnchoredPosition) + panel.Size / 2, CanvasList.PageSize / 2));
        // In the middle, at y = 0, the panel goes to the preferred side. At y = 900 there is no
        // room above, so a panel that prefers up ends below its target; at y = -900 one that
        // prefers down ends above.
        Assert.Equal(isPreferredUp == (y == 0), panel.AnchoredPosition.Y > y);
        Assert.False(panel.ContainsScreenPoint(target.ToScreen(Vector2.Zero)));
    }

    [Fact]
    public void A_click_closes_an_open_tooltip_and_presses_what_is_there()
    {
        var button = Game.Open<Home>().button;
        button.OnClick.Subscribe(_ => TextPopup.Show(button.Transform, "Help", true, default));
        TextPopup.Show(Ui.TopPanel.CoinCounter.Transform, "Coins", true, default);
        // The first click closes "Coins" and also presses the button, which opens "Help". The
        // second closes "Help" without opening it again, because that tooltip belongs to the
        // clicked button. The third opens it once more.
        foreach (var expected in new[] { "Help", null, "Help" })
        {
            Click(button);
            Game.Wait(0.5);
            Assert.Equal(expected, Game.Host.Scenes.Find<TextPopup>()?.textComponent.Text);
        }
    }

    [Theory]
    [InlineData(-460, 900)]
    [InlineData(460, -900)]
    public void An_explanation_is_visible_inside_the_window_while_the_mouse_rests_on_its_control(float x, float y)
    {
        var button = Game.Open<Home>().button.Explained(() => "An explanation that is long enough for two lines");
        button.Transform.AnchoredPosition = new Vector2(x, y);
        Point(button.Transform.ToScreen(Vector2.Zero), seconds: 0.4);
        Assert.Null(FindPanel());
        // A move by one pixel restarts the delay. The mouse has been on the button for 0.8 seconds
        // in total, but at rest for only 0.4, so nothing may show yet.
        Point(button.Transform.ToScreen(Vector2.One), seconds: 0.4);
        Assert.Null(FindPanel());
        Game.Wait(0.4);
        var panel = FindPanel()!;
        Assert.True(Vector2.LessThanOrEqualAll(Vector2.Abs(panel.AnchoredPosition) + panel.Size / 2, CanvasList.PageSize / 2));
        Assert.False(panel.ContainsScreenPoint(button.Transform.ToScreen(Vector2.Zero)));
        Point(Game.Host.Canvases.WindowSize / 2, seconds: 0.02);
        Assert.Null(FindPanel());

        Point(button.Transform.ToScreen(Vector2.Zero), seconds: 0.6);
        Assert.NotNull(FindPanel());
        // A click dismisses the explanation, and it must not come back while the mouse keeps
        // resting there for another second.
        Click(button);
        Game.Wait(1);
        Assert.Null(FindPanel());
    }

    [Fact]
    public void A_control_that_appears_under_the_mouse_explains_itself_only_after_the_mouse_has_left_it()
    {
        var button = Game.Open<Home>().button.Explained(() => "Explanation");
        var center = button.Transform.ToScreen(Vector2.Zero);
        // The button is inactive while the mouse moves onto its place, so it later appears under a
        // mouse that didn't come to it on purpose.
        button.Object.SetActive(false);
        Point(center, seconds: 0.1);
        button.Object.SetActive(true);
        Game.Wait(0.7);
        // Even a small movement and a second full wait don't count, as the mouse hasn't left the
        // button in between.
        Point(center + Vector2.One, seconds: 0.7);
        Assert.Null(FindPanel());

        Point(Vector2.One, seconds: 0.1);
        Point(center, seconds: 0.7);
        Assert.NotNull(FindPanel());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_keyboard_focus_shows_an_explanation_unless_a_tutorial_points_at_the_control(bool hasTutorial)
    {
        var button = Game.Open<Home>().button.Explained(() => "Explanation");
        Game.Host.KeyboardFocus.MoveTo(button);
        Game.Host.KeyboardFocus.Suggested = hasTutorial ? button : null;
        Game.Wait(0.6);
        // The panel is missing exactly when the tutorial suggests the focused control, so both
        // cases fit into one comparison.
        Assert.Equal(hasTutorial, FindPanel() == null);
    }

    /// <summary>
    /// The name of the destination ignores case, and segments after the parameter are ignored too.
    /// A parameter without a product of its own, such as 77, ends at SoftCurrency. A path with a
    /// leading slash, or null, leads nowhere.
    /// </summary>
    [Theory]
    [InlineData("SHOP/diamond/more", ProductType.HardCurrency)]
    [InlineData("shop/arenacoins", ProductType.ArenaCoins)]
    [InlineData("shop/summon_spark", ProductType.SummonSpark)]
    [InlineData("shop/77", ProductType.SoftCurrency)]
    [InlineData("/shop", null)]
    [InlineData(null, null)]
    public void A_path_leads_to_its_destination_with_its_parameter(string? path, ProductType? expected)
    {
        var paths = new UiPathFactory();
        paths.AddDestination("shop", name => new ShowLayoutCommand<Home, ProductType>(UiPathFactory.StringToProductType(name!)));
        // Without a path SingleOrDefault gives null, and the cast and the null check pass it on as
        // the expected null. More than one command would throw.
        Assert.Equal(expected, (paths.GetPath(path).SingleOrDefault() as ShowLayoutCommand<Home, ProductType>)?.Data);
    }

    [Fact]
    public void The_main_path_puts_the_main_menu_on_the_stack_without_showing_it()
    {
        var command = Assert.Single(Ui.CommonUiData.UiPathFactory.GetPath("main"));
        Game.Host.Run(() => command.Execute(Ui, CancellationToken.None));
        // The menu is the top layout but inactive, so it takes its place on the stack without
        // being drawn.
        Assert.False(Assert.IsType<MainLayout>(Ui.GetTopLayout()).IsActive);
    }

    /// <summary>
    /// Moves the mouse without a click and lets it rest there for the given time.
    /// </summary>
    private void Point(Vector2 pixels, double seconds)
    {
        Game.Host.Pointers.Move(0, pixels);
        Game.Wait(seconds);
    }

    private RectTransform? FindPanel() => Game.Host.Scenes.Find<TextPopup>()?.popup.Transform;

    /// <summary>
    /// The icons are recognised by the name of their objects, so renaming them would make this
    /// count 0.
    /// </summary>
    private int CountFlyingIcons() => Ui.TopPanel.Object.SelfAndDescendants().Count(part => part.Name == "FlyingIcon");
}
