/*
 * Guides the player through two presses: the idle income button on the preview screen, then the
 * claim button on the income screen. Each opening of the preview screen checks anew whether to
 * start, so an income that is not yet full only puts the guide off. A player who has claimed
 * before gets no guide, and the phase is completed at once.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Leads from the entry screen to the first claim, once the idle income is full.</summary>
public sealed class AutoBattlerIdleIncomeTutorial(
    IPresentersService presentersService, UiController uiController, AutoBattlerTutorialController controller,
    Lazy<AutoBattlerConfig> config, IIdleIncomeService idleIncomeService,
    ILocalizationManager localizationManager, ILayoutRestrictionsManager layoutRestrictionsManager)
    : AutoBattlerTutorialPhaseAbstract(controller)
{
    public override string Id => IS_AUTO_BATTLER_INCOME_TUTORIAL_COMPLETED_KEY;

    public override void Initialize() => presentersService.Get<AutoBattlerPreviewPresenter>().Opened
        .Where(_ => CanStartTutorial && layoutRestrictionsManager.CanShowLayout<AutoBattlerPreviewLayout>())
        .Subscribe(_ => TryStartTutorial()).AddTo(Subscriptions);

    private void TryStartTutorial()
    {
        // The lazy config is first needed here, and not while the phases are being initialized.
        var income = idleIncomeService.Get(config.Value.IdleIncomeId);
        // A full duration counts: of 8 hours, 7:59 is too early and 8:00 goes on.
        if (income.ElapsedTime < income.Duration) return;
        // Checked only with a full income, so even an experienced player's phase stays open until
        // then.
        if (income.TotalClaimedCount > 0) Complete();
        else Run(LeadToClaim).Forget();
    }

    private async Task LeadToClaim(CancellationToken token)
    {
        // The second step starts only after the first has ended. Both take the same token, so a
        // cancellation reaches whichever is running.
        await ProcessAutoBattlerPreview(token);
        await ProcessAutoBattlerIncome(token);
    }

    private Task ProcessAutoBattlerPreview(CancellationToken token) => new PressButtonTutorial<AutoBattlerPreviewLayout>(
        uiController, Overlay, screen => screen.IdleIncomeButtonTransform.Object.GetComponent<Button>())
    {
        GetHint = () => localizationManager.GetLocalizedString("auto_battler_tutorial_income"),
    }.Start(token);

    private Task ProcessAutoBattlerIncome(CancellationToken token) => new PressButtonTutorial<IdleIncomeLayout>(
        uiController, Overlay, screen => screen.component.GetButton(ButtonRole.Claim).Button).Start(token);
}
