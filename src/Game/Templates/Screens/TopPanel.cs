/*
 * Builds the top panel with the account, the currency counters, the settings button and the bar
 * behind them. Panel is the entry point: it calls Counters, which fills a row from Account,
 * PurchasableCurrency, Currency and FlyTarget, and each part is stored in a field of the
 * behaviour. Every counter carries a createFlyImage factory and an endFlyPoint, the control where
 * flying icons arrive. Narrow and wide windows share the same controls, with other places and
 * widths set through Wide and WhenWide.
 */
using Skirmish.Framework.Tweening;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class TopPanel
{
    private const float FlyIconSize = 96;

    // In a wide window, the power and the VIP time stand beside the account and not below it.
    private const float AccountWidth = 330, AccountHeight = 108, WidthWithPower = 524, WidthWithVip = 756;

    /// <summary>
    /// Content and background have separate draw orders, so other screens can be ordered between
    /// them. The notification badge is assigned inside Has and read again by Explained, so Has must
    /// come first in the chain.
    /// </summary>
    [Template("GlobalTopPanel")]
    private static void Panel(TopPanelBehaviour panel) => panel.With(new ControlGroup()).Has(
        panel.content = Group(Stretch(),
                panel.countersRow = Counters(panel),
                panel.SettingsButton = IconButton(Grey, "Cog", 84).At(TopRight(0, 0))
                    .Has(panel.SettingsButtonNotification = Badge().Inactive())
                    .Explained("explain_settings", panel.SettingsButtonNotification, "explain_settings_notice"))
            .With(new DrawOrder { Order = ScreenOrders.TopPanel }, new Toolbar()).Wide(Shrunk(BarScale).AtWindow(), BarScale),
        panel.background = TopBar().With(new DrawOrder { Order = ScreenOrders.Bars }));

    /// <summary>
    /// The row is 128 high and its position is -64, half of that, which puts its upper edge at the
    /// top of the panel. The menu area exists only in a wide window, where it takes the free space
    /// but keeps at least 760.
    /// </summary>
    private static Row Counters(TopPanelBehaviour panel) =>
        new Row { Spacing = 12, Alignment = new Vector2(0, 0.5f), Padding = new Padding(16, 0, 16, 0) }
            .At(Fraction(0, 1, 1, 1).Sized(0, 128) with { Position = new Vector2(0, -64) })
            .Has(
                panel.AccountLevelCounter = Account(),
                panel.menuArea = Group(Box(0, 0)).OnlyInWide()
                    .With(new LayoutOverride { MinWidth = 760, Width = 1200, FlexibleWidth = 1 }),
                panel.CoinCounter = PurchasableCurrency("Coin", 310, "explain_coins"),
                panel.DiamondCounter = PurchasableCurrency("Diamond", 270, "explain_diamonds"),
                panel.ArenaCoinsCounter = Currency("Medal", 270).Explained("explain_arena_coins"),
                panel.EventCoinsCounter = Currency("Star", 270).Explained("explain_event_coins"),
                panel.KeyCounter = FlyTarget("RareKey"),
                panel.SummonSparkCounter = FlyTarget("Spark"));

    /// <summary>
    /// The width is the preferred one, and the counter may shrink by 40: 310 can become 270, and
    /// 270 can become 230. Icons fly to the counter's own picture, so the same icon control is used
    /// as endFlyPoint and inside Counter.
    /// </summary>
    public static CurrencyCounter Currency(string picture, float width)
    {
        var counter = new CurrencyCounter { createFlyImage = () => FlyIcon(picture) };
        var icon = Art(picture);
        counter.endFlyPoint = icon;
        return counter.At(Box(width, 92))
            .With(counter.button = new Button(), counter.canvasGroup = new ControlGroup(),
                new LayoutOverride { MinWidth = width - 40, Width = width, Height = 92 })
            .Has(Counter(icon, counter.counterText = Text("0"), counter.openShopView = AddMarker()).At(Stretch(32, 12, 0, 12)));
    }

    /// <summary>
    /// Currency has already set openShopView, which is why it can be used here as the part with its
    /// own explanation.
    /// </summary>
    private static CurrencyCounter PurchasableCurrency(string picture, float width, string explanation)
    {
        var counter = Currency(picture, width);
        return counter.Explained(explanation, counter.openShopView!, "explain_buy_currency");
    }

    /// <summary>
    /// Has no size and ignores the layout, so it takes no room in the row and serves only as a
    /// point that icons fly to, with the counter itself as endFlyPoint.
    /// </summary>
    private static SimpleCounter FlyTarget(string picture)
    {
        var counter = new SimpleCounter { createFlyImage = () => FlyIcon(picture) };
        counter.endFlyPoint = counter;
        counter.rewardsViewData = Host.Current.Assets.Get<RewardsViewData>("RewardsViewData");
        return counter.At(Center().Sized(0, 0)).IgnoreLayout();
    }

    private static AccountLevelCounter Account()
    {
        var counter = new AccountLevelCounter
        {
            createFlyImage = () => FlyIcon("Experience"),
            counterDuration = 0.5f,
            startDelay = 0.1f,
            delayBeforePlayScaleAnimation = 0.85f,
            delayToIncreaseAccountLevel = 0.15f,
            delayToContinueFillSliderAnimation = 0.2f,
            accountNameText = Text(Small, TopLeft(254, 26).Sized(208, 40)).AlignLeft(),
        };
        // Without rich text, markup typed into an account name appears as plain characters;
        // without wrapping, the name stays on one line.
        counter.accountNameText.IsRichText = counter.accountNameText.IsWrapped = false;
        var burst = Rays(Box(320, 320), Cyan).Inactive();
        var power = Chip("Power", counter.powerText = Text(), Small).At(BottomLeft(96, -56).Sized(152, 52)).Wide(Left(440))
            .Explained("explain_power");
        // The timer shows and hides itself, so the shop hides this parent.
        var vip = Group(Stretch(), counter.vipTimerView = Vip().At(BottomLeft(932, -56).Sized(216, 52)).Wide(Left(648)));
        // Power sits inside the account button, while VIP is added beside the button at the end of
        // this method; this list keeps both reachable.
        counter.chips = [power, vip];
        // Kept in a local because WhenWide changes its Width whenever the window switches between
        // narrow and wide.
        var width = new LayoutOverride { Width = AccountWidth };
        // Places are centres, so half the width puts the left edge at 0. In a wide window the
        // power chip spans 364 to 516, within 524, and the VIP chip spans 540 to 756, the full
        // WidthWithVip; change these numbers together. Explained assigns notificationDot before
        // Has puts it on the avatar, so keep that order.
        counter.button = new Button().At(Left(AccountWidth / 2).Sized(AccountWidth, AccountHeight))
            .Wide(Left(WidthWithPower / 2).Sized(WidthWithPower, AccountHeight))
            .Explained("explain_profile", counter.notificationDot = Badge().At(TopRight(8, 16)), "explain_profile_notice")
            .Has(
                Avatar(counter.profileImage = EmptyImage()).At(Left(50)).Has(counter.notificationDot),
                counter.accountNameText,
                counter.progressBar = ProgressBar(Blue).At(BottomLeft(239, 32).Sized(182, 42)),
                counter.endFlyPoint = Group(BottomLeft(106, 36).Sized(76, 76), burst, Art("Experience", Stretch()),
                        counter.accountLevelText = Text(Small, Center(0, -5).Sized(60, 44)))
                    .With(counter.levelUpScaleAnimation = Bounce()),
                power);
        return counter.At(Box(AccountWidth, AccountHeight))
            .WhenWide(isWide => width.Width = isWide ? WidthWithVip : AccountWidth)
            .With(new ControlGroup(), width, counter.levelUpVfx = TimelinePresets.ShowFor(burst, 1.2))
            .Has(counter.button, vip);
    }

    /// <summary>
    /// The same label goes to the timer, which writes the time, and to the chip, which shows it.
    /// Account replaces the size given here with its own.
    /// </summary>
    public static VipTimerView Vip()
    {
        var view = new VipTimerView();
        var time = Text();
        return view.At(Box(290, 52)).With(view.vipTimer = new TimerView { timeText = time, isCompact = true })
            .Has(Chip("Crown", time, Small).At(Stretch()));
    }

    /// <summary>
    /// With IsOnEnable false, the tween does not run when the panel appears; Account hands it over
    /// as levelUpScaleAnimation.
    /// </summary>
    private static ScaleTweener Bounce() => new()
    {
        IsOnEnable = false,
        startValue = Vector3.One,
        endValue = new Vector3(1.5f),
        duration = 0.15f,
        isLoop = false,
        loopsCount = 2,
    };

    private static Image FlyIcon(string picture) => Art(picture, Box(FlyIconSize, FlyIconSize));
}
