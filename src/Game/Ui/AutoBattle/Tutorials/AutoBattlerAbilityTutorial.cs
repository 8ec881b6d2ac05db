using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Stops the fight when the first ability is ready, until the player uses it.</summary>
public sealed class AutoBattlerAbilityTutorial(
    IPresentersService presentersService, UiController uiController, AutoBattlerTutorialController controller,
    ILocalizationManager localizationManager) : AutoBattlerTutorialPhaseAbstract(controller)
{
    public override string Id => IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY;

    public override void Initialize()
    {
        var battle = presentersService.Get<CoreAutoBattlerPresenter>();
        battle.Opened.Where(_ => CanStartTutorial).Subscribe(screen =>
        {
            var cards = FindCardsWithAbility(screen);
            if (cards.Count > 0) Run(token => ProcessCoreAbilityTutorial(battle, screen, cards, token)).Forget();
        }).AddTo(Subscriptions);
        battle.Opened.Select(screen => WatchUses(battle, screen)).Switch().Subscribe(_ => Complete()).AddTo(Subscriptions);
    }

    private static IObservable<System.Reactive.Unit> WatchUses(CoreAutoBattlerPresenter battle, CoreAutoBattlerLayout screen) =>
        FindCardsWithAbility(screen)
            .Select(card => card.OnUseButtonClicked.Where(_ => card.IsAbilityReady && !battle.IsAutoActive)).Merge();

    /// <summary>The one with the shortest cooldown first.</summary>
    private static List<AutoBattlerCoreUnitView> FindCardsWithAbility(CoreAutoBattlerLayout screen) =>
    [
        .. screen.UnitsView.Views.OfType<AutoBattlerCoreUnitView>()
            .Select(card => (Card: card, Ability: card.Data!.UnitData.Value.FindActiveAbility()))
            .Where(pair => pair.Ability != null).OrderBy(pair => pair.Ability!.Cooldown).Select(pair => pair.Card),
    ];

    private async Task ProcessCoreAbilityTutorial(
        CoreAutoBattlerPresenter battle, CoreAutoBattlerLayout screen, List<AutoBattlerCoreUnitView> cards,
        CancellationToken token)
    {
        using var closing = screen.Closed().Subscribe(_ => Cancel());
        if (battle.IsAutoActive) battle.ToggleAutoUse(screen);
        AutoBattlerCoreUnitView? card = null;
        // The player can pause the fight and switch the automatic use on in the meantime.
        await Frames.Until(() => GameTime.Scale > 0 && !battle.IsAutoActive
            && (card = cards.Find(other => other.IsAbilityReady)) != null, token);

        var speed = GameTime.Scale;
        GameTime.Scale = 0;
        try
        {
            await new PressButtonTutorial<CoreAutoBattlerLayout>(
                uiController, Overlay, _ => card!.component.GetButton(ButtonRole.Action).Button)
            {
                IsClosable = false,
                GetHint = () => localizationManager.GetLocalizedString("auto_battler_tutorial_use_ability"),
            }.Start(token);
        }
        finally { GameTime.Scale = screen.IsClosed ? 1 : speed; }
    }
}
