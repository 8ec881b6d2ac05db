using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Playtest.Players;

/// <summary>Claims what the race, the quests, the supplies and the battle pass offer for free.</summary>
internal sealed class EventsPlayer(GameSession game, CampaignPlayer player)
{
    /// <summary>Starts on any screen and ends in the menu. Returns the number of claims.</summary>
    public int ClaimAll(Action? beforeRace = null)
    {
        var claims = Claim(() =>
        {
            beforeRace?.Invoke();
            return new RacePlayer(game).ClaimAll();
        });
        claims += Claim(new QuestsPlayer(game).ClaimAll);
        claims += Claim(new SuppliesPlayer(game).ClaimAll);
        claims += Claim(new BattlePassPlayer(game).ClaimAll);
        player.ReturnToMenu();
        return claims;
    }

    private int Claim(Func<int> claimAll)
    {
        // The side buttons slide in after the popups have closed.
        player.ReturnToMenu();
        game.Wait(1.5);
        player.ReturnToMenu();
        // After the level was lost, the first tutorial accepts only the start of a battle.
        return game.Errors.Count == 0 && game.Find<TutorialGraphicRaycaster>() == null ? claimAll() : 0;
    }
}
