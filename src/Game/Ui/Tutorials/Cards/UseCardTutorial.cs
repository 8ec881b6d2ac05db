using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Puts a unit into the squad whenever the squad lacks its type.</summary>
public sealed class UseCardTutorial(UiController uiController, TutorialCanvasController overlay, bool isAutoAssignEmptyUnits)
    : BaseCardTutorial(uiController, overlay)
{
    protected override bool IsComplete
    {
        get => isAutoAssignEmptyUnits;
        set { }
    }

    protected override UnitData? GetTargetUnit()
    {
        var missingTypes = GetMissingUnitTypes();
        return OwnedUnits.FirstOrDefault(unit => missingTypes.Contains(unit.UnitType));
    }

    protected override Button GetButton(CardLayout card) => card.UseButton;

    protected override bool IsDone(string targetUnit) => IsInSquad(targetUnit);

    protected override Task LastStep(string targetUnit, CancellationToken token)
    {
        if (GetAnalyticsDataByMissingUnitTypes(GetMissingUnitTypes().Length) is (var name, var number))
            CommonUiData.AnalyticFacade.TutorialStepsAnalytics.TrackStep(name, number);
        return base.LastStep(targetUnit, token);
    }

    private static UnitType[] GetMissingUnitTypes() =>
        [.. Enum.GetValues<UnitType>().Except(Squad.Select(unit => unit.UnitType))];

    private static (string Name, string Number)? GetAnalyticsDataByMissingUnitTypes(int missingTypes) => missingTypes switch
    {
        1 => (StepNames.BUFFER_EQUIP_NAME, StepNumbers.BUFFER_EQUIP_NUMBER),
        2 => (StepNames.HOVERCRAFT_EQUIP_NAME, StepNumbers.HOVERCRAFT_EQUIP_NUMBER),
        3 => (StepNames.HELICOPTER_EQUIP_NAME, StepNumbers.HELICOPTER_EQUIP_NUMBER),
        _ => null,
    };
}
