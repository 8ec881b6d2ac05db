using Skirmish.AutoBattle;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <summary>Claims the auto-battle's patrol and level chests, by pointer. Watches no ads.</summary>
public sealed class PatrolPlayer(GameSession game, AutoBattlePlayer player)
{
    /// <summary>Starts and ends on the entry screen.</summary>
    public void ClaimPatrol()
    {
        player.StepUntil(() => game.Find<IdleIncomeLayout>() != null, () =>
        {
            // The first visit's tutorial can end with a lost battle if it starts again on a damaged save.
            if (!player.Press(ButtonRole.Claim) && game.Find<ResultAutoBattlerLayout>() != null) player.Press(ButtonRole.Back);
        });
        player.Press(ButtonRole.Claim);
        player.StepUntil(() => game.Find<IdleIncomeLayout>() == null, () => player.Press(ButtonRole.Close));
    }

    /// <summary>Starts and ends on the entry screen.</summary>
    public void ClaimChests()
    {
        var chest = game.Find<AutoBattlerPreviewLayout>()!.levelChestView.component.GetButton(ButtonRole.Action).Button;
        while (game.Get<IAutoBattlerService>().LevelChest.CanClaim("") && game.Errors.Count == 0)
        {
            game.Press(chest);
            new CampaignPlayer(game).DismissScreensUntil(() => game.IsReachable(chest));
        }
    }
}
