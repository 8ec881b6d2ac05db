/*
 * Shows which rewards the arena's places bring, in a daily and a season tab. Initialize builds one
 * state per tab from the matching cycle, enters the current tab and then listens for cycle
 * changes. SwitchTab is the single way to change tabs, used by Initialize, the tab buttons and the
 * cycle subscription alike; it exits the states and enters the chosen one. GetPlacementsData is a
 * static helper that turns a reward list per place into ranges of places.
 */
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
    /// <summary>
    /// Places 4 to 10 give 4-10, and a range from 3 to 3 gives just 3.
    /// </summary>
    public override string ToString() => EndPlace > StartPlace ? $"{StartPlace}-{EndPlace}" : $"{StartPlace}";
}

/// <summary>The rewards of each place at the end of the day and of the season.</summary>
public sealed class ArenaRewardInfoLayout : BaseLayout, IInitializableLayout<ArenaRewardInfoLayoutData>
{
    public StatefulComponent view = null!;
    public RewardsViewData rewardsViewData = null!;
    public TimerView timerView = null!;

    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// Filled by InitStates. SwitchTab throws for a tab that has no entry here.
    /// </summary>
    private readonly Dictionary<InnerComponentRole, RewardInfoLayoutState> states = [];
    /// <summary>
    /// Not reset by Initialize, so a layout that is initialized again opens on the tab that was
    /// chosen last.
    /// </summary>
    private InnerComponentRole currentTab = InnerComponentRole.RewardDailyTab;

    public override bool IsIndividual => false;

    public void Initialize(ArenaRewardInfoLayoutData data, CommonUiData commonUiData)
    {
        var texts = commonUiData.LocalizationManager;
        view.SetText(TextRole.Header, texts.GetLocalizedString(ARENA_REWARD_INFO_HEADER));
        InitStates(data, texts);
        // Has to follow InitStates, because it looks the tab up among the states.
        SwitchTab(currentTab);
        subscriptions.Clear();
        // Enters the open tab again when a cycle changes, so that it does not go on showing the
        // ended one.
        data.ArenaFacade.CycleChanged().Subscribe(_ => SwitchTab(currentTab)).AddTo(subscriptions);
    }

    public void SwitchTab(InnerComponentRole tabType)
    {
        // The lookup comes before the first change, so an unknown tab throws and leaves the open
        // one as it was.
        if (!states.TryGetValue(tabType, out var tab))
            throw new ArgumentException($"Not found tab type {tabType} is season reward info layout");
        currentTab = tabType;
        // Exit also runs on states that were not entered, and on the chosen tab if it is already
        // open, so it has to cope with both. This is what lets SwitchTab(currentTab) work as a
        // refresh.
        foreach (var state in states.Values) state.Exit();
        tab.Enter();
    }

    /// <summary>Joins neighbouring places whose rewards are equal.</summary>
    /// <param name="placeRewards">The rewards of each place, from the first.</param>
    public static IReadOnlyList<ArenaPlaceRewardsData> GetPlacementsData(
        IReadOnlyList<IReadOnlyList<IClientReward>> placeRewards)
    {
        // Compares each place with the last range only. With rewards A, B, B, B, A the result is
        // 1, 2-4 and 5: the two A places stay apart because they are not neighbours. SequenceEqual
        // also compares the order, so the same rewards listed differently do not join. An empty
        // input gives an empty list.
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
        foreach (var tab in new[] { InnerComponentRole.RewardDailyTab, InnerComponentRole.RewardSeasonTab })
            view.GetInnerComponent(tab).GetButton(ButtonRole.Rewards).OnClick.Subscribe(_ => SwitchTab(tab)).UntilDestroyed(this);
    }

    /// <summary>
    /// Stops listening while the layout is disabled. Clear keeps the container usable for the next
    /// Initialize, which subscribes again.
    /// </summary>
    protected override void OnDisabled() => subscriptions.Clear();

    private void InitStates(ArenaRewardInfoLayoutData data, ILocalizationManager texts)
    {
        AddState(InnerComponentRole.RewardDailyTab, data.ArenaFacade.DailyCycle, ARENA_REWARD_INFO_DAILY_TAB_HEADER,
            ARENA_REWARD_INFO_DAILY_TIMER_HEADER, ARENA_REWARD_INFO_DAILY_FOOTER);
        AddState(InnerComponentRole.RewardSeasonTab, data.ArenaFacade.SeasonCycle, ARENA_REWARD_INFO_SEASON_TAB_HEADER,
            ARENA_REWARD_INFO_SEASON_TIMER_HEADER, ARENA_REWARD_INFO_SEASON_FOOTER);

        void AddState(InnerComponentRole tab, IArenaCycleFacade cycle, string tabHeader, string timerHeader, string footer)
        {
            view.GetInnerComponent(tab).SetText(TextRole.Header, texts.GetLocalizedString(tabHeader));
            // The indexer replaces the state of an earlier Initialize, where Add would throw on
            // the existing key.
            states[tab] = new(this, data, texts, cycle)
            {
                TabView = view.GetInnerComponent(tab),
                TimerHeaderLocalizationKey = timerHeader,
                FooterLocalizationKey = footer,
            };
        }
    }
}
