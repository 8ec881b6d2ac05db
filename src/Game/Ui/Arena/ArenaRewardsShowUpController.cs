using Skirmish.Arena;
using Skirmish.Arena.Cycles;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>
/// Grants and shows the place rewards of ended days and seasons: at once while the arena's screen is open, else at the next
/// visit of the menu or the arena.
/// </summary>
public sealed class ArenaRewardsShowUpController
{
    private readonly Queue<Reward> rewards = new();
    private readonly IArenaFacade arenaFacade;
    private readonly UiController uiController;
    private bool isShowing;

    public ArenaRewardsShowUpController(IArenaFacade arenaFacade, UiController uiController)
    {
        this.arenaFacade = arenaFacade;
        this.uiController = uiController;
        arenaFacade.DailyCycle.Subscribe((ArenaCycleFacadeStartedEventData _) => AddDailyRewards());
        arenaFacade.SeasonCycle.Subscribe((ArenaCycleFacadeStartedEventData _) => AddSeasonRewards());
    }

    /// <summary>Completes when the player has closed the last popup, or at once if the rewards are already being shown.</summary>
    public async Task ShowRewards()
    {
        if (isShowing) return;
        isShowing = true;
        try
        {
            if (rewards.Count == 0)
            {
                AddDailyRewards();
                AddSeasonRewards();
            }
            while (rewards.TryDequeue(out var reward))
                if (reward.Cycle.HasUnclaimedRewards()) await ShowRewards(reward);
        }
        finally { isShowing = false; }
    }

    private void AddDailyRewards() => AddRewards(arenaFacade.DailyCycle, ARENA_REWARD_DESCRIPTION_DAILY);

    private void AddSeasonRewards() => AddRewards(arenaFacade.SeasonCycle, ARENA_REWARD_DESCRIPTION_SEASON);

    private void AddRewards(IArenaCycleFacade cycle, string description)
    {
        rewards.Enqueue(new Reward(cycle, description));
        TryStartShowing();
    }

    private void TryStartShowing()
    {
        if (!isShowing && uiController.GetCreatedLayout<ArenaLayout>() is { IsShowed: true }) ShowRewards().Forget();
        else if (uiController.GetCreatedLayout<MainLayout>() is { IsShowed: true } menu) menu.SetActiveArenaNotification(true);
    }

    private async Task ShowRewards(Reward reward)
    {
        try
        {
            await uiController.CloseAllPopups(typeof(ArenaRewardInfoLayout), typeof(ConfirmationLayout), typeof(ArenaLayout));
            var granted = reward.Cycle.TakeRewards();
            if (granted.Count == 0) return;
            var popup = await uiController.LoadLayoutAsync<ArenaRewardPopupLayout, ArenaRewardPopupViewData>(
                new(granted, reward.Cycle.PreviousRank, reward.Description));
            if (popup != null) await popup.CloseToTask();
        }
        // A popup that cannot open must not stop the next reward or the caller.
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Host.Current.Log.Exception(error, "The arena's rewards cannot be shown");
        }
    }

    /// <param name="Description">The key of the popup's text.</param>
    private sealed record Reward(IArenaCycleFacade Cycle, string Description);
}
