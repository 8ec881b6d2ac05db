using System.Reactive.Disposables;
using Skirmish.Arena;
using Skirmish.Arena.Cycles;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

public sealed record ArenaRewardInfoLayoutData(IArenaFacade ArenaFacade, IDatetimeService DatetimeService);

/// <summary>Places with the same rewards.</summary>
public readonly record struct ArenaPlaceRewardsData(IReadOnlyList<IClientReward> Rewards, int StartPlace, int EndPlace)
{
    public override string ToString() => EndPlace > StartPlace ? $"{StartPlace}-{EndPlace}" : $"{StartPlace}";
}

/// <summary>The rewards of each place at the end of the day and of the season.</summary>
public sealed class ArenaRewardInfoLayout : BaseLayout, IInitializableLayout<ArenaRewardInfoLayoutData>
{
    private static readonly InnerComponentRole[] tabs = [InnerComponentRole.RewardDailyTab, InnerComponentRole.RewardSeasonTab];

    public StatefulComponent view = null!;
    public RewardsViewData rewardsViewData = null!;
    public TimerView timerView = null!;

    private readonly CompositeDisposable subscriptions = [];
    private ArenaRewardInfoLayoutData data = null!;
    private ILocalizationManager texts = null!;
    private InnerComponentRole currentTab = InnerComponentRole.RewardDailyTab;

    public override bool IsIndividual => false;

    public void Initialize(ArenaRewardInfoLayoutData data, CommonUiData commonUiData)
    {
        (this.data, texts) = (data, commonUiData.LocalizationManager);
        view.SetText(TextRole.Header, texts.GetLocalizedString(ARENA_REWARD_INFO_HEADER));
        SetTabText(InnerComponentRole.RewardDailyTab, ARENA_REWARD_INFO_DAILY_TAB_HEADER);
        SetTabText(InnerComponentRole.RewardSeasonTab, ARENA_REWARD_INFO_SEASON_TAB_HEADER);
        SwitchTab(currentTab);
        subscriptions.Clear();
        data.ArenaFacade.CycleChanged().Subscribe(_ => SwitchTab(currentTab)).AddTo(subscriptions);

        void SetTabText(InnerComponentRole tab, string key) =>
            view.GetInnerComponent(tab).SetText(TextRole.Header, texts.GetLocalizedString(key));
    }

    public void SwitchTab(InnerComponentRole tabType)
    {
        currentTab = tabType;
        foreach (var tab in tabs)
            view.GetInnerComponent(tab).SetState(tab == tabType ? StateRole.Active : StateRole.Disabled);
        if (tabType == InnerComponentRole.RewardDailyTab)
            Show(data.ArenaFacade.DailyCycle, ARENA_REWARD_INFO_DAILY_TIMER_HEADER, ARENA_REWARD_INFO_DAILY_FOOTER);
        else Show(data.ArenaFacade.SeasonCycle, ARENA_REWARD_INFO_SEASON_TIMER_HEADER, ARENA_REWARD_INFO_SEASON_FOOTER);
    }

    /// <summary>Joins neighbouring places whose rewards are equal.</summary>
    /// <param name="placeRewards">The rewards of each place, from the first.</param>
    public static IReadOnlyList<ArenaPlaceRewardsData> GetPlacementsData(
        IReadOnlyList<IReadOnlyList<IClientReward>> placeRewards)
    {
        var places = new List<ArenaPlaceRewardsData>();
        foreach (var (index, rewards) in placeRewards.Index())
            if (places.Count > 0 && places[^1].Rewards.SequenceEqual(rewards, new RewardComparer()))
                places[^1] = places[^1] with { EndPlace = index + 1 };
            else places.Add(new(rewards, index + 1, index + 1));
        return places;
    }

    protected override void OnStarted()
    {
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);
        foreach (var tab in tabs)
            view.GetInnerComponent(tab).GetButton(ButtonRole.Rewards).OnClick.Subscribe(_ => SwitchTab(tab)).UntilDestroyed(this);
    }

    protected override void OnDisabled() => subscriptions.Clear();

    private void Show(IArenaCycleFacade cycle, string timerHeader, string footer)
    {
        if (!data.ArenaFacade.IsStarted) return;
        view.SetText(TextRole.TimerHeader, texts.GetLocalizedString(timerHeader));
        view.SetText(TextRole.Description, texts.GetLocalizedString(footer));
        timerView.Initialize(cycle.GetEndTime(), data.DatetimeService);
        var places = GetPlacementsData(cycle.PlaceRewards);
        view.GetContainer(ContainerRole.UpdatedScrollerContainer)
            .FillWithItems(places.Count, (row, index) => FillPlacementComponent(row, places[index], isPlayer: false));
        var rank = data.ArenaFacade.Leaderboard.GetMyRank();
        FillPlacementComponent(
            view.GetInnerComponent(InnerComponentRole.Player), new(cycle.GetRewards(rank), rank, rank), isPlayer: true);
    }

    private void FillPlacementComponent(StatefulComponent row, ArenaPlaceRewardsData place, bool isPlayer)
    {
        row.SetText(TextRole.PlaceText, place);
        row.SetText(TextRole.Description, texts.GetLocalizedString(ARENA_PLACE_REWARD_VIEW_NO_REWARDS));
        row.SetState(isPlayer && place.StartPlace > 3
            ? StateRole.ArenaPlayerPlace : ArenaMemberPlaceCell.RankToState(place.StartPlace));
        row.SetState(place.Rewards.Count > 0 ? StateRole.Active : StateRole.ArenaEmptyPlace);
        row.RenderRewards(place.Rewards, rewardsViewData);
    }
}
