/*
 * Starts the game at a named level and checks that a restart and a loss repeat it, while a win
 * leads to the second tutorial level with coins and level index unchanged.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Publisher;
using Skirmish.Ui.Battle;

namespace Skirmish.Game.Tests.App;

public sealed class PracticeSessionTests : JourneyTest
{
    private CoreLayout? Hud => Host.Scenes.Find<CoreLayout>();

    [Fact]
    public void Restart_and_loss_repeat_the_level_and_a_win_leads_on_without_rewards()
    {
        Start(_ => GameSettings.Current = GameSettings.Current with { Level = "first_battle" });
        var before = (Me.Coins, Me.CurrentLevelIndex);

        string[] played =
        [
            GetLevelAfter(() => Hud!.restartButton.Click()),
            GetLevelAfter(() => Host.Broker.Publish(new DebugWinOrLoseData(false))),
            GetLevelAfter(() => Host.Broker.Publish(new DebugWinOrLoseData(true))),
        ];

        Assert.Equal(["first_battle", "first_battle", Db.Instance.Content.TutorialLevels[1].Name], played);
        Assert.Equal(before, (Me.Coins, Me.CurrentLevelIndex));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// A battle counts as replaced once a different CoreLayout instance is found, hence the
    /// remembered one. The level name is the last line of the version text.
    /// </summary>
    private string GetLevelAfter(Action endBattle)
    {
        Host.Step(30);
        var previous = Hud;
        endBattle();
        RunUntil(() => Hud != null && Hud != previous);
        return Hud!.versionText.Text.Split('\n')[^1];
    }
}
