/*
 * Checks how MetaTutorialController starts, cancels, retries and skips tutorials inside a test
 * game. A test hands over a list of tutorials with SetTutorials and plays menu visits with
 * Trigger. Scripts built by Script write their name and later "finally" to the shared log, so the
 * order of its lines shows what ran and what ended. The controller and Trigger share one
 * InterruptionLimit, and interruptions published on the broker reach the controller too.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Game.Tests.Ui;

public sealed class MetaTutorialControllerTests : ScreenTest
{
    private readonly List<string> log = [];
    private readonly TutorialCanvasController overlay;
    private readonly InterruptionLimit interruptions = new();
    private readonly MetaTutorialController controller;

    public MetaTutorialControllerTests()
    {
        // Scripts are skippable, so with this switch on they would leave the log empty.
        Game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, false);
        controller = new MetaTutorialController(Game.Get<IMetaRepositoryService>(), interruptions);
        overlay = new TutorialCanvasController(Ui.Canvas, new TutorialCanvasContainer());
        Game.Host.Broker.Receive<TutorialInterruption>().Subscribe(controller.Interrupt);
    }

    [Fact]
    public void A_cancellation_ends_the_whole_run_after_the_finally_steps()
    {
        SetTutorials(Script("first", Endless()), Script("second"));
        Trigger();
        // The second visit finds "first" still running, so it must neither restart it nor start
        // "second".
        Trigger();
        controller.CancelTutorial();
        Game.Wait(0.1);
        Assert.Equal(["first", "finally"], log);
        Assert.Null(controller.ActiveTutorial);
    }

    [Fact]
    public void A_tutorial_that_its_own_signal_cancels_lets_the_next_one_start_after_a_battle()
    {
        var signal = new Subject<Unit>();
        // Only "first" listens to the signal. Its end does not start "second" at once; that takes
        // another visit.
        SetTutorials(Script("first", Endless()).ToCancellableTutorial(signal), Script("second"));
        Trigger();
        signal.OnNext(Unit.Default);
        Game.Wait(0.1);
        Assert.Equal(["first", "finally"], log);
        SetTutorials(Script("second"));
        Trigger();
        Assert.Equal(["first", "finally", "second", "finally"], log);
    }

    [Fact]
    public void A_failed_tutorial_is_logged_once_and_does_not_stop_the_others()
    {
        SetTutorials(Script("broken", new TutorialCommand(() => throw new KeyNotFoundException())), Script("next"));
        // The visits leave "broken", "next", "next": the failed script is not started again, while
        // "next" repeats because its condition stays true.
        for (var visit = 0; visit < 3; visit++) Trigger();
        ExpectError("tutorial failed");
        Assert.Equal(["broken", "next", "next"], log.Where(line => line != "finally"));
    }

    [Fact]
    public void A_dismissed_tutorial_returns_once_after_a_battle_but_lets_the_others_run_first()
    {
        SetTutorials(Script("first", Endless()), Script("second", Endless()), Script("third", Endless()));
        // Three tutorials with two starts each make six, so eight visits also prove that a second
        // dismissal is final.
        for (var visit = 0; visit < 8; visit++)
        {
            Trigger();
            controller.Interrupt(TutorialInterruption.Dismissed);
            controller.CancelTutorial();
        }
        Assert.Equal(["first", "second", "third", "first", "second", "third"], log.Where(line => line != "finally"));
    }

    [Fact]
    public void The_debug_switch_skips_only_skippable_tutorials()
    {
        Game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, true);
        // The kept tutorial has no finally steps, hence a log without "finally".
        SetTutorials(Script("skipped"), new CompositeTutorial(() => true, [Log("kept")], null, canSkip: false));
        Trigger();
        Assert.Equal(["kept"], log);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void Escape_or_five_seconds_without_a_target_release_the_input(bool pressesEscape, int startsAfterNextVisit)
    {
        // No Popup is open, so the step has no button to point at while its raycaster holds the
        // input.
        SetTutorials(Script("stuck", new PressButtonTutorial<Popup>(Ui, overlay, popup => popup.button)));
        Trigger();
        Assert.NotNull(Game.Host.Scenes.Find<TutorialGraphicRaycaster>());
        if (pressesEscape) PressEscape();
        else Game.Wait(5.5);
        if (!pressesEscape) ExpectError("lost its target");
        Trigger();
        Assert.Null(Game.Host.Scenes.Find<TutorialGraphicRaycaster>());

        controller.CancelTutorial();
        Trigger();
        // The first start counts too: 2 means the tutorial came back after Escape, 1 that it
        // stayed away after the timeout.
        Assert.Equal(startsAfterNextVisit, log.Count(line => line == "stuck"));
    }

    [Fact]
    public void A_tutorial_waits_until_a_dialog_above_its_target_has_closed()
    {
        var home = Game.Open<Home>();
        SetTutorials(Script("point", new PressButtonTutorial<Home>(Ui, overlay, screen => screen.button)));
        Trigger();
        var dialog = Game.Host.Run(() => Game.Get<INavigation>().PushSafe<ControlsScreen>());
        // Longer than the five seconds after which a missing target is given up, so a covered
        // target must not count as missing.
        Game.Wait(6);
        Click(dialog.closeButton);
        Game.Wait(1);
        Click(home.button);
        Game.Wait(0.1);
        // One click does both jobs: it reaches the real button and completes the step, which lets
        // the finally step run.
        Assert.Equal((1, "finally"), (home.Clicks, log[^1]));
    }

    private void SetTutorials(params IMetaTutorial[] tutorials) => controller.SetMetaTutorial(tutorials);

    /// <summary>Visits the menu after a battle.</summary>
    private void Trigger()
    {
        interruptions.StartBreak();
        // Returns once the start was tried, not when the tutorial ends, so endless scripts go on
        // running behind the test.
        Game.Host.Run(() => Task.FromResult(controller.TryStartTutorial()));
        Game.Wait(0.1);
    }

    /// <summary>
    /// The name is logged before the given steps, so it appears even if one of them throws or
    /// hangs. The last command cannot be cancelled and therefore still logs after a cancellation.
    /// </summary>
    private CompositeTutorial Script(string name, params IMetaTutorial[] steps) => new(() => true, [Log(name), .. steps],
        [new TutorialNonCancellableCommand(() => log.Add("finally"))], canSkip: true)
    { ID = name };

    private TutorialCommand Log(string line) => new(() => log.Add(line));

    /// <summary>
    /// The condition stays false, so only the token can end this step.
    /// </summary>
    private static TutorialAsyncCommand Endless() => new(token => Frames.Until(() => false, token));
}
