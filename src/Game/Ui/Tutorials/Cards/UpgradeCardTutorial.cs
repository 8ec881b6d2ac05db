/*
 * Guides the player to the upgrade button of the first owned unit that the upgrade service
 * accepts, and counts as complete once the flag is stored or a unit is above level 1.
 */
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Upgrades a unit, unless the player has already upgraded one.</summary>
public sealed class UpgradeCardTutorial(
    MenuButton garageButton, UiController uiController, Func<bool> isGarageLockedFunc, ICommonRepository commonRepository)
    : BaseCardTutorial(garageButton, uiController)
{
    /// <summary>
    /// Methods read this field rather than the constructor parameter, which therefore isn't
    /// captured a second time besides being passed to the base.
    /// </summary>
    private readonly UiController uiController = uiController;

    public override bool IsComplete
    {
        get => commonRepository.IsUpgradeCardTutorialComplete || HasUpgradedUnit;
        protected set => commonRepository.IsUpgradeCardTutorialComplete = value;
    }

    private static bool HasUpgradedUnit => Me.UserUnits.Values.Any(unit => unit.Level > 1);

    public override Task<bool> CanStart(CancellationToken token) =>
        Task.FromResult(!isGarageLockedFunc() && FindUpgradable() != null);

    protected override Task<string?> GetTargetUnit() => Task.FromResult<string?>(
        (FindUpgradable() ?? throw new InvalidOperationException("Upgradable Unit didn't find")).Id);

    protected override Button GetButton(CardLayout card) => card.UpgradeButton;

    /// <summary>
    /// The target is ignored: an upgrade of any unit ends the step.
    /// </summary>
    protected override bool IsDone(string targetUnit) => HasUpgradedUnit;

    /// <summary>
    /// Follows the order of OwnedUnits, and each unit checked needs an entry in Me.UserUnits, or
    /// the lookup throws.
    /// </summary>
    private UnitData? FindUpgradable()
    {
        var upgrades = uiController.CommonUiData.Services.Get<IUnitUpgradeService>();
        return OwnedUnits.FirstOrDefault(unit => upgrades.CurrentUnitState(Me.UserUnits[unit.Id]).CanUpgrade());
    }
}
