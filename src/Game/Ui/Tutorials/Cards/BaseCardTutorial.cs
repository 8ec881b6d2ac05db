/*
 * Runs a guided path in fixed order: garage button, garage screen, card of one unit, then a last
 * step on that card. Subclasses choose the unit, the button and the test for being done, and may
 * replace the last step. Start drives all steps through one overlay, which it disposes at the end.
 * A flag shared by the subclasses lets only one such tutorial run at a time.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialUiPathConstants;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Leads through the garage to a unit's card, and there to a button.</summary>
/// <param name="garageButton">Opens the garage.</param>
/// <param name="uiController">Knows the open screens.</param>
public abstract class BaseCardTutorial(MenuButton garageButton, UiController uiController) : IMetaTutorial
{
    // Shared by all card tutorials.
    private static readonly HostLocal<bool> isStarted = new(() => false);

    protected static User Me => Db.Instance.User.Value;

    /// <summary>
    /// Ids without an entry in the content give null, which OfType drops. The query is lazy, so
    /// each enumeration reads the user's current units.
    /// </summary>
    protected static IEnumerable<UnitData> OwnedUnits =>
        Me.UserUnits.Keys.Select(Db.Instance.Content.Units.GetValueOrDefault).OfType<UnitData>();

    protected static IEnumerable<UnitData> Squad => OwnedUnits.Where(unit => IsInSquad(unit.Id));

    public abstract bool IsComplete { get; protected set; }

    public abstract Task<bool> CanStart(CancellationToken token);

    public async Task Start(CancellationToken token)
    {
        // Returning before the try matters: the finally would otherwise clear the flag of the
        // tutorial that is still running.
        if (isStarted.Value || IsComplete) return;
        isStarted.Value = true;
        var templates = new TutorialCanvasContainer();
        var overlay = new TutorialCanvasController(uiController.Canvas, templates);
        try
        {
            // A null or empty id ends the run with IsComplete unchanged, so a later Start can try
            // again.
            if (await TryGetTargetUnit() is not { Length: > 0 } id) return;
            await PointAtGarageButton(overlay, token);
            var garage = await uiController.WaitForScreen<GarageLayout>(token);
            BlockInput(overlay);
            await garage.TryScrollToCard(id, token);
            // This hand serves only the card step; the template's hand is put back before the last
            // step.
            overlay.ReplaceHand(Host.Current.Assets.Get<Control>(TUTORIAL_GARAGE_CARD_HAND_VIEW));
            await PointAtCard(overlay, id, token);
            overlay.ReplaceHand(templates.HandPrefab);
            await LastStep(id, overlay, token);
            // Reached only when no step throws, so a cancelled run does not count as complete.
            IsComplete = true;
        }
        finally
        {
            overlay.Dispose();
            isStarted.Value = false;
        }
    }

    /// <summary>Returns the id of the unit that the tutorial is about. Null if there is nothing to teach.</summary>
    protected abstract Task<string?> GetTargetUnit();

    protected abstract Button GetButton(CardLayout card);

    /// <summary>Whether the player has done what the button is for.</summary>
    protected abstract bool IsDone(string targetUnit);

    protected virtual Task LastStep(string targetUnit, TutorialCanvasController overlay, CancellationToken token) =>
        new PressButtonTutorial<CardLayout>(
            uiController, overlay, GetButton, getInstantCompletion: () => IsDone(targetUnit))
        { EndsOnPress = false }.Start(token);

    protected static bool IsInSquad(string id) => Me.SelectedUserUnits.Contains(id);

    // Until the hand appears, a click could open the card of another unit.
    private static void BlockInput(TutorialCanvasController overlay)
    {
        overlay.Initialize();
        overlay.SetActiveCanvas(true);
        overlay.TutorialGraphicRaycaster.IsBlocked = true;
    }

    private async Task<string?> TryGetTargetUnit()
    {
        // The await must stay inside the try, or a failure of the returned task would escape the
        // catch. Other exceptions, cancellation included, pass through to Start.
        try { return await GetTargetUnit(); }
        catch (InvalidOperationException error)
        {
            Host.Current.Log.Error(error.Message);
            return null;
        }
    }

    private Task PointAtGarageButton(TutorialCanvasController overlay, CancellationToken token) =>
        new PressButtonTutorial<BaseLayout>(
            uiController, overlay, _ => garageButton.Button, getIsComplete: HasGarage, getInstantCompletion: HasGarage)
        {
            GetHint = () => uiController.CommonUiData.LocalizationManager.GetLocalizedString("garage_tutorial"),
        }.Start(token);

    /// <summary>
    /// The card is looked up by id, and the lookup yields null while the garage has none for it. An
    /// open card screen, not the press, completes the step.
    /// </summary>
    private Task PointAtCard(TutorialCanvasController overlay, string id, CancellationToken token) =>
        new PressButtonTutorial<GarageLayout>(
            uiController, overlay, garage => garage.GetCardById(id)?.Object.FindInChildren<Button>(),
            getIsComplete: HasCardLayout, getInstantCompletion: HasCardLayout)
        { EndsOnPress = false }.Start(token);

    /// <summary>
    /// False both when no garage layout was created and when the created one is closed.
    /// </summary>
    private bool HasGarage() => uiController.GetCreatedLayout<GarageLayout>() is { IsClosed: false };

    private bool HasCardLayout() => uiController.GetCreatedLayout<CardLayout>() is { IsClosed: false };
}
