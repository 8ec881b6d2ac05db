using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>
/// Leads to a better unit for the squad. If the squad is full, the player first takes the weakest unit back.
/// Both phases teach the same, so the completion of one completes the other.
/// </summary>
public abstract class SquadChangeTutorialAbstract(
    IPresentersService presentersService, IUserService userService, UiController uiController,
    AutoBattlerTutorialController controller, ILocalizationManager localizationManager)
    : AutoBattlerTutorialPhaseAbstract(controller)
{
    private const int MAX_SELECTED_COUNT = 5;

    protected MainAutoBattlerPresenter Squad => field ??= presentersService.Get<MainAutoBattlerPresenter>();

    /// <summary>The key of the other phase.</summary>
    protected abstract string OtherId { get; }

    protected bool CanForceComplete => IsTutorialCompleted(OtherId);

    protected IReadOnlyList<UiUnitData> SelectedUnits => [.. Squad.PlayerSelectCommand.Selected.Select(GetUnit)];

    /// <summary>The player's other units.</summary>
    protected IReadOnlyList<UiUnitData> UnselectedUnits =>
        [.. new UnitsViewServiceFacade(uiController.CommonUiData.UnitsViewService, userService).Units
            .Except(Squad.PlayerSelectCommand.Selected).Select(GetUnit)];

    // The main tutorial deals with an empty squad.
    public override void Initialize() => Squad.Opened
        .Where(_ => CanStartTutorial && Squad.PlayerSelectCommand.Selected.Count > 0).Subscribe(TryStartTutorial)
        .AddTo(Subscriptions);

    protected abstract void TryStartTutorial(MainAutoBattlerLayout screen);

    /// <summary>Leads to the unit.</summary>
    protected void ChangeSquad(MainAutoBattlerLayout screen, UiUnitData better) => Run(async token =>
    {
        Squad.ScreenInputUnselector.DisableInput();
        try
        {
            if (Squad.PlayerSelectCommand.Selected.Count >= MAX_SELECTED_COUNT)
                await Controller.UnselectMinCpUnitProcess(screen, Squad.PlayerSelectCommand, Squad.ScreenInputUnselector,
                    uiController.CommonUiData.UnitsViewService, token);
            await SelectUnitProcess(screen, better.Id, token);
        }
        finally
        {
            if (!screen.IsClosed) Squad.ScreenInputUnselector.EnableInput();
        }
    }).Forget();

    private UiUnitData GetUnit(string id) => uiController.CommonUiData.UnitsViewService.GetUserUnit(id, isPreview: false);

    private async Task SelectUnitProcess(MainAutoBattlerLayout screen, string id, CancellationToken token)
    {
        Squad.ScrollToUnit(screen, id);
        await new PressButtonTutorial<MainAutoBattlerLayout>(
            uiController, Overlay, _ => FindCard(screen, id), getIsComplete: IsSelected, getInstantCompletion: IsSelected)
        {
            GetHint = () => localizationManager.GetLocalizedString("auto_battler_tutorial_add_unit"),
        }.Start(token);

        bool IsSelected() => Squad.PlayerSelectCommand.IsSelected(id);
    }

    private static Button? FindCard(MainAutoBattlerLayout screen, string id) =>
        screen.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>().FirstOrDefault(card => card.Data!.Id == id)
            ?.component.GetButton(ButtonRole.Action).Button;
}
