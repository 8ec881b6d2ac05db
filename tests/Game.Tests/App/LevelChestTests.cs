/*
 * Plays a seeded campaign until level 3 is won, opens the chest on the progression map and checks
 * that its unit is selected and the chest gone from both the save and the map.
 */
using Skirmish.Data;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Rewards;

namespace Skirmish.Game.Tests.App;

public sealed class LevelChestTests
{
    [Fact]
    public void First_chest_gives_the_helicopter_once()
    {
        using var game = new GameSession(Program.Options with { Seed = 1 });
        var player = new CampaignPlayer(game);
        while (Db.Instance.User.Value.CurrentLevelIndex <= 3) player.PlayNextBattle();
        game.Wait(8);
        game.Tap(game.Find<WinLayout>()!.noThanksButton);
        game.Wait(3);
        var map = game.Find<MainLayout>()!.progressionMap;

        var chest = Assert.Single(map.AvailableLevelChests);
        game.Tap(chest);
        // The second tap follows at once, before the rewards can cover the chest, and must not
        // open a second rewards screen.
        game.Tap(chest);
        game.Wait(1);
        Assert.Single(game.Host.Scenes.FindAll<RewardsLayout>());
        player.ReturnToMenu();

        Assert.Contains("Helicopter", Db.Instance.User.Value.SelectedUserUnits);
        Assert.Empty(Db.Instance.User.Value.AvailableLevelChests.LevelChests);
        Assert.Empty(game.Find<MainLayout>()!.progressionMap.AvailableLevelChests);
        Assert.Empty(game.Errors);
    }
}
