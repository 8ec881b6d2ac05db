using Skirmish.Events.Race;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <summary>Keeps the race going by pointer: claims a won stage, restarts after a loss and starts the next stage.</summary>
public sealed class RacePlayer(GameSession game)
{
    public IRaceEvent? Race => game.Service<IRaceEventService>().RaceEvent;

    /// <summary>Starts and ends in the menu. Returns the number of claimed chests.</summary>
    public int ClaimAll()
    {
        if (game.Find<RaceEventMainButton>() is not { } button) return 0;
        if (Race?.CurrentStage is not { } stage || stage is { IsStarted: true, IsCompleted: false }) return 0;
        var isWon = stage.IsWonStage;
        game.Press(button.Button);
        if (isWon) ClaimChest();
        else if (stage.IsCompleted) Restart();
        StartStage();
        Press(() => game.Find<RaceEventLayout>()?.view.GetButton(ButtonRole.Back).Button);
        return isWon ? 1 : 0;
    }

    /// <summary>From the race screen to the welcome screen of the next stage.</summary>
    public void ClaimChest()
    {
        Press(() => game.Find<RaceEventLayout>()?.ChestButton);
        Press(() => game.Find<RaceEventLayout>()?.InfoPopupView.GetButton(ButtonRole.Continue).Button, whileWaiting: () =>
        {
            if (game.Find<RewardsLayout>() is { } rewards) game.Tap(rewards.lootBoxNameText);
        });
    }

    /// <summary>From the lose popup to the welcome screen of the first stage.</summary>
    public void Restart() => Press(() => game.Find<RaceEventLayout>()?.LosePopupView.GetButton(ButtonRole.Restart).Button);

    /// <summary>From the welcome screen to the race screen.</summary>
    public void StartStage() => Press(() => game.Find<RaceEventWelcomeLayout>()?.view.GetButton(ButtonRole.Continue).Button);

    private void Press(Func<Button?> find, Action? whileWaiting = null) =>
        game.PressWhenReachable(find, whileWaiting, isOver: () => Race == null);
}
