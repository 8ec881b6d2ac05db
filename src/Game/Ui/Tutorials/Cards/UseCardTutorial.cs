/*
 * Guides the player to the use button of an owned unit whose type the squad lacks.
 * GetMissingUnitTypes compares the squad with the UnitType enum, and GetUnitToSet turns the result
 * into a unit id. Starting, targeting and completion all rest on that id, where an empty string
 * means that there is nothing to place.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Tutorials.Overlay;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Puts a unit into the squad whenever the squad lacks its type.</summary>
public sealed class UseCardTutorial(
    MenuButton garageButton, UiController uiController, ITutorialStepsAnalytics tutorialStepAnalytics,
    bool isAutoAssignEmptyUnits) : BaseCardTutorial(garageButton, uiController)
{
    /// <summary>Nothing is stored, because the squad can lack a type again.</summary>
    public override bool IsComplete
    {
        // Also true while a type is missing but the player owns no unit of it.
        get => isAutoAssignEmptyUnits || GetUnitToSet().Length == 0;
        protected set { }
    }

    public override Task<bool> CanStart(CancellationToken token) => Task.FromResult(GetUnitToSet().Length > 0);

    protected override Task<string?> GetTargetUnit() => Task.FromResult<string?>(GetUnitToSet());

    protected override Button GetButton(CardLayout card) => card.UseButton;

    protected override bool IsDone(string targetUnit) => IsInSquad(targetUnit);

    protected override Task LastStep(string targetUnit, TutorialCanvasController overlay, CancellationToken token)
    {
        // The count is taken before the base's last step runs.
        var (name, number) = GetAnalyticsDataByMissingUnitTypes(GetMissingUnitTypes().Length);
        tutorialStepAnalytics.TrackStep(name, number);
        return base.LastStep(targetUnit, overlay, token);
    }

    private static string GetUnitToSet()
    {
        var missingTypes = GetMissingUnitTypes();
        return OwnedUnits.FirstOrDefault(unit => missingTypes.Contains(unit.UnitType))?.Id ?? "";
    }

    /// <summary>
    /// An empty squad lacks every type, and a value added to the enum counts as missing until a
    /// squad unit has it.
    /// </summary>
    private static UnitType[] GetMissingUnitTypes() =>
        [.. Enum.GetValues<UnitType>().Except(Squad.Select(unit => unit.UnitType))];

    /// <summary>
    /// The number of gaps picks the step, not the target's type: with two types missing, the
    /// hovercraft step is reported.
    /// </summary>
    private static (string Name, string Number) GetAnalyticsDataByMissingUnitTypes(int missingTypes) => missingTypes switch
    {
        1 => (StepNames.BUFFER_EQUIP_NAME, StepNumbers.BUFFER_EQUIP_NUMBER),
        2 => (StepNames.HOVERCRAFT_EQUIP_NAME, StepNumbers.HOVERCRAFT_EQUIP_NUMBER),
        3 => (StepNames.HELICOPTER_EQUIP_NAME, StepNumbers.HELICOPTER_EQUIP_NUMBER),
        _ => ("WRONG_TUTORIAL_NAME", "WRONG_TUTORIAL_STEP"),
    };
}
