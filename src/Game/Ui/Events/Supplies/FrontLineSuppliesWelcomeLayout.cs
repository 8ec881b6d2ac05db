/*
 * Fills the welcome screen of a supplies event and passes the player on to the event's grid.
 * Initialize stores the event and the shared UI data, sets the texts and tracks the opening. A
 * click on the continue button runs Continue, which relies on both stored values, so Initialize
 * has to come before it.
 */
using Skirmish.Data;
using Skirmish.Events.Supplies;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Supplies;

public sealed record FrontLineSuppliesWelcomeLayoutData(IFrontLineSupplies FrontLineSupplies);

/// <summary>Explains the event at the start of a run and leads to its grid.</summary>
public sealed class FrontLineSuppliesWelcomeLayout
    : BaseLayout, IClosableLayout, IInitializableLayout<FrontLineSuppliesWelcomeLayoutData>
{
    public StatefulComponent view = null!;

    private IFrontLineSupplies supplies = null!;
    private CommonUiData ui = null!;

    public override bool IsIndividual => false;
    public Button ContinueButton => view.GetButton(ButtonRole.Continue).Button;

    public void Initialize(FrontLineSuppliesWelcomeLayoutData data, CommonUiData commonUiData)
    {
        supplies = data.FrontLineSupplies;
        ui = commonUiData;
        var texts = ui.LocalizationManager;
        view.SetText(TextRole.Header, texts.GetLocalizedString(FRONT_LINE_SUPPLIES_WELCOME_HEADER));
        view.SetText(TextRole.ColumnHeader1, texts.GetLocalizedString(FRONT_LINE_SUPPLIES_WELCOME_DESCRIPTION_ONE));
        view.SetText(TextRole.ColumnHeader2, texts.GetLocalizedString(FRONT_LINE_SUPPLIES_WELCOME_DESCRIPTION_TWO));
        view.SetText(TextRole.Start, texts.GetLocalizedString(FRONT_LINE_SUPPLIES_WELCOME_OK_BUTTON));
        supplies.AnalyticsWrapper.TrackScreenOpen(supplies.Id, nameof(FrontLineSuppliesWelcomeLayout));
    }

    /// <summary>
    /// The handler can't await Continue, so the task is started and let go; the subscription ends
    /// when the screen is destroyed.
    /// </summary>
    protected override void OnStarted() => ContinueButton.OnClick.Subscribe(_ => Continue().Forget()).UntilDestroyed(this);

    private async Task Continue()
    {
        // Waits for the screen to hide before the grid is loaded, so the two follow one another.
        // The start is tracked here and not in Initialize, so opening the screen alone doesn't
        // count as a start.
        await Hide();
        supplies.AnalyticsWrapper.TrackStarted(supplies.Id);
        await ui.UiController.LoadLayoutAsync<FrontLineSuppliesLayout, FrontLineSuppliesLayoutData>(
            new(supplies, Constants.EventPlacements.TUTORIAL_PLACEMENT));
    }
}
