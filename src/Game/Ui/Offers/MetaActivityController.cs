/*
 * Turns the entries of the "show_offers" section into popups that appear one after another. The
 * overload with an id looks for a due entry that lists this id; the other walks the due entries
 * and takes a usable id from the sequence of each. Both try to activate the activity and end in
 * ShowActivityLayout, which waits until the popup has closed and OfferBuyController has no
 * purchase left. Errors in checks and popups are logged, and the walk goes on.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data.Levels;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.EventPlacements;

namespace Skirmish.Ui.Offers;

public sealed class MetaActivityController(
    UiController uiController, IConfigDataService configDataService, IConditionsService conditionsService,
    IActivitiesServiceExtended activitiesService, ICoreState coreState, OfferBuyController offerBuyController,
    InterruptionLimit interruptions, IMetaRepositoryService metaRepositoryService)
    : IMetaActivityController
{
    private const string Section = "show_offers";

    /// <summary>
    /// A section that is not a JSON array gives no entries, and null elements are dropped, so the
    /// code below reads entries without null checks.
    /// </summary>
    private readonly ActivitiesActivateConditions[] entries = configDataService.GetOrDefault<JToken>(Section) is JArray
        ? [.. (configDataService.GetOrDefault<ActivitiesActivateConditions[]>(Section) ?? []).Where(entry => entry != null)]
        : [];

    public async Task ShowActivity(string? activityId, CancellationToken cancellation)
    {
        if (string.IsNullOrEmpty(activityId)) return;
        // Introduction entries are left out here; only the overload without an id shows them.
        foreach (var entry in entries.Where(
            entry => !entry.IsIntroduction && entry.Sequence.Contains(activityId) && IsDue(entry)))
        {
            // The result is ignored, because an activity that is already active may refuse
            // activation and still be shown. CanShow decides.
            TryActivate(activityId);
            if (!CanShow(activityId)) continue;
            await ShowActivityLayout(activityId, entry.Placement, cancellation);
            return;
        }
    }

    /// <summary>
    /// Goes on to the next due entry after each popup, and stops at the first id that is not
    /// active.
    /// </summary>
    public async Task ShowActivity(CancellationToken cancellation)
    {
        foreach (var (id, placement) in GetActivitiesId())
        {
            if (!CanShow(id)) return;
            await ShowActivityLayout(id, placement, cancellation);
        }
    }

    // Lazy: an entry is evaluated after the previous popup has closed.
    private IEnumerable<(string Id, string? Placement)> GetActivitiesId()
    {
        foreach (var entry in entries.Where(IsDue))
            if (GetShowActivity(entry.Sequence) is { } id && !IsKnown(id, entry)) yield return (id, entry.Placement);
    }

    /// <summary>
    /// ShowActivityLayout saves the key for each id it shows, so an introduction is also held back
    /// if an ordinary entry has shown the activity before.
    /// </summary>
    private bool IsKnown(string id, ActivitiesActivateConditions entry) =>
        entry.IsIntroduction && metaRepositoryService.Load<bool>(GetIntroducedKey(id));

    // The conditions come second, because checking "runtime_delay" restarts its delay.
    private bool IsDue(ActivitiesActivateConditions entry) => interruptions.CanAnnounce
        && entry.Sequence.Any(CanActivateOrShow) && Guarded(() => conditionsService.CheckAllReadable(entry.Conditions ?? []));

    private string? GetShowActivity(LoopedQueue<string> sequence)
    {
        // Limits the search to Count tries, so a sequence without a usable id gives null instead
        // of looping forever. If only the third of three ids is usable, two are refused and the
        // third is returned.
        for (var refused = 0; refused < sequence.Count; refused++)
        {
            var id = sequence.Dequeue();
            if (TryActivate(id) || CanShow(id)) return id;
        }
        return null;
    }

    private bool TryActivate(string id) => CanActivate(id) && Guarded(() =>
    {
        activitiesService.Activate(activitiesService.Activities[id]);
        return true;
    });

    /// <summary>
    /// An activity that is already active passes only if its IsRefreshableParameter is true;
    /// otherwise it would be activated again on each visit.
    /// </summary>
    private bool CanActivate(string id) => Guarded(() =>
        activitiesService.Activities.TryGetValue(id, out var activity) && activitiesService.CanActivate(activity)
        && (!CanShow(id) || activity.GetParameter<IsRefreshableParameter>() is { Value: true }));

    private bool CanShow(string? id) => id != null && activitiesService.ActiveActivities.ContainsKey(id);

    private bool CanActivateOrShow(string id) => CanActivate(id) || CanShow(id);

    private async Task ShowActivityLayout(string activityId, string? conditionPlacement, CancellationToken cancellation)
    {
        try
        {
            var activity = activitiesService.ActiveActivities[activityId];
            // An activity with a null LayoutPath fails this pattern too. The catch below logs the
            // exception.
            if (activity is not IViewActivity { LayoutPath: { } path })
                throw new InvalidDataException($"Activity {activityId} doesn't have any view");
            // The placement of the entry wins; without one, the result of the previous battle
            // picks it.
            var placement = string.IsNullOrEmpty(conditionPlacement) ? GetPlacement() : conditionPlacement;
            var data = new ShowActivityLayoutData(activity, placement, IsForceOpen: true);
            interruptions.TryInterrupt(activity);
            // Saved before the popup loads, so the activity counts as introduced even if loading
            // fails.
            metaRepositoryService.Save(GetIntroducedKey(activityId), true);
            if (await uiController.LoadLayoutAsync(path, data, cancellation) is { } popup) await popup.CloseToTask(cancellation);
            // The popup can close while its purchase or rewards screen is still open, and the next
            // popup must not appear over that.
            await Frames.Until(() => !offerBuyController.IsBuying, cancellation);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Host.Current.Log.Exception(error, $"The popup of the activity {activityId} cannot be shown");
        }
    }

    private string GetPlacement() => coreState.PreviousBattleState switch
    {
        LevelCompletionType.Win => WIN_OFFER_SHOWN,
        LevelCompletionType.Lose or LevelCompletionType.Restart or LevelCompletionType.LoseRestart => FAIL_OFFER_SHOWN,
        _ => APP_LAUNCH_PLACEMENT,
    };

    private static string GetIntroducedKey(string activityId) => $"is_{activityId}_introduced";

    // A broken activity or condition must not keep the menu from opening.
    private static bool Guarded(Func<bool> check)
    {
        // Stays false if the check throws before it can assign a result, so a failed check counts
        // as a refusal.
        var result = false;
        Host.Current.Log.RunGuarded(() => result = check());
        return result;
    }
}
