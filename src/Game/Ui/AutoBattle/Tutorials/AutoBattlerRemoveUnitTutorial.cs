/*
 * Picks the strongest unit outside the squad and hands it to ChangeSquad if it beats each selected
 * unit on its own. Separately, it listens to the select command and completes the phase for a
 * player who takes a unit off unaided, as long as the phase could still start.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Starts when the player owns a unit that is stronger than the whole squad.</summary>
public sealed class AutoBattlerRemoveUnitTutorial(
    IPresentersService presentersService, IUserService userService, UiController uiController,
    AutoBattlerTutorialController controller, ILocalizationManager localizationManager)
    : SquadChangeTutorialAbstract(presentersService, userService, uiController, controller, localizationManager)
{
    public override string Id => IS_AUTO_BATTLER_REMOVE_UNIT_TUTORIAL_COMPLETED_KEY;

    protected override string OtherId => IS_AUTO_BATTLER_CHANGE_ABILITY_UNIT_TUTORIAL_COMPLETED_KEY;

    public override void Initialize()
    {
        base.Initialize();
        SubscribeToUnselectUnits();
    }

    protected override void TryStartTutorial(MainAutoBattlerLayout screen)
    {
        // Asked first, so the phase can be completed even if the player owns no stronger unit.
        if (CanForceComplete) ForceComplete();
        else if (TryGetUnitWithBiggerCp(out var unit)) ChangeSquad(screen, unit);
    }

    /// <summary>A player who takes a unit back needs no help.</summary>
    private void SubscribeToUnselectUnits() =>
        Squad.Opened.Select(_ => Squad.PlayerSelectCommand.Where(id => !Squad.PlayerSelectCommand.IsSelected(id))).Switch()
            .Where(_ => CanStartTutorial).Subscribe(_ => ForceComplete()).AddTo(Subscriptions);

    private bool TryGetUnitWithBiggerCp([NotNullWhen(true)] out UiUnitData? unit)
    {
        unit = UnselectedUnits.OrderBy(other => other.CombatPower.Value).LastOrDefault();
        // Compares with the strongest selected unit, not with the sum: against 100, 200 and 300, a
        // unit of 350 qualifies and one of 300 does not. With no unit outside the squad the left
        // side is null, and the result is false.
        return unit?.CombatPower.Value > SelectedUnits.Max(selected => selected.CombatPower.Value);
    }
}
