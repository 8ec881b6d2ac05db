/*
 * Remembers the last seen level of each matching unit and compares every new player record with
 * it. Subscribing takes the current levels as the starting point, so earlier upgrades do not
 * count.
 */
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Events.Progress;

/// <summary>
/// Emits the levels gained by matching units with every player record, including 0. Unlocking a unit gains none.
/// </summary>
public sealed class UpgradeUnitObservable(
    UpgradeUnitProgressConfig config, IReadOnlyReactiveProperty<User> user, IReadOnlyDictionary<string, UnitData> allUnits)
    : ProgressObservable("Progress.UpgradeUnit")
{
    private Dictionary<string, int> knownLevels = [];

    protected override IObservable<int> CreateSteps()
    {
        knownLevels = user.Value.UserUnits.Values.ToDictionary(unit => unit.Id, unit => unit.Level);
        return user.Select(record => record.UserUnits.Values.Where(IsTarget).Sum(TakeGainedLevels));
    }

    protected override string DescribeStep(int step) => "UpgradeUnit";

    /// <summary>
    /// A unit without an entry in allUnits matches only "any".
    /// </summary>
    private bool IsTarget(UserUnit unit) => config.IsAnyUnit
        || allUnits.TryGetValue(unit.Id, out var data) && ProgressConfig.MatchesIgnoringCase(config.UnitType, $"{data.UnitType}");

    private int TakeGainedLevels(UserUnit unit)
    {
        // An unknown unit is compared with its own level: unlocked at 3 it gains 0, and reaching 5
        // later gains 2.
        var gained = unit.Level - knownLevels.GetValueOrDefault(unit.Id, unit.Level);
        // Stored after a drop too, so going from 5 to 4 emits 0 and returning to 5 emits 1.
        knownLevels[unit.Id] = unit.Level;
        return Math.Max(gained, 0);
    }
}
