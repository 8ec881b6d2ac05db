using Skirmish.App.Battle;
using Skirmish.App.Levels;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Pools;
using Skirmish.LiveOps.Conditions;

namespace Skirmish.Game.Tests.App;

public sealed class CampaignLevelsTests : JourneyTest
{
    [Fact]
    public void Tutorial_levels_come_first_and_the_main_levels_repeat()
    {
        Start();
        var (tutorial, main) = (Db.Instance.Content.TutorialLevels, Db.Instance.Content.Levels);
        (int Index, bool IsTutorial, Level Level, int Number)[] cases =
        [
            (0, true, tutorial[0], 1),
            (0, false, main[0], tutorial.Count + 1),
            (2, false, main[2], tutorial.Count + 3),
            (main.Count + 1, false, main[1], tutorial.Count + main.Count + 2),
        ];
        var info = Get<ILevelInfo>();
        foreach (var (index, isTutorial, level, number) in cases)
        {
            var previous = info.LevelData;
            Host.Run(() => UserService.SetLevelIndex(index, isTutorial));
            Db.Instance.SyncUser();
            info.Refresh(LevelCompletionType.Win);

            var current = info.LevelData;
            Assert.Equal((level, number, isTutorial), (current.CurrentLevel, current.CurrentLevelIndex, current.IsTutorial));
            Assert.Equal(new PreviousLevelInfo(previous, LevelCompletionType.Win), info.PreviousLevelInfo);
            Assert.Equal(level.HasBoss, Get<IConditionsService>().Check(new IsBossLevelCondition()));
        }
    }

    [Fact]
    public void Account_bonus_is_rounded_up_and_the_multiplier_pays_only_the_difference()
    {
        Start();
        Db.Instance.Content.AccountLevelSettings = new() { LevelUpgradeInfo = [new(100, 0, GoldBonus: 10), new(100, 0, 50)] };

        var rewards = LevelRewards.CalculateBaseRewards(new Level("level") { CoinReward = 75, DiamondReward = 4 }, 5);
        var (tripled, none) = (rewards.CalculateMultipliedRewards(3), rewards.CalculateMultipliedRewards(0));

        Assert.Equal((125, 13, 4), (rewards.Coins.Amount, rewards.Coins.BonusAmount, rewards.Diamonds.Amount));
        Assert.Equal((276, 8), (tripled.Coins.Amount, tripled.Diamonds.Amount));
        Assert.Equal((0, 0), (none.Coins.Amount, none.Diamonds.Amount));
    }

    [Fact]
    public void After_a_failed_load_every_level_loads_into_the_same_scene_and_reports_its_boss()
    {
        Start();
        var manager = new LevelsManager(new SingleSceneHandler("Core"), Get<IObjectPoolsService>());
        var scene = Host.Scenes.FindScene("Core");
        Assert.Throws<AssetException>(() => Host.Run(() => manager.LoadLevelAsync("missing")));

        foreach (var level in Db.Instance.Content.Levels)
        {
            var info = new CustomLevelInformation(new LevelInfoData(level, 1, isTutorial: false));
            Host.Run(() => manager.LoadLevelAsync(level.Name));
            manager.UpdateLevelInfo(info);
            Assert.Equal(level.HasBoss, info.LevelData.HasBoss);
        }
        Assert.Same(scene, Host.Scenes.Active);
        Assert.Empty(Errors);
    }
}
