/*
 * Takes a clicked level chest from the click to the closed rewards screen. OpenLevelChest either
 * grants at once or, if the config has ads, first waits for the player's action in a popup. Both
 * ways end in GetRewards, which checks that the user still owns the chest, grants its contents and
 * removes it. The kind of result it returns decides whether a rewards screen opens and whether
 * that screen offers additional rewards. The menu is redrawn last, once the screen has closed.
 */
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Rewards;

/// <summary>Opens the level chests that the player clicks during one visit of the main menu.</summary>
public sealed class LevelChestController : IDisposable
{
    private const string LevelChestId = Constants.Keys.LEVEL_CHEST_KEY;

    private readonly MainLayout mainLayout;
    private readonly CommonUiData ui;
    private readonly LevelChestsConfig config;
    /// <summary>
    /// Level indexes of the chests now being opened. An index stays here until its rewards screen
    /// has closed and the menu is redrawn.
    /// </summary>
    private readonly HashSet<int> openingChests = [];
    private readonly IDisposable subscription;

    public LevelChestController(MainLayout mainLayout, CommonUiData commonUiData)
    {
        this.mainLayout = mainLayout;
        ui = commonUiData;
        // Without a stored config a default one is used, so the rest of the class needs no null
        // checks on it.
        config = Get<IConfigDataService>().GetOrDefault<LevelChestsConfig>(Constants.ConfigConstants.LEVEL_CHESTS_CONFIG)
            ?? new();
        subscription = mainLayout.Subscribe<UserLevelChest>(chest => OpenLevelChest(chest).Forget());
    }

    private string ChestName => ui.LocalizationManager.GetLocalizedString(HEADER_LEVEL_CHEST);

    public async Task OpenLevelChest(UserLevelChest chest)
    {
        // Add returns false if the index is already present, so a repeated click on the same chest
        // is dropped while a different chest can still open. The finally block frees the index
        // after an exception too, which allows another try.
        if (!openingChests.Add(chest.LevelIndex)) return;
        try
        {
            var result = await (config.HasAd ? ShowAdsPopupAndWaitAsync(chest) : GetRewards(chest));
            await HandleLevelProgressionRewardResult(result);
            // The player may have left the menu while the popup or the rewards screen was awaited.
            if (mainLayout.IsAlive()) UpdateMenu();
        }
        finally { openingChests.Remove(chest.LevelIndex); }
    }

    /// <summary>
    /// Stops new clicks from being handled. An opening that is already under way runs on.
    /// </summary>
    public void Dispose() => subscription.Dispose();

    private T Get<T>() where T : class => ui.Services.Get<T>();

    /// <summary>Also moves the keyboard focus to the next chest that can be opened, or else to the play button.</summary>
    private void UpdateMenu()
    {
        mainLayout.RenderProgressionMap(ui.LevelInfo.LevelData.CurrentLevelIndex - 1);
        if (!Host.Current.KeyboardFocus.IsInUse) return;
        Host.Current.KeyboardFocus.MoveTo(
            mainLayout.progressionMap.AvailableLevelChests is [var next, ..] ? next.takeButton : mainLayout.PlayButton);
    }

    /// <summary>
    /// Ends with an empty result if the popup fails to load or is closed without an action.
    /// </summary>
    private async Task<ILevelChestRewardResult> ShowAdsPopupAndWaitAsync(UserLevelChest chest)
    {
        var purchasing = await Get<IChestPurchasingFactory>().GetLevelChestPurchasing(chest);
        var popup = await ui.UiController.LoadLayoutAsync<TakeChestLayout, TakeChestLayoutData>(GetChestData(purchasing));
        while (popup is { IsClosed: false } && (await popup.WaitCloseOrActionAsync<System.Reactive.Unit>(popup)).HasAction)
        {
            // A refusal keeps the popup open and waits for the next action. Once buying is
            // allowed, GetRewards runs one time and the popup closes whatever the result.
            if (!(await purchasing.CanBuy()).IsAllowed) continue;
            var result = await GetRewards(chest);
            if (!popup.IsClosed) popup.Hide().Forget();
            return result;
        }

        return new EmptyLevelChestRewardResult();
    }

    private TakeChestLayoutData GetChestData(BasePurchasing purchasing)
    {
        var random = Host.Current.Random;
        var units = Db.Instance.Content.Units;
        // The packs are drawn with a random source, so the list is stored: coins and tokens below
        // must come from the same draw.
        var rewards = purchasing.ProductWrapper.Rewards.SelectMany(pack => pack.Rewards(random)).ToList();
        var coins = rewards.OfType<CoinReward>().Select(reward => reward.Amount).ToList();
        // Tokens of units unknown to the content are left out. The others are grouped by rarity,
        // each with a range from 0 to its largest amount: 5 and 12 tokens of one rarity give 0 to
        // 12.
        var tokens = rewards.OfType<TokenReward>().Where(reward => units.ContainsKey(reward.Id))
            .GroupBy(reward => units[reward.Id].RareType, reward => reward.Amount)
            .Select(amounts => new TakeChestLayoutData.PotentialTokenReward(amounts.Key, new(0, amounts.Max())));
        // The appended limits keep Min and Max from throwing on an empty list. Amounts of 50 and
        // 200 give 50 to 200; without coins the minimum is int.MaxValue and the maximum
        // int.MinValue.
        return new(ChestName, new(coins.Append(int.MaxValue).Min(), coins.Append(int.MinValue).Max()), [.. tokens]);
    }

    /// <summary>Grants the rewards and removes the chest, or neither.</summary>
    private async Task<ILevelChestRewardResult> GetRewards(UserLevelChest chest)
    {
        if (!CanGetRewards(chest)) return new EmptyLevelChestRewardResult();
        var row = config.LevelChestConfigs.FirstOrDefault(row => row.AfterLevel == chest.LevelIndex);
        // A config row for the level takes precedence, and the chest is bought only without one.
        // Null stands for a failed purchase and leaves the chest with the user.
        if ((row != null ? Grant(row) : await Buy(chest)) is not { } rewards) return new EmptyLevelChestRewardResult();
        Get<IUserService>().RemoveUserLevelChest(chest);
        // Additional rewards are left out only if a row exists and turns them off. A bought chest
        // has no row and so gets the expanded result.
        return row is { HasAdditionalRewards: false }
            ? new LevelChestRewardResult(rewards)
            : new ExpandedLevelChestRewardResult(rewards, GetAdditionalRewards(rewards));
    }

    private bool CanGetRewards(UserLevelChest chest)
    {
        if (Get<IUserService>().Me().AvailableLevelChests.LevelChests.Contains(chest)) return true;
        DevLog.LogException(new InvalidOperationException("User level chest doesn't contains in user"));
        return false;
    }

    /// <summary>
    /// Keeps just the rewards that were received successfully and can be shown on the client, so
    /// the list may be shorter than the row's.
    /// </summary>
    private IReadOnlyList<IClientReward> Grant(LevelChestConfig row) =>
    [
        .. Get<IRewardsService>().Receive(row.Rewards, LevelChestId, new AnalyticsTagParameter(LevelChestId, isIap: false))
            .OfType<RewardResultSuccess>().Select(result => result.Reward).OfType<IClientReward>(),
    ];

    private async Task<IReadOnlyList<IClientReward>?> Buy(UserLevelChest chest)
    {
        var purchase = await Get<IChestPurchasingFactory>().GetPurchasing(chest);
        return await purchase.Purchasing.Buy(LevelChestId) is { IsBought: true } bought ? bought.Rewards : null;
    }

    private AdditionalRewardsData? GetAdditionalRewards(IReadOnlyList<IClientReward> rewards) =>
        AdditionalRewardCalculator.GetAdditionalRewardsData(
            rewards, Db.Instance.Content.LootBoxes.Values.First(), Get<IUserService>().Me(), Get<IPurchasingFactory>(),
            LevelChestId);

    private Task HandleLevelProgressionRewardResult(ILevelChestRewardResult result) => result switch
    {
        LevelChestRewardResult => ShowRewardsLayout(result.Rewards, additional: null),
        ExpandedLevelChestRewardResult expanded => ShowRewardsLayout(expanded.Rewards, expanded.AdditionalRewards),
        _ => Task.CompletedTask,
    };

    /// <summary>
    /// Completes when the screen has closed, which is what holds back the menu update in
    /// OpenLevelChest.
    /// </summary>
    private async Task ShowRewardsLayout(IReadOnlyList<IClientReward> rewards, AdditionalRewardsData? additional)
    {
        Db.Instance.SyncUser();
        var screen = await ui.UiController.LoadLayoutAsync<RewardsLayout, RewardsData>(
            new RewardsData(LevelChestId, HEADER_LEVEL_CHEST, ui.UnitViewsStorage, rewards, IsSimpleView: false, additional));
        if (screen != null) await screen.CloseToTask();
    }
}
