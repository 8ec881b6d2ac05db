using Skirmish.Events.Passes;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <summary>Claims the rewards of the running battle pass, by pointer. It buys nothing.</summary>
public sealed class BattlePassPlayer(GameSession game)
{
    private const int MaxScrollNotches = 80;

    /// <summary>Goes from the menu to the pass and back, if its button has a badge. Returns the number of claims.</summary>
    public int ClaimAll()
    {
        if (game.Find<BattlePassMainButton>() is not { notificationGo.IsActive: true } button) return 0;
        var pass = game.Service<IBattlePassService>().GetBattlePass(button.Activity.Id)!;
        var claims = 0;
        using var levelClaims = pass.Subscribe<BattlePassRewardClaimed>(_ => claims++);
        using var renewableClaims = pass.Subscribe<BattlePassRenewableRewardClaimed>(claim => claims += claim.ClaimedAmount);

        var screen = Open();
        // The rewards can complete a quest, whose point unlocks the next level.
        for (var before = -1; claims > before && game.IsReachable(screen.ClaimAllButton);)
        {
            before = claims;
            game.Press(screen.ClaimAllButton);
            ReturnTo(screen);
        }
        if (pass.CanClaimRenewableReward(out _)) game.Press(ScrollToRenewableChest(screen));
        if (pass.HasUnclaimedRewards()) throw new DeadEndException($"A reward of {pass.Id} cannot be claimed.");
        game.Close(screen);
        return claims;
    }

    /// <summary>Opens the pass from the menu, through the welcome screen if the pass is new.</summary>
    public BattlePassLayout Open()
    {
        game.Press(game.Find<BattlePassMainButton>()!.Button);
        if (game.Find<BattlePassFirstLaunchLayout>() is { } welcome)
            game.Press(welcome.view.GetButton(ButtonRole.Challenge).Button);
        return game.Find<BattlePassLayout>() ?? throw new DeadEndException("The battle pass does not open.");
    }

    /// <summary>Closes the rewards and popups above the pass.</summary>
    public void ReturnTo(BattlePassLayout screen) =>
        new CampaignPlayer(game).DismissScreensUntil(() => game.IsReachable(screen.view.GetButton(ButtonRole.Close).Button));

    /// <summary>Escape would only open and close the offer's confirmation. Returns false if the offer is not in front.</summary>
    public bool TryDeclineLastChance()
    {
        if (game.Get<UiController>().GetTopLayout() is not LastChanceBattlePassLayout offer) return false;
        game.Close(offer);
        if (game.Find<ConfirmationLayout>() is { } question) game.Press(question.view.GetButton(ButtonRole.Cancel).Button);
        return true;
    }

    // The list creates the row only once it is inside the viewport.
    private Button ScrollToRenewableChest(BattlePassLayout screen)
    {
        game.Host.Pointers.Move(0, GameSession.CenterOf(screen.battlePassUpdatedScrollerContainerView.updatedScroller));
        for (var i = 0; i < MaxScrollNotches; i++)
        {
            if (game.Find<BattlePassRenewableLevelRow>() is { } row && game.IsReachable(row.ClaimButton)) return row.ClaimButton;
            game.Host.Pointers.Scroll(-1);
            game.Wait(0.3);
        }
        throw new DeadEndException("The renewable row of the battle pass cannot be reached.");
    }
}
