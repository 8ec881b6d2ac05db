/*
 * Guides the player to the use button of the rarest owned unit that outranks a squad member of its
 * type, with one search, FindReplacement, deciding both whether the tutorial can start and which
 * unit it targets.
 */
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Replaces a unit of the squad by a rarer one of its type, unless the player has already done that.</summary>
public sealed class ChangeCardTutorial(
    MenuButton garageButton, UiController uiController, Func<bool> isGarageLockedFunc, ICommonRepository commonRepository)
    : BaseCardTutorial(garageButton, uiController)
{
    // Saves store it under this name.
    public override bool IsComplete
    {
        get => commonRepository.IsUseCardTutorialComplete || HasReplacedUnit;
        protected set => commonRepository.IsUseCardTutorialComplete = value;
    }

    /// <summary>
    /// A squad member that outranks an owned unit of its type counts as a replacement already made,
    /// even without the stored flag.
    /// </summary>
    private static bool HasReplacedUnit =>
        Squad.Any(member => OwnedUnits.Any(unit => unit.UnitType == member.UnitType && unit.RareType < member.RareType));

    public override Task<bool> CanStart(CancellationToken token) =>
        Task.FromResult(!isGarageLockedFunc() && FindReplacement() != null);

    protected override Task<string?> GetTargetUnit() => Task.FromResult(FindReplacement()?.Id);

    protected override Button GetButton(CardLayout card) => card.UseButton;

    protected override bool IsDone(string targetUnit) => IsInSquad(targetUnit);

    /// <summary>
    /// Sorting first makes the rarest candidate win: if the squad has rarity 1 and rarities 2 and 3
    /// of that type are owned, 3 is returned.
    /// </summary>
    private static UnitData? FindReplacement() => OwnedUnits.OrderByDescending(unit => unit.RareType)
        .FirstOrDefault(unit => Squad.Any(member => member.UnitType == unit.UnitType && member.RareType < unit.RareType));
}
