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
        // A player who takes a unit back needs no help.
        Squad.Opened.Select(_ => Squad.PlayerSelectCommand.Where(id => !Squad.PlayerSelectCommand.IsSelected(id))).Switch()
            .Where(_ => CanStartTutorial).Subscribe(_ => Complete()).AddTo(Subscriptions);
    }

    protected override UiUnitData? FindBetterUnit(IReadOnlyList<UiUnitData> selected, IReadOnlyList<UiUnitData> others)
    {
        var strongest = others.OrderBy(unit => unit.CombatPower.Value).Last();
        return strongest.CombatPower.Value > selected.Max(unit => unit.CombatPower.Value) ? strongest : null;
    }
}
