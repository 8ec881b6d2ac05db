using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials.Cards;

/// <summary>Leads from the open garage to a unit's card, and there to a button.</summary>
public abstract class BaseCardTutorial(UiController uiController, TutorialCanvasController overlay) : IMetaTutorial
{
    protected static User Me => Db.Instance.User.Value;

    protected static IEnumerable<UnitData> OwnedUnits =>
        Me.UserUnits.Keys.Select(Db.Instance.Content.Units.GetValueOrDefault).OfType<UnitData>();

    protected static IEnumerable<UnitData> Squad => OwnedUnits.Where(unit => IsInSquad(unit.Id));

    protected CommonUiData CommonUiData => uiController.CommonUiData;

    protected abstract bool IsComplete { get; set; }

    public bool CanStart(CancellationToken token) => !IsComplete && GetTargetUnit() != null;

    public async Task Start(CancellationToken token)
    {
        var id = GetTargetUnit()!.Id;
        overlay.Block();
        await new TutorialLayoutAsyncCommand<GarageLayout>(
            uiController, (garage, linkedToken) => garage.TryScrollToCard(id, linkedToken)).Start(token);
        await new PressButtonTutorial<GarageLayout>(
            uiController, overlay, garage => garage.GetCardById(id)?.Object.FindInChildren<Button>())
        {
            GetIsComplete = () => uiController.GetCreatedLayout<CardLayout>() is { IsClosed: false },
            EndsOnPress = false,
        }.Start(token);
        await LastStep(id, token);
        IsComplete = true;
    }

    /// <summary>Returns null if there is nothing to teach.</summary>
    protected abstract UnitData? GetTargetUnit();

    protected abstract Button GetButton(CardLayout card);

    /// <summary>Whether the player has done what the button is for.</summary>
    protected abstract bool IsDone(string targetUnit);

    protected virtual Task LastStep(string targetUnit, CancellationToken token) =>
        new PressButtonTutorial<CardLayout>(uiController, overlay, GetButton)
        {
            GetIsComplete = () => IsDone(targetUnit),
            EndsOnPress = false,
        }.Start(token);

    protected static bool IsInSquad(string id) => Me.SelectedUserUnits.Contains(id);
}
