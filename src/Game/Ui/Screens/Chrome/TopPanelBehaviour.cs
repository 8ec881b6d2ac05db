/*
 * Drives the bar of balances: which counters are visible, whether they lead to the shop, and how
 * much room the settings button leaves them. Initialize must run first, because it gives the
 * counters their value sources and event subscriptions; afterwards they update themselves from
 * published rewards and prices. ShowOrHideCounters picks the visible ones by flags, and
 * ShowOrHideSettingsButton adjusts the row's padding. KeyCounter and SummonSparkCounter only
 * receive flying icons and stay outside that selection.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Subscriptions;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Screens.Counters;

namespace Skirmish.Ui.Screens.Chrome;

/// <summary>The counters and the settings button, drawn above all screens.</summary>
public sealed class TopPanelBehaviour : Control
{
    public CurrencyCounter CoinCounter = null!, DiamondCounter = null!, ArenaCoinsCounter = null!, EventCoinsCounter = null!;
    public AccountLevelCounter AccountLevelCounter = null!;
    public SimpleCounter KeyCounter = null!, SummonSparkCounter = null!;
    public Button SettingsButton = null!;
    public Control SettingsButtonNotification = null!;

    public Row countersRow = null!;

    /// <summary>The part of the row that a wide window has free for the menu buttons.</summary>
    public Control menuArea = null!;

    /// <summary>Holds the counters and the settings button.</summary>
    public Control content = null!;

    /// <summary>The bar behind <see cref="content"/>. It accompanies the bottom buttons and lies below overlays.</summary>
    public Control background = null!;

    /// <summary>
    /// Null settings fail the pattern, so the counter stays locked without them. With AfterLevel 3
    /// it unlocks once CurrentLevelIndex reaches 3; an AfterLevel of 0 or an empty level list keeps
    /// it locked at any index.
    /// </summary>
    public static bool IsAccountLevelUnlocked =>
        Db.Instance.Content.AccountLevelSettings is { AfterLevel: > 0, LevelUpgradeInfo.Count: > 0 } settings
        && Db.Instance.User.Value.CurrentLevelIndex >= settings.AfterLevel;

    public void Initialize(CommonUiData ui)
    {
        var repositories = ui.Services.Get<IRewardRepositoriesService>();
        CoinCounter.Initialize(() => Db.Instance.User.Value.Coins, ProductType.SoftCurrency, typeof(CoinsPrice));
        DiamondCounter.Initialize(() => Db.Instance.User.Value.Diamonds, ProductType.HardCurrency, typeof(DiamondsPrice));
        ArenaCoinsCounter.Initialize(repositories.GetBalance<ArenaCoinsReward>, ProductType.ArenaCoins, typeof(ArenaCoinsPrice));
        EventCoinsCounter.Initialize(repositories.GetBalance<EventCoinsReward>, ProductType.EventCoins, typeof(EventCoinsPrice));
        KeyCounter.Initialize(ProductType.Key);
        SummonSparkCounter.Initialize(ProductType.SummonSpark);
        AccountLevelCounter.Initialize(() => Db.Instance.User.Value.AccountLevelData, ProductType.AccountLevelExp,
            Db.Instance.Content.AccountLevelSettings, ui.Services.Get<IUserService>().ProfileManager, repositories,
            ui.UnitsViewService.UserCombatPower);

        var notifications = ui.Services.Get<INotificationsService>();
        AccountLevelCounter.vipTimerView.Initialize(
            ui.Services.Get<ISubscriptionService>(), ui.DatetimeService, notifications);
        notifications.Get(Constants.Notifications.AUTHENTICATION).ChangeObservable
            .Subscribe(SettingsButtonNotification.Object.SetActive).UntilDestroyed(this);
        // Draws the starting balances, which needs the getters set above. A default event has no
        // From, so the numbers count up without icons, and LastRewardCount gets its base for the
        // next reward.
        foreach (var (_, counter) in CurrencyCounters) counter.Refresh(default);
    }

    /// <summary>
    /// isForce only affects hiding; counters that appear fade in regardless. Flags without an entry
    /// here, such as SummonSpark, change nothing.
    /// </summary>
    public void ShowOrHideCounters(CounterType counters, bool canOpenShop, bool isForce)
    {
        foreach (var (type, counter) in CurrencyCounters)
        {
            if (counters.HasFlag(type))
            {
                // Show must come first: it makes the button clickable, and ChangeOpenShopState
                // then takes that back where the shop may not open.
                counter.Show(isForce: false);
                // The shop sells neither medals nor stars.
                counter.ChangeOpenShopState(canOpenShop && type is CounterType.Soft or CounterType.Hard);
            }
            else counter.Hide(isForce);
        }
        if (counters.HasFlag(CounterType.AccountLevelExp) && IsAccountLevelUnlocked) AccountLevelCounter.Show(isForce: false);
        else AccountLevelCounter.Hide(isForce);
    }

    /// <summary>
    /// The counters take the settings button's space while it is hidden. In a wide window, the close button of a page is there.
    /// </summary>
    public void ShowOrHideSettingsButton(bool isVisible)
    {
        SettingsButton.Object.SetActive(isVisible);
        // With a left padding of 20 and a button 100 wide, the right padding becomes 100 + 2.5 *
        // 20 = 150 while the space is reserved, and 20 otherwise.
        var margin = countersRow.Padding.Left;
        var isReserved = isVisible || Host.Current.Canvases.IsWide;
        countersRow.Padding = countersRow.Padding with { Right = isReserved ? SettingsButton.Size.X + 2.5f * margin : margin };
    }

    private (CounterType, CurrencyCounter)[] CurrencyCounters =>
    [
        (CounterType.Soft, CoinCounter), (CounterType.Hard, DiamondCounter),
        (CounterType.ArenaCoins, ArenaCoinsCounter), (CounterType.EventCoins, EventCoinsCounter),
    ];
}
