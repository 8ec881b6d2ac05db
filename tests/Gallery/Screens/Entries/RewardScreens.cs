/*
 * Lists the reward screens, from opening a chest to new units and account levels. Most chest
 * entries go through Open, which builds a fixed set of rewards, works out the extra ones and
 * returns the waiting layout for the entry to click on. The skip button leads to the drop and the
 * open-immediately button to the result. Other entries pass their own data to a layout or publish
 * a message.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Gallery.Screens.Entries;

internal static class RewardScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Rewards/Chest", game => Open(game, "level_chest")),
        new("Rewards/Drop", game => Open(game, "rare_chest").skipButton.Click()) { Seconds = 0.8 },
        new("Rewards/DropOfNewUnit", game =>
        {
            // Hovercraft is among the rewards Open builds, so its ownership has to be settled
            // before that call.
            GarageScreens.Own(game, "Hovercraft");
            Open(game, "epic_chest").skipButton.Click();
        }) { Seconds = 0.8 },
        new("Rewards/Result", game => Open(game, "epic_chest").openImmediatelyButton.Click()) { Seconds = 2 },
        new("Rewards/ShortResult", game => Open(game, "level_chest", hasExtra: false).openImmediatelyButton.Click())
        {
            Seconds = 2,
        },
        new("Rewards/ResultWithNewUnit", game =>
        {
            GarageScreens.Own(game, "Hovercraft");
            Open(game, "level_chest", hasExtra: false, newUnitTokens: 1).openImmediatelyButton.Click();
            // Gives the new unit layout time to appear over the result; hiding it then uncovers
            // the result again.
            game.Wait(2);
            game.Host.Scenes.Find<NewUnitLayout>()!.Hide().Forget();
        }) { Seconds = 2 },
        new("Rewards/WithoutChest", game => Open(game, "")),
        new("Rewards/Summon", game => game.Open<RewardsLayout, RewardsData>(new SparksRewardData(
            game.Get<UnitViewsStorage>(), [new TokenReward(3, "Titan")], isSimpleView: false, additionalRewardsData: null))),
        new("Rewards/NewUnit", game => game.Open<NewUnitLayout, NewUnitLayout.Data>(new("Hovercraft", 1, null))),
        new("Rewards/NewUnitWithAbility", game => game.Open<NewUnitLayout, NewUnitLayout.Data>(new("Anvil", 1, null))),
        new("Rewards/NewUnitWithAbilities", game => game.Open<NewUnitLayout, NewUnitLayout.Data>(new("Titan", 1, null))),
        new("Rewards/ChestOverlay", game => game.Host.Broker.Publish(new ChestRewardData(default, [new CoinReward(1500)])))
        {
            Seconds = 2.5,
        },
        new("Rewards/TakeChest", game => game.Open<TakeChestLayout, TakeChestLayoutData>(
            new("LEVEL CHEST", new(50, 250), [new(RareType.Common, new(0, 12)), new(RareType.Uncommon, new(0, 4))]))),
        new("Rewards/AccountLevel", game => game.Open<AccountLevelLayout, ShowAccountLevelPopUpData>(
            new(Db.Instance.User.Value.AccountLevelData, HasAnimation: true))) { Seconds = 2 },
    ];

    /// <summary>Opens the screen with four rewards and four extra rewards, and waits until the chest has landed.</summary>
    public static RewardsLayout Open(PreparedGame game, string chestId, bool hasExtra = true, int newUnitTokens = 8)
    {
        // Only the Hovercraft amount varies: 8 by default, 1 in the ResultWithNewUnit entry.
        IClientReward[] rewards =
        [
            new TokenReward(16, "Tank"), new CoinReward(2400), new TokenReward(newUnitTokens, "Hovercraft"), new DiamondReward(30),
        ];
        // The with expression makes a copy, so the loot box in the shared content keeps its own
        // StartFromIndex.
        var box = Db.Instance.Content.LootBoxes.Values.First() with { StartFromIndex = 0 };
        // Calculated from the same rewards the screen shows, even when the result is left out
        // below.
        var extra = AdditionalRewardCalculator.GetAdditionalRewardsData(
            rewards, box, Db.Instance.User.Value, game.Get<IPurchasingFactory>(), "gallery");
        // Extras are passed only with both a chest id and hasExtra. So epic_chest gets them by
        // default, level_chest with hasExtra false gets null, and a call without a chest id gets
        // null whatever hasExtra says.
        var screen = game.Open<RewardsLayout, RewardsData>(
            new(chestId, "", game.Get<UnitViewsStorage>(), rewards, false, chestId != "" && hasExtra ? extra : null));
        game.Wait(0.5);
        return screen;
    }
}
