using System.Reactive.Disposables;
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
    private const float SpotSize = 150;

    protected MainAutoBattlerPresenter Squad => field ??= presentersService.Get<MainAutoBattlerPresenter>();

    /// <summary>The key of the other phase.</summary>
    protected abstract string OtherId { get; }

    private bool CanForceComplete => IsTutorialCompleted(OtherId);

    public override void Initialize() =>
        Squad.Opened.Where(_ => CanStartTutorial).Subscribe(TryStartTutorial).AddTo(Subscriptions);

    /// <summary>Whether the phase has something to teach with this squad. If not, the other phase does not complete it.</summary>
    protected virtual bool CanTeach(IReadOnlyList<UiUnitData> selected) => true;

    /// <summary>Returns null if the squad needs no change.</summary>
    protected abstract UiUnitData? FindBetterUnit(IReadOnlyList<UiUnitData> selected, IReadOnlyList<UiUnitData> others);

    private void TryStartTutorial(MainAutoBattlerLayout screen)
    {
        var selected = Squad.PlayerSelectCommand.Selected.Select(GetUnit).ToList();
        if (!CanTeach(selected)) return;
        if (CanForceComplete)
        {
            Complete();
            return;
        }
        var others = userService.Me().UserUnits.Keys.Except(Squad.PlayerSelectCommand.Selected).Select(GetUnit).ToList();
        if (selected.Count > 0 && others.Count > 0 && FindBetterUnit(selected, others) is { } unit)
            Run(token => ChangeSquad(screen, selected, unit, token)).Forget();
    }

    private UiUnitData GetUnit(string id) => uiController.CommonUiData.UnitsViewService.GetUserUnit(id, isPreview: false);

    private async Task ChangeSquad(
        MainAutoBattlerLayout screen, List<UiUnitData> selected, UiUnitData better, CancellationToken token)
    {
        if (selected.Count >= MAX_SELECTED_COUNT)
            await UnselectMinCpUnitProcess(screen, selected.MinBy(unit => unit.CombatPower.Value)!.Id, token);
        await SelectUnitProcess(screen, better.Id, token);
    }

    private async Task SelectUnitProcess(MainAutoBattlerLayout screen, string id, CancellationToken token)
    {
        Squad.ScrollToUnit(screen, id);
        await new PressButtonTutorial<MainAutoBattlerLayout>(uiController, Overlay, _ => FindCard(screen, id))
        {
            GetIsComplete = () => Squad.PlayerSelectCommand.IsSelected(id),
            GetHint = () => localizationManager.GetLocalizedString("auto_battler_tutorial_add_unit"),
        }.Start(token);
    }

    /// <param name="id">The weakest unit of the squad.</param>
    private async Task UnselectMinCpUnitProcess(MainAutoBattlerLayout screen, string id, CancellationToken token)
    {
        var spot = Controller.CreateInvisibleButton(screen, default, new Vector2(SpotSize), anchors: new Vector2(0.5f));
        using var position = Frames.Every.Subscribe(_ => spot.Transform.AnchoredPosition =
            screen.Transform.FromScreen(Squad.ScreenInputUnselector.GetUnitScreenPosition(id)));
        try
        {
            await new PressButtonTutorial<MainAutoBattlerLayout>(uiController, Overlay, _ => spot)
            {
                GetHint = () => localizationManager.GetLocalizedString("auto_battler_tutorial_remove_unit"),
            }.Start(token);
            Squad.PlayerSelectCommand.Execute(id);
        }
        finally
        {
            if (spot.IsAlive()) spot.Object.Destroy();
        }
    }

    private static Button? FindCard(MainAutoBattlerLayout screen, string id) =>
        screen.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>().FirstOrDefault(card => card.Data!.Id == id)
            ?.component.GetButton(ButtonRole.Action).Button;
}
