/*
 * Picks an owned unit with an active ability for a squad that has none, and hands it to
 * ChangeSquad of the base class. If no such unit is left outside the squad, nothing starts, and a
 * later call can try again.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Starts while no unit of the squad has an ability to use, and the player has never used one.</summary>
public sealed class AutoBattlerAbilityUnitChangeTutorial(
    IPresentersService presentersService, IUserService userService, UiController uiController,
    AutoBattlerTutorialController controller, ILocalizationManager localizationManager)
    : SquadChangeTutorialAbstract(presentersService, userService, uiController, controller, localizationManager)
{
    public override string Id => IS_AUTO_BATTLER_CHANGE_ABILITY_UNIT_TUTORIAL_COMPLETED_KEY;

    /// <summary>
    /// The tutorial for removing a unit names this one as its other in turn.
    /// </summary>
    protected override string OtherId => IS_AUTO_BATTLER_REMOVE_UNIT_TUTORIAL_COMPLETED_KEY;

    /// <summary>The player knows how to use an ability.</summary>
    private bool CanSkipTutorial => IsTutorialCompleted(IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY);

    protected override void TryStartTutorial(MainAutoBattlerLayout screen)
    {
        // Comes before CanForceComplete, so a squad that has an ability leaves the phase open even
        // when it could be completed by force.
        if (CanSkipTutorial || HasSelectedUnitWithAbility()) return;
        if (CanForceComplete) ForceComplete();
        else if (TryGetUnselectedUnitWithAbility(out var unit)) ChangeSquad(screen, unit);
    }

    private bool HasSelectedUnitWithAbility() => SelectedUnits.Any(HasActiveAbility);

    private bool TryGetUnselectedUnitWithAbility([NotNullWhen(true)] out UiUnitData? unit)
    {
        // RareType decides first, and combat power only between equals: a unit of a higher
        // RareType with 300 power goes before a lower one with 500.
        unit = UnselectedUnits.Where(HasActiveAbility).OrderByDescending(other => other.UnitData.Value.RareType)
            .ThenByDescending(other => other.CombatPower.Value).FirstOrDefault();
        return unit != null;
    }

    private static bool HasActiveAbility(UiUnitData unit) => unit.UnitData.Value.FindActiveAbility() != null;
}
