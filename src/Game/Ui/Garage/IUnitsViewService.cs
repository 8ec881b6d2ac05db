using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Garage;

/// <param name="PreviousId">The unit that joined the squad.</param>
/// <param name="CurrentId">The unit that it replaced; empty if the slot was free.</param>
public readonly record struct UseUnitEvent(string PreviousId, string CurrentId);

/// <param name="Rewards">The changes to the player's record; prices are negative rewards.</param>
public readonly record struct UpgradeUnitEvent(string Id, bool IsUpgraded, IReadOnlyList<IClientReward> Rewards);

/// <summary>Keeps a live view model of every unit, and reports the results of their commands.</summary>
public interface IUnitsViewService : IObservable<UseUnitEvent>, IObservable<UpgradeUnitEvent>
{
    IReadOnlyReactiveProperty<bool> HasNewUnits { get; }
    IReadOnlyReactiveProperty<bool> HasUpgradableUnits { get; }
    IReadOnlyDictionary<string, UiUnitData> Units { get; }

    /// <summary>The squad's power. Unlike that of a single unit, it includes the account level bonus.</summary>
    IReadOnlyReactiveProperty<int> UserCombatPower { get; }

    void SetUnitShown(string id);

    void SetUnitRewardShown(string id);

    UiUnitData GetUserUnit(string unitId, bool isPreview);

    /// <summary>A preview at the given level that does not follow the player's record.</summary>
    UiUnitData GetUnit(string unitId, int level, bool hasUserProgress);
}
