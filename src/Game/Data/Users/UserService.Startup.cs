/*
 * Adapts the saved record to the current content at start-up. Initialize first restores a lost
 * tutorial count, then repairs progress and units, credits experience, sets up the enemies' power
 * and nickname, and splits the completed levels again. Only then does it listen to the profile
 * manager, whose notifications make it reload the record from the repository. RepairCommander is a
 * separate call because it needs the list of commanders.
 */
using System.Reactive.Disposables;
using Newtonsoft.Json.Linq;
using Skirmish.Data.Commanders;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Settings;
using Skirmish.Storage.Configs;

namespace Skirmish.Data.Users;

public sealed partial class UserService
{
    private readonly SerialDisposable profileSubscription = new();

    private int TutorialLevelCount =>
        configDataService.GetRequired<LevelsWrapper>(Constants.ConfigConstants.LEVELS_CONFIG).TutorialLevels.Count;

    /// <summary>Loads the record and adapts it to the current content.</summary>
    public void Initialize()
    {
        // Stops the reloads of an earlier run while the steps below change the record.
        profileSubscription.Disposable = null;
        // Must come before any other change: saving writes the tutorial number, after which its
        // absence could no longer be seen.
        RestoreTutorialLevels();
        Change(user =>
        {
            UserRepair.RepairProgress(user);
            UserRepair.RepairUnits(user, Upgrades.Units, ReadStartUnits);
        });
        if (Me().AccountLevelData is { Level: <= 1, Experience: 0 }) GrantRetroactiveExperience();
        // Needs the repaired squad. A second run keeps the existing power. The base of 0 makes the
        // first later comparison use the squad's whole power, unless a win or loss sets the base
        // before.
        botCombatPower ??= new UserBotCombatPower((int)(Complexity.StartCombatPowerPercents * SquadPower), 0);
        if (string.IsNullOrWhiteSpace(profileManager.Nickname))
            profileManager.SetNickname($"Player{Host.Current.Random.Range(10000, 100000)}");
        HandleLevelConfigDifference();
        profileSubscription.Disposable = Observable.Merge<object>(
                profileManager.AsObservable<string>(), profileManager.AsObservable<ProfileIconData>(),
                profileManager.AsObservable<UserAccountLevelData>())
            .Subscribe(_ => currentUser = LoadUserFromJson());
        unitsAnalytics.TrackCollection(this.GetUnitsCollectionAnalyticsData());
    }

    /// <summary>Selects the first commander if the record names an unknown one.</summary>
    public void RepairCommander(IReadOnlyList<Commander> commanders)
    {
        // An empty list changes nothing, as it offers no commander to fall back on.
        if (commanders.Count > 0 && commanders.All(commander => commander.Id != Me().CurrentCommander))
            Change(user => user.CurrentCommander = commanders[0].Id);
    }

    public void Dispose() => profileSubscription.Dispose();

    private UserUnit[] ReadStartUnits() =>
        configDataService.GetRequired<MetaConfig>(Constants.ConfigConstants.META_CONFIG).StartUnits;

    /// <summary>Credits the upgrades of a save that is older than the account level.</summary>
    private void GrantRetroactiveExperience()
    {
        // Enumerates a copy, so the saves made by AddReward do not disturb the loop. A unit at
        // level 4 is credited for the steps 1 to 2, 2 to 3 and 3 to 4.
        foreach (var unit in Me().UserUnits.Values.Where(unit => Upgrades.Units.ContainsKey(unit.Id)))
            for (var level = 1; level < unit.Level; level++)
                AddReward(Upgrades.TargetUnitState(unit.Id, level, level + 1).ExpReward, "");
    }

    /// <summary>The later levels follow the tutorial levels, so only a damaged save lacks their number.</summary>
    private void RestoreTutorialLevels()
    {
        // Loading the record removes a number that cannot be read.
        if (Me().LevelIndex > 0 && repository.Load<JObject>(UserKey)!["tutorialLevelIndex"] is null or { Type: JTokenType.Null })
            Change(user => user.TutorialLevelIndex = TutorialLevelCount);
    }

    /// <summary>
    /// The total stays the same: 3 tutorial and 4 main levels become 5 and 2 if the content now has
    /// 5 tutorial levels.
    /// </summary>
    private void HandleLevelConfigDifference() => Change(user =>
        (user.TutorialLevelIndex, user.LevelIndex) =
            UserIndexesFixHandler.GetCorrectIndexes(TutorialLevelCount, user.TutorialLevelIndex, user.LevelIndex));
}
