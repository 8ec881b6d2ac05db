/*
 * Fills the reward screen for one of its tabs. Enter marks the tab as active and, once the arena
 * has started, writes the texts, the timer, a row per group of places and the player's own row.
 * Both kinds of row go through FillPlacementComponent, so they share their texts and states. The
 * content lands in the view of the screen, not in the tab, so the next Enter overwrites it.
 */
using Skirmish.Arena.Cycles;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>A tab of the reward screen: what each place of a cycle pays, and what the player's place would pay now.</summary>
internal sealed class RewardInfoLayoutState(
    ArenaRewardInfoLayout screen, ArenaRewardInfoLayoutData data, ILocalizationManager texts, IArenaCycleFacade cycle)
{
    public required StatefulComponent TabView { get; init; }
    public required string TimerHeaderLocalizationKey { get; init; }
    public required string FooterLocalizationKey { get; init; }

    public void Enter()
    {
        TabView.SetState(StateRole.Active);
        // The tab is already marked by now, but a cycle that has not started is not asked for its
        // end time, rank or rewards.
        if (!data.ArenaFacade.IsStarted) return;
        screen.view.SetText(TextRole.TimerHeader, texts.GetLocalizedString(TimerHeaderLocalizationKey));
        screen.view.SetText(TextRole.Description, texts.GetLocalizedString(FooterLocalizationKey));
        screen.timerView.Initialize(cycle.GetEndTime(), data.DatetimeService);
        SetRewards();
        SetPlayerRewards();
    }

    /// <summary>
    /// Only the tab's mark changes; texts and rows stay as they are.
    /// </summary>
    public void Exit() => TabView.SetState(StateRole.Disabled);

    private void SetRewards()
    {
        var places = ArenaRewardInfoLayout.GetPlacementsData(cycle.PlaceRewards);
        screen.view.GetContainer(ContainerRole.UpdatedScrollerContainer)
            .FillWithItems(places.Count, (row, index) => FillPlacementComponent(row, places[index], isPlayer: false));
    }

    private void SetPlayerRewards()
    {
        var rank = data.ArenaFacade.Leaderboard.GetMyRank();
        // The player's row is a range of one place: rank 7 starts and ends at 7.
        FillPlacementComponent(
            screen.view.GetInnerComponent(InnerComponentRole.Player), new(cycle.GetRewards(rank), rank, rank), isPlayer: true);
    }

    private void FillPlacementComponent(StatefulComponent row, ArenaPlaceRewardsData place, bool isPlayer)
    {
        row.SetText(TextRole.PlaceText, place);
        row.SetText(TextRole.Description, texts.GetLocalizedString(ARENA_PLACE_REWARD_VIEW_NO_REWARDS));
        // A player at place 4 or below gets ArenaPlayerPlace, while a player at place 2 looks like
        // the list row of place 2. List rows use RankToState whatever their place.
        row.SetState(isPlayer && place.StartPlace > 3
            ? StateRole.ArenaPlayerPlace : ArenaMemberPlaceCell.RankToState(place.StartPlace));
        row.SetState(place.Rewards.Count > 0 ? StateRole.Active : StateRole.ArenaEmptyPlace);
        row.RenderRewards(place.Rewards, screen.rewardsViewData);
    }
}
