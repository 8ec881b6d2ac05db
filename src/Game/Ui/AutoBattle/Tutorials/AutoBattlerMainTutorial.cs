using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Leads from the entry screen through the choice of the squad to the first fight.</summary>
public sealed class AutoBattlerMainTutorial(
    IPresentersService presentersService, IUserService userService, UiController uiController,
    AutoBattlerTutorialController controller, ILocalizationManager localizationManager,
    ILayoutRestrictionsManager layoutRestrictionsManager) : AutoBattlerTutorialPhaseAbstract(controller)
{
    private const int MaxUnits = 5;

    public override string Id => IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY;

    public override void Initialize()
    {
        var squad = presentersService.Get<MainAutoBattlerPresenter>();
        var preview = presentersService.Get<AutoBattlerPreviewPresenter>();
        preview.Opened.Subscribe(_ => Controller.CompleteTutorialPhase(IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY))
            .AddTo(Subscriptions);
        preview.Opened
            .Where(_ => CanStartTutorial && layoutRestrictionsManager.CanShowLayout<AutoBattlerPreviewLayout>())
            .Subscribe(_ => Run(token => LeadToFight(squad, token)).Forget()).AddTo(Subscriptions);
        squad.Where(result => result.IsStartBattle).Subscribe(_ => Complete()).AddTo(Subscriptions);
    }

    private async Task LeadToFight(MainAutoBattlerPresenter squad, CancellationToken token)
    {
        // Before the press, which may already open the screen.
        var opened = squad.Opened.WaitForValue(token);
        await ProcessAutoBattlerPreview(token);
        await opened;
        await ProcessAutoBattlerMain(squad, token);
    }

    private Task ProcessAutoBattlerPreview(CancellationToken token) => new PressButtonTutorial<AutoBattlerPreviewLayout>(
        uiController, Overlay, screen => screen.PlayButtonTransform.Object.GetComponent<Button>()).Start(token);

    private async Task ProcessAutoBattlerMain(MainAutoBattlerPresenter squad, CancellationToken token)
    {
        await PointOnceOnUnitCard(squad, token);
        await OnUnitsPlacementComplete(token);
    }

    /// <summary>Points at the first card until the squad is complete.</summary>
    private Task PointOnceOnUnitCard(MainAutoBattlerPresenter squad, CancellationToken token)
    {
        var unitsToSelect = Math.Min(userService.Me().UserUnits.Count, MaxUnits);
        return new PressAnyButtonTutorial<MainAutoBattlerLayout>(uiController, Overlay, screen => GetDeployButtons(squad, screen))
        {
            EndsOnPress = false,
            GetIsComplete = () => CountMissing() <= 0,
            GetHint = () => localizationManager.Format("auto_battler_tutorial_select_units", CountMissing()),
            IsDimmed = false,
        }.Start(token);

        int CountMissing() => unitsToSelect - squad.PlayerSelectCommand.Selected.Count;
    }

    private Task OnUnitsPlacementComplete(CancellationToken token) => new PressButtonTutorial<MainAutoBattlerLayout>(
        uiController, Overlay, screen => screen.StartFightButtonGO.GetComponent<Button>()).Start(token);

    private static IEnumerable<Button> GetDeployButtons(MainAutoBattlerPresenter squad, MainAutoBattlerLayout screen) =>
        screen.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>()
            .Where(card => !squad.PlayerSelectCommand.IsSelected(card.Data!.Id))
            .Select(card => card.component.GetButton(ButtonRole.Action).Button)
            .Append(screen.QuickDeployButtonGO.GetComponent<Button>()!);
}
