/*
 * Supplies unit cards to code that reads just the unit of a card, by asking the given function for
 * each id.
 */
using Skirmish.Data.Units;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;

namespace Skirmish.Game.Tests.AutoBattle;

/// <summary>Cards that have nothing but their unit.</summary>
internal sealed class StubUnits(Func<string, UpgradedUnitData?> getUnit) : IUnitsViewServiceFacade
{
    public IReadOnlyList<string> Units => [];

    /// <summary>
    /// The null members are placeholders: code that starts to use a command or icon of these cards
    /// will fail until one is supplied here.
    /// </summary>
    public UiUnitData? GetUnit(string id) => getUnit(id) is not { } unit ? null : new UiUnitData(
        LoadIcon: null!, LoadPreview: null!, TypeIcon: null, UnitCardViewData: null!, new ReactiveProperty<UpgradedUnitData>(unit),
        UseCommand: null!, UpgradeCommand: null!, State: null!, IsBetterSelected: null!, CombatPower: null!, AbilitiesViews: null!,
        AutoBattlerUnitViewAbilityData: null!, IsNew: null!, IsNewReward: null!, IsPreview: false, HasUserProgress: false);
}
