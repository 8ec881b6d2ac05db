/*
 * Adds the cheats for the clock, VIP time, quests, arena, battle pass, race event and activities.
 * The clock and VIP buttons are made from tables of labels and durations, and the handlers change
 * a service or publish a message. What a handler depends on, such as a started arena or an
 * activity that can be activated, is checked at the click, because the console is filled once
 * while that state goes on changing.
 */
using Skirmish.Data;
using Skirmish.Debug.Console;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Vips;

namespace Skirmish.Debug.Menu;

public sealed partial class DebugRenderer
{
    /// <summary>
    /// Upper bound for the clock's total offset, not for a single shift.
    /// </summary>
    private static readonly TimeSpan maxOffset = TimeSpan.FromDays(3650);

    /// <summary>
    /// Each entry makes one button that moves the clock forward, and repeated clicks add up.
    /// </summary>
    private static readonly (string Name, TimeSpan Time)[] clockShifts =
    [
        ("1 min", TimeSpan.FromMinutes(1)), ("10 min", TimeSpan.FromMinutes(10)), ("30 min", TimeSpan.FromMinutes(30)),
        ("1 hour", TimeSpan.FromHours(1)), ("6 hour", TimeSpan.FromHours(6)), ("12 hour", TimeSpan.FromHours(12)),
        ("24 hour", TimeSpan.FromHours(24)), ("48 hour", TimeSpan.FromHours(48)), ("72 hour", TimeSpan.FromHours(72)),
    ];

    /// <summary>
    /// Each entry makes two buttons, one that adds the time and one that takes it away, so a new
    /// entry extends both rows.
    /// </summary>
    private static readonly (string Name, TimeSpan Time)[] vipTimes =
    [
        ("1 min", TimeSpan.FromMinutes(1)), ("30 min", TimeSpan.FromMinutes(30)), ("1 hour", TimeSpan.FromHours(1)),
        ("6 hour", TimeSpan.FromHours(6)), ("12 hour", TimeSpan.FromHours(12)), ("24 hour", TimeSpan.FromDays(1)),
        ("30 days", TimeSpan.FromDays(30)),
    ];

    private void BuildLiveOps()
    {
        var time = new ConsoleGroup("Time");
        foreach (var (name, shift) in clockShifts) time.Button($"+{name}", () => AddTimeOffset(shift));
        var vip = new ConsoleGroup("Vip");
        foreach (var (name, amount) in vipTimes) vip.Button($"+{name}", () => AddVipTime(amount));
        // The entry of one day is labelled "-1 day" here instead of "-24 hour"; the others keep
        // their name, as in "-30 min".
        foreach (var (name, amount) in vipTimes)
            vip.Button(amount == TimeSpan.FromDays(1) ? "-1 day" : $"-{name}", () => ReduceVipTime(amount));
        new ConsoleGroup("Front Line Supplies").Button("Complete all quests", CompleteFrontLineSuppliesQuests);

        var arenaGroup = new ConsoleGroup("Arena");
        arenaGroup.Amounts("arena p.", AddArenaPoints, 1, 10, 100, -1, -10, -100);
        DebugConsole.AddButton("+1 Arena Attempts", () => AddAttempts(1)).SetGroup("Arena").SetLayoutType(LayoutType.Line);

        var pass = new ConsoleGroup("Battle pass");
        pass.Button("Complete one level", battlePassDebugMediator.CompleteLevel);
        pass.Button("Complete all levels", battlePassDebugMediator.CompleteAllLevel);
        foreach (var points in (int[])[100, 10, 1])
            pass.Button($"Add {points} {(points == 1 ? "point" : "points")}", () => battlePassDebugMediator.AddPoints(points));

        var raceGroup = new ConsoleGroup("Race event");
        raceGroup.Button("Complete one level", raceEventDebugMediator.CompleteRaceEventLevel);
        raceGroup.Button("Complete stage", raceEventDebugMediator.CompleteRaceEventStage);

        // Each activity gets a button in both groups, whatever its state is now, since the
        // handlers deal with the state at the click.
        foreach (var activity in activitiesService.Activities.Values)
        {
            new ConsoleGroup("Activity's activate").Button(activity.Id, () => ActivateActivity(activity));
            new ConsoleGroup("Activity's disable").Button(activity.Id, () => DisableActivity(activity));
        }
    }

    private void AddTimeOffset(TimeSpan amount)
    {
        // The sum is checked, not the shift: at an offset of 3649 days, 24 hours still fits
        // because it reaches exactly 3650, while 48 hours changes nothing.
        if (datetimeService.Offset + amount <= maxOffset) datetimeService.SetOffset(datetimeService.Offset + amount);
    }

    private void AddVipTime(TimeSpan amount) => ChangeVipTime(amount);
    private void ReduceVipTime(TimeSpan amount) => ChangeVipTime(-amount);

    // Rewards that can be collected while VIP lasts are only part of a longer subscription.
    private void ChangeVipTime(TimeSpan time)
    {
        // The VIP reward of the first offer serves as the pattern for the change. Without a VIP
        // activity, an offer or such a reward, the click does nothing.
        var offer = activitiesService.Activities.Values.OfType<IVipActivity>().FirstOrDefault()?.Vip.Offers.FirstOrDefault();
        if (offer?.Rewards.OfType<VipReward>().FirstOrDefault() is not { } reward) return;
        IReward[] periodicRewards = time > TimeSpan.Zero ? [.. reward.Rewards] : [];
        // A reduction is a reward with negative seconds, so taking away 1 hour gives -3600, with
        // an empty list of periodic rewards.
        var change = new VipReward((long)time.TotalSeconds, periodicRewards, reward.Period);
        if (rewardsService.CanReceive(change, "")) rewardsService.Receive(change, "");
    }

    private void CompleteFrontLineSuppliesQuests()
    {
        var service = servicesContainer.Get<IFrontLineSuppliesService>();
        // ToList copies the values first, so the loop survives if a completed quest changes the
        // dictionary.
        foreach (var supplies in service.ActiveFrontLineSuppliesDictionary.Values.ToList())
            foreach (var quest in supplies.QuestsGrid) Host.Current.Broker.Publish(new DebugCompleteQuestData(quest.Id));
    }

    private void AddArenaPoints(int amount)
    {
        // The leaderboard is only used once the arena has started; before that the click does
        // nothing. The attempts below follow the same rule.
        if (arena.IsStarted) arenaFactory.LeaderboardManager!.AddPoints(arena.PlayerId, amount);
    }

    private void AddAttempts(int amount)
    {
        if (arena.IsStarted) arenaFactory.AttemptsRepository!.CountAttempts += amount;
    }

    private void ActivateActivity(IActivity activity)
    {
        // Logged before the check, so this entry shows an attempt and not a success.
        Host.Current.Log.Info($"Try activate {activity.Id}");
        if (activitiesService.CanActivate(activity)) activitiesService.Activate(activity);
    }

    private void DisableActivity(IActivity activity)
    {
        // Only InvalidOperationException becomes a warning; other exceptions go on to the caller.
        try { activitiesService.ForceDeactivate(activity); }
        catch (InvalidOperationException error)
        {
            // Some activities end only by their own conditions.
            Host.Current.Log.Warning($"{activity.Id}: {error.Message}");
        }
    }
}
