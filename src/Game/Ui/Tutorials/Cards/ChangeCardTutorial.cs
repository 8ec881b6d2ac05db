using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Replaces a unit of the squad by a rarer one of its type, unless the player has already done that.</summary>
public sealed class ChangeCardTutorial(UiController uiController, TutorialCanvasController overlay)
    : BaseCardTutorial(uiController, overlay)
{
    private static bool HasReplacedUnit =>
        Squad.Any(member => OwnedUnits.Any(unit => unit.UnitType == member.UnitType && unit.RareType < member.RareType));

    // Saves store it under this name.
    protected override bool IsComplete
    {
        get => CommonUiData.CommonRepository.IsUseCardTutorialComplete || HasReplacedUnit;
        set => CommonUiData.CommonRepository.IsUseCardTutorialComplete = value;
    }

    protected override UnitData? GetTargetUnit() => OwnedUnits.OrderByDescending(unit => unit.RareType)
        .FirstOrDefault(unit => Squad.Any(member => member.UnitType == unit.UnitType && member.RareType < unit.RareType));

    protected override Button GetButton(CardLayout card) => card.UseButton;

    protected override bool IsDone(string targetUnit) => IsInSquad(targetUnit);
}
