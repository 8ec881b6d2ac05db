using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Upgrades a unit, unless the player has already upgraded one.</summary>
public sealed class UpgradeCardTutorial(UiController uiController, TutorialCanvasController overlay)
    : BaseCardTutorial(uiController, overlay)
{
    private static bool HasUpgradedUnit => Me.UserUnits.Values.Any(unit => unit.Level > 1);

    protected override bool IsComplete
    {
        get => CommonUiData.CommonRepository.IsUpgradeCardTutorialComplete || HasUpgradedUnit;
        set => CommonUiData.CommonRepository.IsUpgradeCardTutorialComplete = value;
    }

    protected override UnitData? GetTargetUnit() => OwnedUnits.FirstOrDefault(unit =>
        CommonUiData.Services.Get<IUnitUpgradeService>().CurrentUnitState(Me.UserUnits[unit.Id]).CanUpgrade());

    protected override Button GetButton(CardLayout card) => card.UpgradeButton;

    protected override bool IsDone(string targetUnit) => HasUpgradedUnit;
}
