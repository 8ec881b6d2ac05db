using Skirmish.Data.Units;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;

namespace Skirmish.Game.Tests.AutoBattle;

/// <summary>Cards that have nothing but their unit.</summary>
internal sealed class StubUnits(Func<string, UpgradedUnitData?> getUnit) : IUnitsViewServiceFacade
{
    public IReadOnlyList<string> Units => [];

    public UiUnitData? GetUnit(string id) => getUnit(id) is not { } unit ? null : new UiUnitData(id, null!)
    {
        UnitData = new ReactiveProperty<UpgradedUnitData>(unit),
        UnitCardViewData = null!,
        UseCommand = null!,
        UpgradeCommand = null!,
        State = null!,
        CombatPower = null!,
        IsBetterSelected = null!,
        IsNew = null!,
        IsNewReward = null!,
        AbilitiesViews = null!,
        AutoBattlerUnitViewAbilityData = null!,
    };
}
