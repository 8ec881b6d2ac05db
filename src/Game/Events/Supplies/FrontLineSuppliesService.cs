/*
 * Runs the configured supplies events in step with their activities. An activation leads to Open,
 * which creates the event on first use, resets it for a new run and lists it as active; a
 * deactivation leads to Close, which delists it and reports a timeout if rewards were left. The
 * activity's enabled parameter links the two: it is set at the end of Open and cleared in Close,
 * so Open can tell a new run from one that was interrupted. Completions and claims of all events
 * are merged into two streams tagged with the event id.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Events.Progress;
using Skirmish.Events.Quests;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Supplies;

/// <summary>
/// The type of the observer selects the stream. Both streams cover all events, which is why their
/// items carry the event id, and neither replays items to a late subscriber.
/// </summary>
public interface IFrontLineSuppliesService
    : IObservable<CompleteFrontLineSuppliesQuest>, IObservable<ClaimFrontLineSuppliesQuest>, IDisposable
{
    /// <summary>By event id. Callers must not modify the dictionary.</summary>
    ReactiveDictionary<string, IFrontLineSupplies> ActiveFrontLineSuppliesDictionary { get; }
}

/// <summary>Opens and closes each configured event with its activity.</summary>
public sealed class FrontLineSuppliesService : IFrontLineSuppliesService
{
    private readonly Dictionary<IActivity, FrontLineSuppliesConfig> configsByActivity;
    /// <summary>
    /// Events by config id, kept after they close, so a later activation reuses the same object and
    /// its subscriptions instead of building a second one. Being listed here does not mean that an
    /// event is active.
    /// </summary>
    private readonly Dictionary<string, IFrontLineSupplies> createdEvents = [];
    private readonly Subject<CompleteFrontLineSuppliesQuest> questCompleted = new();
    private readonly Subject<ClaimFrontLineSuppliesQuest> questClaimed = new();
    private readonly CompositeDisposable disposables = [];
    private readonly IActivitiesService activitiesService;
    private readonly ProgressFactory progressFactory;
    private readonly IRepositoryService chunkScope;
    private readonly IRewardsService rewardsService;
    private readonly IFrontLineSuppliesAnalyticsWrapper analytics;

    public FrontLineSuppliesService(
        IActivitiesService activitiesService, ProgressFactory progressFactory, FrontLineSuppliesConfigs configs,
        IRepositoryService chunkScope, IRewardsService rewardsService, IFrontLineSuppliesAnalyticsWrapper analytics)
    {
        this.activitiesService = activitiesService;
        this.progressFactory = progressFactory;
        this.chunkScope = chunkScope;
        this.rewardsService = rewardsService;
        this.analytics = analytics;
        // Records without an activity are skipped, because nothing could open them. Two records
        // with equal activities would make ToDictionary throw.
        configsByActivity = configs.FrontLineSuppliesConfigsArray.Where(config => config?.Activity != null)
            .ToDictionary(config => config.Activity!);

        // The handlers are attached before Initialize, so an activation raised during that call
        // still reaches Open. The fields above must be set by then for the same reason.
        activitiesService.ActivityActivated += Open;
        activitiesService.ActivityDeactivated += Close;
        activitiesService.Initialize(configsByActivity.Keys);
    }

    public ReactiveDictionary<string, IFrontLineSupplies> ActiveFrontLineSuppliesDictionary { get; } = new();

    public IDisposable Subscribe(IObserver<CompleteFrontLineSuppliesQuest> observer) => questCompleted.Subscribe(observer);
    public IDisposable Subscribe(IObserver<ClaimFrontLineSuppliesQuest> observer) => questClaimed.Subscribe(observer);

    public void Dispose()
    {
        activitiesService.ActivityActivated -= Open;
        activitiesService.ActivityDeactivated -= Close;
        disposables.Dispose();
    }

    private void Open(IActivity activity)
    {
        if (!configsByActivity.TryGetValue(activity, out var config)) return;
        // The flag is still true here if the previous session ended in the middle of a run. Such a
        // restart is not reported as a newly available event.
        if (!activity.IsRunInProgress()) analytics.TrackAvailable(config.Id);

        if (!createdEvents.TryGetValue(config.Id, out var supplies))
            createdEvents[config.Id] = supplies = Create(config, activity);
        // Must come before the enabled parameter is set below, because the reset is skipped while
        // a run is in progress. In the opposite order, a new run would keep the old progress.
        supplies.TryResetData();
        // Add throws on an existing key, so a repeated activation must not reach it.
        if (!ActiveFrontLineSuppliesDictionary.ContainsKey(config.Id)) ActiveFrontLineSuppliesDictionary.Add(config.Id, supplies);
        activity.SetParameter(new IsEnabledParameter(true));
    }

    private void Close(IActivity activity)
    {
        if (!configsByActivity.TryGetValue(activity, out var config)) return;
        // Cleared even if the event is not listed as active, so that the next Open counts as a new
        // run.
        activity.SetParameter(new IsEnabledParameter(false));
        if (!ActiveFrontLineSuppliesDictionary.TryGetValue(config.Id, out var supplies)) return;

        ActiveFrontLineSuppliesDictionary.Remove(config.Id);
        // Completion requires each quest in the grid, chests included, to be completed and
        // claimed. A single unclaimed chest therefore still counts as a timeout.
        if (!supplies.IsEventCompleted())
            analytics.TrackResult(config.Id, FrontLineSuppliesCompletion.Timeout, supplies.QuestsGrid);
    }

    private FrontLineSupplies Create(FrontLineSuppliesConfig config, IActivity activity)
    {
        // Nesting the scope by config id separates the stored quests of different events.
        var scope = chunkScope.Inner("front_line_supplies").Inner(config.Id).Build();
        var questFactory = new QuestFactory(scope.Inner("quests").Build(), rewardsService, config.Id, progressFactory);
        var (rows, columns) = (config.QuestConfigsGrid.GetLength(0), config.QuestConfigsGrid.GetLength(1));
        // Has the same shape as the config grid, since positions decide the roles: with 3 rows and
        // 4 columns, row 2 and column 3 hold the chests and [2, 3] is the main chest.
        var grid = new Quest[rows, columns];
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                grid[row, column] = questFactory.CreateQuest(config.QuestConfigsGrid[row, column]);

        var supplies = new FrontLineSupplies(config.Id, scope, activity, grid, analytics).AddTo(disposables);
        // The event's own records lack its id, so it is added here from the config.
        supplies.Subscribe<FrontLineSuppliesQuestCompleted>(data => questCompleted.OnNext(new(data.Quest, config.Id)));
        supplies.Subscribe<FrontLineSuppliesQuestClaimed>(data => questClaimed.OnNext(new(data.Quest, config.Id)));
        return supplies;
    }
}
