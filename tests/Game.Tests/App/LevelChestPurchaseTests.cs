/*
 * Opens a level chest through LevelChestController and checks that removing the chest and paying
 * its rewards belong together, with and without an ad. StartWithChest writes the chest settings,
 * starts the game, gives the user the chest and loads the main menu that the controller works on.
 * The tests then open the chest without awaiting it and step the host until the rewards or the ad
 * appear.
 */
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Publisher.Ads;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Game.Tests.App;

/// <summary>Level chests without fixed rewards, which are drawn from the first loot box.</summary>
public sealed class LevelChestPurchaseTests : JourneyTest
{
    private static readonly UserLevelChest chest = new(5);

    private bool HasChest => Me.AvailableLevelChests.LevelChests.Contains(chest);

    [Fact]
    public void Chest_is_removed_in_the_frame_that_grants_its_rewards()
    {
        using var controller = StartWithChest("{}");
        var coins = Me.Coins;

        controller.OpenLevelChest(chest).Forget();
        // On each of the 30 frames the chest must be there exactly as long as the coins are
        // unchanged. A frame with only one of the two changed fails, whichever comes first.
        for (var frame = 0; frame < 30; frame++, Host.Step()) Assert.Equal(HasChest, Me.Coins == coins);

        Assert.False(HasChest);
        Assert.NotNull(Host.Scenes.Find<RewardsLayout>());
    }

    [Fact]
    public void Chest_with_a_reward_that_cannot_be_granted_pays_the_others_once()
    {
        // The reward in the middle cannot be granted. The total of 5 + 2 = 7 diamonds shows that
        // the ones before and after it are both paid, and only once.
        using var controller = StartWithChest("""
            { levelChestConfigs: [{ afterLevel: 5, rewards: [
              { key: 'diamond', amount: 5 }, { key: 'token', id: 'RemovedUnit', amount: 1 }, { key: 'diamond', amount: 2 }] }] }
            """);
        controller.OpenLevelChest(chest).Forget();
        WaitFor<RewardsLayout>();
        Assert.Equal((false, 7), (HasChest, Me.Diamonds));
    }

    [Fact]
    public void Skipped_ad_keeps_the_chest_and_a_watched_one_opens_it()
    {
        using var controller = StartWithChest("{hasAd: true}");
        var coins = Me.Coins;

        OpenWithAd(controller).skipButton.Click();
        Host.Step(60);
        Assert.Equal((true, coins), (HasChest, Me.Coins));
        Assert.Null(Host.Scenes.Find<RewardsLayout>());

        var ad = OpenWithAd(controller);
        // The ad runs for 600 frames before it is closed, so it counts as watched.
        Host.Step(600);
        ad.closeButton.Click();
        WaitFor<RewardsLayout>();
        Assert.False(HasChest);
        Assert.True(Me.Coins > coins);
        Assert.Empty(Errors);
    }

    private LevelChestController StartWithChest(string settings)
    {
        // The settings have to be written before the start, because changed content takes effect
        // only then. The chest needs the running user service and is added afterwards, before the
        // menu is built.
        SetSection("level_chest_settings", settings);
        Start();
        UserService.AddUserLevelChest(chest);
        Db.Instance.SyncUser();
        var ui = Get<UiController>();
        var menu = Host.Run(() => ui.LoadLayoutAsync<MainLayout, MainLayoutData>(MenuScreens.CreateData(
            Get<IServicesContainer>(), Get<ArenaRewardsShowUpController>(), Get<MetaTutorialController>())))!;
        Host.Step(60);
        return new LevelChestController(menu, ui.CommonUiData);
    }

    private AdCard OpenWithAd(LevelChestController controller)
    {
        controller.OpenLevelChest(chest).Forget();
        WaitFor<TakeChestLayout>().takeButton.Click();
        return WaitFor<AdCard>();
    }

    private T WaitFor<T>() where T : class
    {
        RunUntil(() => Host.Scenes.Find<T>() != null);
        // The layout gets 30 more frames after it is first found, before a test clicks in it.
        Host.Step(30);
        return Host.Scenes.Find<T>()!;
    }
}
