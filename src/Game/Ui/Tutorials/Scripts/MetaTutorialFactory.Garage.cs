using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Putting a unit into the squad, replacing one, and upgrading one.
public sealed partial class MetaTutorialFactory
{
    private static IEnumerable<UnitData> OwnedUnits => Me.UserUnits.Keys.Select(Db.Instance.Content.Units.GetValueOrDefault)
        .OfType<UnitData>();

    private static IEnumerable<UnitData> Squad => OwnedUnits.Where(unit => IsInSquad(unit.Id));
    private static bool HasUpgradedUnit => Me.UserUnits.Values.Any(unit => unit.Level > 1);

    private CompositeTutorial CreateUseCardTutorial() => CardTutorial(
        () => Settings.IsAutoAssignEmptyUnits ? null : GetUnitToSet(), card => card.UseButton, IsInSquad,
        onCardOpened: TrackMissingUnitTypes);

    private CompositeTutorial CreateChangeCardTutorial() => CardTutorial(
        () => CommonRepository.IsUseCardTutorialComplete ? null : OwnedUnits.OrderByDescending(unit => unit.RareType)
            .FirstOrDefault(unit => Squad.Any(member => member.UnitType == unit.UnitType && member.RareType < unit.RareType)),
        card => card.UseButton, IsInSquad,
        onStart: () => Analytics.TrackStep(StepNames.CHANGE_UNIT_NAME, StepNumbers.CHANGE_UNIT_NUMBER),
        onComplete: () => CommonRepository.IsUseCardTutorialComplete = true);

    private CompositeTutorial CreateUpgradeCardTutorial() => CardTutorial(
        () => CommonRepository.IsUpgradeCardTutorialComplete || HasUpgradedUnit ? null : OwnedUnits
            .FirstOrDefault(unit => Get<IUnitUpgradeService>().CurrentUnitState(Me.UserUnits[unit.Id]).CanUpgrade()),
        card => card.UpgradeButton, _ => HasUpgradedUnit,
        onStart: () => Analytics.TrackStep(StepNames.UNIT_UPGRADE_NAME, StepNumbers.UNIT_UPGRADE_NUMBER),
        onComplete: () => CommonRepository.IsUpgradeCardTutorialComplete = true);

    /// <summary>Leads to the garage, to the unit's card and to a button of the card screen.</summary>
    /// <param name="getTargetUnit">Returns null while the tutorial is not due.</param>
    /// <param name="isDone">Whether the player has done what the tutorial asks for the unit with this id.</param>
    private CompositeTutorial CardTutorial(
        Func<UnitData?> getTargetUnit, Func<CardLayout, Button> getButton, Func<string, bool> isDone,
        Action? onStart = null, Action? onCardOpened = null, Action? onComplete = null)
    {
        var id = "";
        return Script(IsDue,
            WaitForAnyMenu(),
            When(IsDue,
                Do(() => id = getTargetUnit()!.Id),
                Do(() => onStart?.Invoke()),
                GoTo<GarageLayout>(MenuButtonType.Garage),
                Do(overlay.Block),
                new TutorialLayoutAsyncCommand<GarageLayout>(uiController, (garage, token) => garage.TryScrollToCard(id, token)),
                new PressButtonTutorial<GarageLayout>(uiController, overlay,
                    garage => garage.GetCardById(id)?.Object.FindInChildren<Button>())
                {
                    GetIsComplete = IsOpen<CardLayout>,
                    EndsOnPress = false,
                },
                Do(() => onCardOpened?.Invoke()),
                new PressButtonTutorial<CardLayout>(uiController, overlay, getButton)
                {
                    GetIsComplete = () => isDone(id),
                    EndsOnPress = false,
                },
                Do(() => onComplete?.Invoke())));

        bool IsDue() => !uiController.IsButtonLocked(Settings.GarageButtonUnlockConditions) && getTargetUnit() != null;
    }

    private static UnitType[] GetMissingUnitTypes() =>
        [.. Enum.GetValues<UnitType>().Except(Squad.Select(unit => unit.UnitType))];

    private static UnitData? GetUnitToSet()
    {
        var missingTypes = GetMissingUnitTypes();
        return OwnedUnits.FirstOrDefault(unit => missingTypes.Contains(unit.UnitType));
    }

    private void TrackMissingUnitTypes()
    {
        if (GetAnalyticsDataByMissingUnitTypes(GetMissingUnitTypes().Length) is (var name, var number))
            Analytics.TrackStep(name, number);
    }

    private static (string Name, string Number)? GetAnalyticsDataByMissingUnitTypes(int missingTypes) => missingTypes switch
    {
        1 => (StepNames.BUFFER_EQUIP_NAME, StepNumbers.BUFFER_EQUIP_NUMBER),
        2 => (StepNames.HOVERCRAFT_EQUIP_NAME, StepNumbers.HOVERCRAFT_EQUIP_NUMBER),
        3 => (StepNames.HELICOPTER_EQUIP_NAME, StepNumbers.HELICOPTER_EQUIP_NUMBER),
        _ => null,
    };

    private static bool IsInSquad(string id) => Me.SelectedUserUnits.Contains(id);
}
