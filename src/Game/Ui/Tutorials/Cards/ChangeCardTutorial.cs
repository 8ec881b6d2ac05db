using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Replaces a unit of the squad by a rarer one of its type.</summary>
public sealed class ChangeCardTutorial(UiController uiController, TutorialCanvasController overlay)
    : BaseCardTutorial(uiController, overlay)
{
    // Saves store it under this name.
    protected override bool IsComplete
    {
        get => CommonUiData.CommonRepository.IsUseCardTutorialComplete;
        set => CommonUiData.CommonRepository.IsUseCardTutorialComplete = value;
    }

    protected override UnitData? GetTargetUnit() => OwnedUnits.OrderByDescending(unit => unit.RareType)
        .FirstOrDefault(unit => Squad.Any(member => member.UnitType == unit.UnitType && member.RareType < unit.RareType));

    protected override Button GetButton(CardLayout card) => card.UseButton;

    protected override bool IsDone(string targetUnit) => IsInSquad(targetUnit);
}
