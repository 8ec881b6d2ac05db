/*
 * Lists the quest and front line supplies screens in various stages of progress. OpenQuests and
 * StartSupplies set a user level and wait before using their service, and OpenSupplies builds on
 * StartSupplies to complete and claim quests before its layout opens. Quests are completed by
 * publishing DebugCompleteQuestData, not by playing.
 */
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Events.Supplies;

namespace Skirmish.Gallery.Screens.Entries;

internal static class QuestScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Quests/Fresh", game => OpenQuests(game)),
        new("Quests/Progress", game =>
        {
            var tab = OpenQuests(game).TabViews["daily_quests"];
            // The progress is made after the layout is open, so the rows have to update on a live
            // screen.
            game.Grant(new CoinReward(380));
            Complete(game, "win_battles", "capture_buildings", "defeat_squads");
            // Skips the first claimable quest, so one reward stays waiting beside the claimed
            // ones.
            foreach (var (row, _) in tab.Quests.Where(row => row.Quest.CanClaim).Skip(1)) row.ActionButton.Click();
            tab.QuestMainProgressView.ProgressViews[1].ClaimButton.Click();
        }) { Seconds = 2 },
        new("Quests/WeeklyChestContents", game =>
            OpenQuests(game, "weekly_quests")
                .TabViews["weekly_quests"].QuestMainProgressView.ProgressViews[0].ClaimButton.Click()),
        new("Quests/MenuButtons", game =>
        {
            StartSupplies(game);
            // Completed but not claimed, so the supplies have a reward waiting when the menu
            // opens.
            Complete(game, "a1");
            var config = game.Get<IConfigDataService>().Get<MainLayoutConfig>("main_screen");
            MenuScreens.OpenMenu(game, level: 23, data: MenuScreens.CreateData(game, config));
        }) { Seconds = 2 },
        new("Supplies/Welcome", game =>
            game.Open<FrontLineSuppliesWelcomeLayout, FrontLineSuppliesWelcomeLayoutData>(new(StartSupplies(game)))),
        new("Supplies/ChestContents", game => OpenSupplies(game, claimed: []).EpicChestView.CellButton.Click()),
        new("Supplies/Progress", game => OpenSupplies(game, ["a1", "b1", "c1", "row_1", "a2", "a3"], "c3")),
        new("Supplies/Task", game =>
        {
            var screen = OpenSupplies(game, claimed: []);
            game.Grant(new CoinReward(1800));
            screen.QuestCellViews[3].CellButton.Click();
        }),
        new("Supplies/Cleared", game =>
        {
            // Of the cells a1 to c3, only c3 is left unclaimed. The clicks below claim it through
            // its popup, which finishes the grid on screen.
            OpenSupplies(game, ["a1", "b1", "c1", "a2", "b2", "c2", "a3", "b3", "row_1", "row_2"], "c3")
                .QuestCellViews[^1].CellButton.Click();
            game.Wait(0.5);
            game.Ui.GetCreatedLayout<QuestInfoLayout>()!.ClaimButton.Click();
        }) { Seconds = 1.8 },
    ];

    private static QuestsLayout OpenQuests(PreparedGame game, string? tab = null)
    {
        game.SetLevel(13);
        // Gives the game time to react to the new level before the service is used.
        game.Wait(1.1);
        var service = game.Get<IServicesContainer>().Get<IQuestsService>();
        return game.Open<QuestsLayout, QuestsLayoutData>(new(service, game.Get<IDatetimeService>(), "gallery", tab));
    }

    private static IFrontLineSupplies StartSupplies(PreparedGame game)
    {
        game.SetLevel(23);
        game.Wait(1.1);
        // Single throws unless exactly one supplies event is active, so level 23 must yield just
        // one.
        return game.Get<IServicesContainer>().Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Single();
    }

    /// <summary>
    /// Ids in claimed are completed and their rewards taken; ids in completed stay ready to claim.
    /// </summary>
    private static FrontLineSuppliesLayout OpenSupplies(PreparedGame game, string[] claimed, params string[] completed)
    {
        var supplies = StartSupplies(game);
        // Claimed ids must be completed too, and before the loop that claims them. With a1 claimed
        // and c3 completed, both are completed here but only a1 is claimed below.
        Complete(game, [.. claimed, .. completed]);
        // Goes through the grid in row order, whatever the order of claimed, and passes over ids
        // the grid does not contain.
        foreach (var quest in supplies.QuestsGrid.ToRowArray().IntersectBy(claimed, quest => quest.Id))
            quest.ClaimRewards("gallery");
        return game.Open<FrontLineSuppliesLayout, FrontLineSuppliesLayoutData>(new(supplies, "gallery"));
    }

    private static void Complete(PreparedGame game, params string[] questIds)
    {
        foreach (var id in questIds) game.Host.Broker.Publish(new DebugCompleteQuestData(id));
    }
}
