/*
 * Waits in an opened battle for a ready ability, stops game time and points at the button that
 * uses it. Initialize sets up two paths from the opening of the battle: one starts the guide if
 * the squad has an active ability, the other calls Complete when the player uses a ready ability
 * by hand. The guide therefore only leads to the press, and the second path judges it.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Stops the fight when the ability of a unit is ready, until the player uses it.</summary>
public sealed class AutoBattlerAbilityTutorial(
    IPresentersService presentersService, UiController uiController, AutoBattlerTutorialController controller,
    ILocalizationManager localizationManager) : AutoBattlerTutorialPhaseAbstract(controller)
{
    public override string Id => IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY;

    public override void Initialize()
    {
        var battle = presentersService.Get<CoreAutoBattlerPresenter>();
        battle.Opened.Subscribe(screen => TryStartTutorial(battle, screen)).AddTo(Subscriptions);
        // Switch drops the cards of the former screen when a battle opens again.
        battle.Opened.Select(screen => WatchUses(battle, screen)).Switch().Subscribe(_ => Complete()).AddTo(Subscriptions);
    }

    /// <summary>
    /// Clicks on a card that is still cooling down, or during automatic use, do not count as a use.
    /// </summary>
    private static IObservable<System.Reactive.Unit> WatchUses(CoreAutoBattlerPresenter battle, CoreAutoBattlerLayout screen) =>
        GetCards(screen).Select(card => card.OnUseButtonClicked.Where(_ => card.IsAbilityReady && !battle.IsAutoActive)).Merge();

    private static IEnumerable<AutoBattlerCoreUnitView> GetCards(CoreAutoBattlerLayout screen) =>
        screen.UnitsView.Views.OfType<AutoBattlerCoreUnitView>();

    private void TryStartTutorial(CoreAutoBattlerPresenter battle, CoreAutoBattlerLayout screen)
    {
        // It is enough here that some unit has an active ability. The process waits until one is
        // ready.
        if (CanStartTutorial && TryGetUnitWithAbility(GetCards(screen), out _))
            Run(token => ProcessCoreAbilityTutorial(battle, screen, token)).Forget();
    }

    /// <summary>Finds the ability with the shortest cooldown.</summary>
    private static bool TryGetUnitWithAbility(
        IEnumerable<AutoBattlerCoreUnitView> cards, [NotNullWhen(true)] out AutoBattlerCoreUnitView? unit)
    {
        // Of the cooldowns 8 and 5, the card with 5 is taken. If no card has an ability, the
        // default pair holds a null card, and the result is false.
        unit = cards.Select(card => (Card: card, Ability: card.Data!.UnitData.Value.FindActiveAbility()))
            .Where(pair => pair.Ability != null).OrderBy(pair => pair.Ability?.Cooldown).FirstOrDefault().Card;
        return unit != null;
    }

    private async Task ProcessCoreAbilityTutorial(
        CoreAutoBattlerPresenter battle, CoreAutoBattlerLayout screen, CancellationToken token)
    {
        // The wait below does not check for a closed screen itself, so the closing cancels the
        // phase.
        using var closing = screen.Closed().Subscribe(_ => Cancel());
        // Automatic use could spend the ability before the player is shown the button.
        if (battle.IsAutoActive) battle.ToggleAutoUse(screen);
        AutoBattlerCoreUnitView? card = null;
        // The player can pause the fight and switch the automatic use on in the meantime, and the first unit can be lost.
        await Frames.Until(() => GameTime.Scale > 0 && !battle.IsAutoActive
            && TryGetUnitWithAbility(GetCards(screen).Where(unit => unit.IsAbilityReady), out card), token);

        // Read after the wait, so it is above zero. A speed of 2 comes back as 2 after the step,
        // also when the step is cancelled, but a closed battle screen leaves the normal speed of
        // 1.
        var speed = GameTime.Scale;
        GameTime.Scale = 0;
        try
        {
            await new PressButtonTutorial<CoreAutoBattlerLayout>(
                uiController, Overlay, _ => card!.component.GetButton(ButtonRole.Action).Button)
            {
                IsClosable = false,
                GetHint = () => localizationManager.GetLocalizedString(AUTO_BATTLER_TUTORIAL_USE_ABILITY),
            }.Start(token);
        }
        finally { GameTime.Scale = screen.IsClosed ? 1 : speed; }
    }
}
