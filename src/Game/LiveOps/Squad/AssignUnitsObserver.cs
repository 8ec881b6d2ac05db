using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.LiveOps.Squad;

/// <summary>For every player record with an empty squad slot, emits the ids of the units that can fill the empty slots.</summary>
public sealed class AssignUnitsObserver(IReadOnlyReactiveProperty<User> userProperty, IReadOnlyDictionary<string, UnitData> units)
    : IObservable<IEnumerable<string>>
{
    private readonly UnitType[] unitTypeValues = Enum.GetValues<UnitType>();

    public IDisposable Subscribe(IObserver<IEnumerable<string>> observer) =>
        userProperty.Where(user => user != null && HasEmptyUnits(user)).Select(GetTargetUnits).Subscribe(observer);

    public bool HasEmptyUnits(User user) =>
        user.SelectedUserUnits.Count < unitTypeValues.Length || user.SelectedUserUnits.Any(string.IsNullOrEmpty);

    /// <summary>
    /// The first owned unit of each type that is missing from the squad. Units without a definition are skipped.
    /// </summary>
    public IEnumerable<string> GetTargetUnits(User user)
    {
        foreach (var type in unitTypeValues)
        {
            var owned = user.UserUnits.Keys.Where(id => units.GetValueOrDefault(id)?.UnitType == type).ToArray();
            if (owned.Length > 0 && !owned.Any(user.SelectedUserUnits.Contains)) yield return owned[0];
        }
    }
}
