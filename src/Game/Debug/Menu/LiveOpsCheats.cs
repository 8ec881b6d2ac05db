/*
 * Build turns the tables of times and the current activities into console buttons, and the private
 * methods do the work when a button is pressed. Clock shifts add up in the clock's offset, and VIP
 * time goes through the rewards service as a reward. Quests are completed by messages on the
 * broker, while the battle pass and the race have their own mediators. The arena actions do
 * nothing until the arena has started.
 */
using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Vips;
using Skirmish.Storage.Locators;

namespace Skirmish.Debug.Menu;

/// <summary>Moves the game's clock and drives VIP, quests, the arena, the battle pass, the race and the activities.</summary>
public sealed class LiveOpsCheats(
    IDatetimeService clock, IActivitiesServiceExtended activities, IRewardsService rewardsService, ArenaFactory arenaFactory,
    IArenaFacade arena, BattlePassDebugMediator battlePass, RaceEventDebugMediator race, IServicesContainer services)
    : IDeveloperConsole
{
    /// <summary>
    /// About ten years. AddTimeOffset compares the sum of all shifts with it, not the single step.
    /// </summary>
    private static readonly TimeSpan maxOffset = TimeSpan.FromDays(3650);

    /// <summary>
    /// The names have no sign because each shift goes forward; Build puts the plus in front.
    /// </summary>
    private static readonly (string Name, TimeSpan Time)[] clockShifts =
    [
        ("1 min", TimeSpan.FromMinutes(1)), ("10 min", TimeSpan.FromMinutes(10)), ("30 min", TimeSpan.FromMinutes(30)),
        ("1 hour", TimeSpan.FromHours(1)), ("6 hour", TimeSpan.FromHours(6)), ("12 hour", TimeSpan.FromHours(12)),
        ("24 hour", TimeSpan.FromHours(24)), ("48 hour", TimeSpan.FromHours(48)), ("72 hour", TimeSpan.FromHours(72)),
    ];

    /// <summary>
    /// These names carry their own sign, since the list also takes time away. AddVipTime receives
    /// the signed duration and treats the two directions differently.
    /// </summary>
    private static readonly (string Name, TimeSpan Time)[] vipTimes =
    [
        ("+1 min", TimeSpan.FromMinutes(1)), ("+30 min", TimeSpan.FromMinutes(30)), ("+1 hour", TimeSpan.FromHours(1)),
        ("+6 hour", TimeSpan.FromHours(6)), ("+12 hour", TimeSpan.FromHours(12)), ("+24 hour", TimeSpan.FromDays(1)),
        ("+30 days", TimeSpan.FromDays(30)), ("-1 min", TimeSpan.FromMinutes(-1)), ("-30 min", TimeSpan.FromMinutes(-30)),
        ("-1 hour", TimeSpan.FromHours(-1)), ("-6 hour", TimeSpan.FromHours(-6)), ("-12 hour", TimeSpan.FromHours(-12)),
        ("-1 day", TimeSpan.FromDays(-1)), ("-30 days", TimeSpan.FromDays(-30)),
    ];

    public void Build()
    {
        var time = new ConsoleGroup("Time");
        foreach (var (name, shift) in clockShifts) time.Button($"+{name}", () => AddTimeOffset(shift));
        var vip = new ConsoleGroup("Vip");
        foreach (var (name, duration) in vipTimes) vip.Button(name, () => AddVipTime(duration));
        new ConsoleGroup("Front Line Supplies").Button("Complete all quests", CompleteFrontLineSuppliesQuests);

        var arenaGroup = new ConsoleGroup("Arena");
        arenaGroup.Amounts("arena p.", AddArenaPoints, 1, 10, 100, -1, -10, -100);
        arenaGroup.Button("+1 Arena Attempts", () =>
        {
            // The repository is only used after IsStarted has been checked, which is what the
            // null-forgiving operator relies on.
            if (arena.IsStarted) arenaFactory.AttemptsRepository!.CountAttempts++;
        });

        var pass = new ConsoleGroup("Battle pass");
        pass.Button("Complete one level", battlePass.CompleteLevel);
        pass.Button("Complete all levels", battlePass.CompleteAllLevel);
        // The label follows the number: 10 gives "Add 10 points" and 1 gives "Add 1 point".
        foreach (var points in (int[])[100, 10, 1])
            pass.Button($"Add {points} {(points == 1 ? "point" : "points")}", () => battlePass.AddPoints(points));

        var raceGroup = new ConsoleGroup("Race event");
        raceGroup.Button("Complete one level", race.CompleteRaceEventLevel);
        raceGroup.Button("Complete stage", race.CompleteRaceEventStage);

        // The activities are read once, while Build runs. One that is added to the dictionary
        // later gets no buttons.
        foreach (var activity in activities.Activities.Values)
        {
            new ConsoleGroup("Activity's activate").Button(activity.Id, () => ActivateActivity(activity));
            new ConsoleGroup("Activity's disable").Button(activity.Id, () => DisableActivity(activity));
        }
    }

    private void AddTimeOffset(TimeSpan shift)
    {
        // A shift that would pass the limit is dropped whole, not shortened. At an offset of 3649
        // days, "+24 hour" still works because it reaches exactly 3650, but "+48 hour" changes
        // nothing.
        if (clock.Offset + shift <= maxOffset) clock.SetOffset(clock.Offset + shift);
    }

    // Rewards that can be collected while VIP lasts are only part of a longer subscription.
    private void AddVipTime(TimeSpan time)
    {
        // The first offer of the first VIP activity serves as a template for the reward's contents
        // and period. Without such an activity, offer or reward the button does nothing.
        var offer = activities.Activities.Values.OfType<IVipActivity>().FirstOrDefault()?.Vip.Offers.FirstOrDefault();
        if (offer?.Rewards.OfType<VipReward>().FirstOrDefault() is not { } reward) return;
        IReward[] periodicRewards = time > TimeSpan.Zero ? [.. reward.Rewards] : [];
        // The duration is passed in whole seconds and keeps its sign: "+30 min" becomes 1800 and
        // "-1 hour" becomes -3600.
        var change = new VipReward((long)time.TotalSeconds, periodicRewards, reward.Period);
        if (rewardsService.CanReceive(change, "")) rewardsService.Receive(change, "");
    }

    private void CompleteFrontLineSuppliesQuests()
    {
        // ToList takes a copy, so a listener that completes a quest may add or remove entries in
        // the dictionary without breaking this loop.
        foreach (var supplies in services.Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.ToList())
            foreach (var quest in supplies.QuestsGrid) Host.Current.Broker.Publish(new DebugCompleteQuestData(quest.Id));
    }

    private void AddArenaPoints(int amount)
    {
        // A negative amount takes points away. As with the attempts, the leaderboard manager is
        // only touched once the arena has started.
        if (arena.IsStarted) arenaFactory.LeaderboardManager!.AddPoints(arena.PlayerId, amount);
    }

    private void ActivateActivity(IActivity activity)
    {
        // Logged before the check, so the attempt appears in the log even when CanActivate refuses
        // it.
        Host.Current.Log.Info($"Try activate {activity.Id}");
        if (activities.CanActivate(activity)) activities.Activate(activity);
    }

    private void DisableActivity(IActivity activity)
    {
        // Only InvalidOperationException is turned into a warning; other exceptions reach the
        // caller.
        try { activities.ForceDeactivate(activity); }
        catch (InvalidOperationException error)
        {
            // Some activities end only by their own conditions.
            Host.Current.Log.Warning($"{activity.Id}: {error.Message}");
        }
    }
}
