/*
 * Tests the tutorial that halts an auto battle until the player uses a first ability. The
 * constructor enables tutorials, starts a battle with the tutorial registered and doubles its
 * speed. The tests then wait for the pointing hand, end the tutorial in some way and let
 * AssertUnblocked check that the phase, the overlay and the stopped clock are gone and whether the
 * completion was saved.
 */
using Skirmish.Data;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Presenters;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.LiveOps;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattlerTutorialTests : ScreenTest
{
    private readonly AutoBattlerTutorialController controller;
    private readonly CoreAutoBattlerPresenter hud;

    public AutoBattlerTutorialTests()
    {
        // The flag that skips all tutorials is switched off before the controller exists; with it
        // on, there would be no phase to test.
        Game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, false);
        var presenters = Game.Get<IPresentersService>();
        controller = new AutoBattlerTutorialController(
            Game.Get<IMetaRepositoryService>(), Ui, new InterruptionLimit(), new TutorialCanvasContainer());
        // The callback runs before the battle is shown. The tutorial looks the battle up in the
        // presenters service, so the presenter is registered there first.
        hud = AutoBattleScreens.Start(Game, beforeShow: battle =>
        {
            presenters.Register(battle);
            controller.Initialize([new AutoBattlerAbilityTutorial(presenters, Ui, controller, Game.Get<ILocalizationManager>())]);
        });
        // Speed 2 differs from the default, so the tests can tell a restored speed from one that
        // was merely reset to 1.
        Click(Screen.component.GetInnerComponent(InnerComponentRole.Inner2).GetButton(ButtonRole.Action).Button);
        Assert.Equal(2, Game.Host.Clock.Scale);
    }

    private CoreAutoBattlerLayout Screen => Ui.GetCreatedLayout<CoreAutoBattlerLayout>()!;
    private TutorialGraphicRaycaster? Overlay => Game.Host.Scenes.Find<TutorialGraphicRaycaster>();

    private bool IsCompleted =>
        controller.IsTutorialCompleted(Constants.TutorialConstants.IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY);

    [Fact]
    public void The_fight_stops_until_the_player_uses_the_first_ability()
    {
        WaitForHand();
        Assert.Equal(0, Game.Host.Clock.Scale);
        // The overlay has to swallow this click. If it reached the pause button, the pause could
        // cover the tutorial.
        Click(Screen.PauseButton);
        Assert.NotNull(Overlay);
        Click(Overlay!.Targets[0]);
        AssertUnblocked(isCompleted: true);
    }

    [Theory]
    [InlineData("Escape")]
    [InlineData("connection lost")]
    [InlineData("the screen closes")]
    public void Every_other_end_releases_the_fight_and_keeps_the_tutorial_for_the_next_one(string end)
    {
        WaitForHand();
        if (end == "Escape") PressEscape();
        else if (end == "connection lost") controller.CurrentTutorialPhase!.Cancel();
        else hud.Dispose();
        // A closed screen ends the battle, and the clock goes back to 1. In the other cases the
        // fight goes on at the chosen speed of 2.
        AssertUnblocked(isCompleted: false, speed: end == "the screen closes" ? 1 : 2);
    }

    [Fact]
    public void An_ability_used_without_help_completes_the_tutorial()
    {
        WaitForHand();
        // The card is taken from the overlay before Escape, because the overlay is gone
        // afterwards.
        var card = Overlay!.Targets[0];
        PressEscape();
        Click(card);
        AssertUnblocked(isCompleted: true);
    }

    [Fact]
    public void A_fight_that_ends_before_an_ability_is_ready_ends_the_tutorial()
    {
        // The phase is already running although no hand is shown yet, so this covers an end during
        // the wait for the ability.
        Assert.NotNull(controller.CurrentTutorialPhase);
        hud.Dispose();
        AssertUnblocked(isCompleted: false);
    }

    /// <summary>
    /// The hand appears only when an ability is ready, so the test waits for the state and not for
    /// a fixed time.
    /// </summary>
    private void WaitForHand() => Game.Host.Run(() => Frames.Until(() => Overlay is { Hand.IsActive: true }));

    private void AssertUnblocked(bool isCompleted, float speed = 2)
    {
        Game.Wait(0.1);
        Assert.Equal((null, isCompleted, speed), (controller.CurrentTutorialPhase, IsCompleted, Game.Host.Clock.Scale));
        Assert.Null(Overlay);
    }
}
