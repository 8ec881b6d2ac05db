/*
 * Guides the player through three steps: the play button on the preview screen, the choice of
 * units, and the fight button. Completion does not depend on the steps: it comes when the squad
 * presenter reports the start of a battle. During the choice of units, the screen's button
 * subscriptions and the input on the field are switched off, and substitutes here answer the fight
 * and quick deploy buttons. Both are given back before the last step.
 */
using Skirmish.Framework.Messages;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Leads from the entry screen through the choice of the squad to the first fight.</summary>
public sealed class AutoBattlerMainTutorial(
    IPresentersService presentersService, UiController uiController,
    AutoBattlerTutorialController controller, ILocalizationManager localizationManager,
    ILayoutRestrictionsManager layoutRestrictionsManager) : AutoBattlerTutorialPhaseAbstract(controller)
{
    private const int MaxUnits = 5;

    public override string Id => IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY;

    /// <summary>
    /// Fetched on first use and then kept, so that all steps work on the same presenter.
    /// </summary>
    private MainAutoBattlerPresenter Squad => field ??= presentersService.Get<MainAutoBattlerPresenter>();

    public override void Initialize()
    {
        var preview = presentersService.Get<AutoBattlerPreviewPresenter>();
        preview.Opened.Subscribe(TryStartTutorial).AddTo(Subscriptions);
        Squad.Where(result => result.IsStartBattle).Subscribe(_ => Complete()).AddTo(Subscriptions);
    }

    private void TryStartTutorial(AutoBattlerPreviewLayout screen)
    {
        // Saved at each opening, whether or not this phase starts: a player who has reached this
        // screen needs no help with the way to it.
        Controller.CompleteTutorialPhase(IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY);
        if (CanStartTutorial && layoutRestrictionsManager.CanShowLayout<AutoBattlerPreviewLayout>()) Run(LeadToFight).Forget();
    }

    private async Task LeadToFight(CancellationToken token)
    {
        // Before the press, which may already open the screen.
        var opened = Squad.Opened.WaitForValue(token);
        await ProcessAutoBattlerPreview(token);
        await ProcessAutoBattlerMain(await opened, token);
    }

    private Task ProcessAutoBattlerPreview(CancellationToken token) => new PressButtonTutorial<AutoBattlerPreviewLayout>(
        uiController, Overlay, screen => screen.PlayButtonTransform.Object.GetComponent<Button>()).Start(token);

    private async Task ProcessAutoBattlerMain(MainAutoBattlerLayout screen, CancellationToken token)
    {
        // The close button ends the tutorial just before the screen handles the click.
        using (token.Register(ReturnInput))
        {
            // Otherwise the fight button could start a battle with an incomplete squad. With the
            // field input off as well, placed units cannot be dragged or taken back there during
            // this step.
            Squad.ButtonDisposable.Dispose();
            Squad.ScreenInputUnselector.DisableInput();
            // The finally covers a normal end and a failure. The registration above covers a
            // cancellation, where the input is needed back sooner.
            try { await PointOnceOnUnitCard(screen, token); }
            finally { ReturnInput(); }
        }
        // Must follow the return of the input, because this press has to reach the screen's own
        // handler to start the fight.
        await OnUnitsPlacementComplete(token);

        void ReturnInput()
        {
            // Nothing is subscribed again on a screen that has closed.
            if (screen.IsClosed) return;
            Squad.SubscribeToButtons(screen);
            Squad.ScreenInputUnselector.EnableInput();
        }
    }

    /// <summary>Points at the first card until the squad is complete. The fight cannot start before.</summary>
    private async Task PointOnceOnUnitCard(MainAutoBattlerLayout screen, CancellationToken token)
    {
        // With 3 cards the player has to select 3 units, with 8 cards 5.
        var unitsToSelectCount = Math.Min(screen.PlayerUnitsView.Views.Count, MaxUnits);
        // Stands in for the screen's own handler: an early press tells how many units are missing.
        using var fight = screen.StartFightClicked.Subscribe(_ => ExceptionMessageView.Message(GetUnitsSelectedMessage()));
        using var deploy = screen.QuickDeployClicked.Subscribe(_ => Squad.QuickDeploy());
        // One press on a card adds one unit, so a press does not end the step. IsComplete does,
        // when no unit is missing.
        await new PressAnyButtonTutorial<MainAutoBattlerLayout>(
            uiController, Overlay, GetButtons, getIsComplete: IsComplete, getInstantCompletion: IsComplete)
        {
            EndsOnPress = false,
            GetHint = GetUnitsSelectedMessage,
            IsDimmed = false,
        }.Start(token);

        bool IsComplete() => CountMissing() <= 0;
        // With 5 wanted and 3 selected, 2 are missing, which is also the number in the hint. More
        // units than wanted give a negative count, which IsComplete accepts too.
        int CountMissing() => unitsToSelectCount - Squad.PlayerSelectCommand.Selected.Count;
        string GetUnitsSelectedMessage() => localizationManager.Format(AUTO_BATTLER_TUTORIAL_SELECT_UNITS, CountMissing());
    }

    /// <summary>
    /// The battle that this press starts makes the subscription in Initialize complete the phase.
    /// </summary>
    private Task OnUnitsPlacementComplete(CancellationToken token) => new PressButtonTutorial<MainAutoBattlerLayout>(
        uiController, Overlay, screen => screen.StartFightButtonGO.GetComponent<Button>()).Start(token);

    /// <summary>The cards of the other units, and both buttons.</summary>
    private IEnumerable<Button> GetButtons(MainAutoBattlerLayout screen) =>
    [
        .. screen.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>()
            .Where(card => !Squad.PlayerSelectCommand.IsSelected(card.Data!.Id))
            .Select(card => card.component.GetButton(ButtonRole.Action).Button),
        screen.QuickDeployButtonGO.GetComponent<Button>()!,
        screen.StartFightButtonGO.GetComponent<Button>()!,
    ];
}
