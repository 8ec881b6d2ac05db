/*
 * Checks how screens react when the internet goes away. The constructor wires a stubbed
 * reachability, real conditions and observers into ConnectionLostInitializer, with Online as the
 * screen that needs a connection. The tests then switch the stub and read the top layout, the
 * collected reports and the number of reloads. The restriction test builds its own restriction,
 * which refuses a screen before it opens, and collects its reports in the same list.
 */
using Skirmish.App.Connection;
using Skirmish.Data.Levels;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Meta;
using Skirmish.Game.Tests.Backend;
using Skirmish.LiveOps.Conditions;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Game.Tests.Ui;

public sealed class ConnectionLossTests : ScreenTest
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so reachability, reports and the reload
    /// count start fresh each time.
    /// </summary>
    private readonly StubReachability internet = new();
    private readonly List<PopupInfoAnalyticsData> reports = [];
    private readonly StubGameLoop gameLoop = new();

    public ConnectionLossTests()
    {
        // The reload observer below gets this container, so leaving through the message raises a
        // counter here and restarts nothing.
        Game.Get<IServicesContainer>().Register(gameLoop);
        var conditions = new ConditionsService();
        conditions.Register(new HasInternetConnectionConditionProcessor(internet));
        conditions.Register(new IsCurrentLayoutConditionProcessor(Ui));
        var parameters = new ConnectionHandlerParameters(typeof(Online));
        var tutorials = Game.Get<IMetaTutorialController>();
        var reloadPipeline = new ConnectionLostReloadPipelineObserver(Game.Get<IServicesContainer>(), Ui);
        reloadPipeline.Subscribe(reports.Add);
        // Initialize comes last, when the conditions are registered and the reports are
        // subscribed, so no early loss goes unrecorded.
        new ConnectionLostInitializer(
            internet, conditions, Ui, new CancelTutorialsObserver(tutorials, Game.Get<AutoBattlerTutorialController>()),
            reloadPipeline, new CancelConcreteMetaTutorialsObserver(tutorials, parameters.TutorialsToCancel), parameters)
            .Initialize();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_message_leads_out_of_a_screen_that_needs_the_internet_and_ends_its_tutorial(bool isLostBefore)
    {
        var tutorials = Game.Get<AutoBattlerTutorialController>();
        tutorials.Initialize([new BlockingTutorial(tutorials)]);
        // With true the connection is gone before the screen opens, and the assignment below
        // repeats the same value, so the loss must be noticed on opening. With false it is lost
        // under an open screen.
        if (isLostBefore) internet.IsInternetReachable = false;
        var screen = Game.Open<Online, object>("data");
        internet.IsInternetReachable = false;
        Game.Wait(1);

        // Single also rules out a second report for the same loss.
        Assert.Equal(typeof(Online), Assert.Single(reports).LayoutType);
        var message = Assert.IsType<ConfirmationLayout>(Ui.GetTopLayout());
        Click(message.view.GetButton(ButtonRole.Continue).Button);
        Game.Wait(1);
        // Continue must cause exactly one reload, destroy the screen and leave no layout behind,
        // not even the message.
        Assert.Equal((1, false, null), (gameLoop.Reloads, screen.IsAlive(), Ui.GetTopLayout()));
    }

    [Fact]
    public void Other_screens_stay_open()
    {
        var screen = Game.Open<Home, object>("data");
        internet.IsInternetReachable = false;
        // Going offline and back before the wait must leave no late message over Home, which is
        // not among the screens that need a connection.
        internet.IsInternetReachable = true;
        Game.Wait(1);
        Assert.Same(screen, Ui.GetTopLayout());
        Assert.Empty(reports);
    }

    [Fact]
    public void Restricted_screen_is_refused_only_while_offline()
    {
        // Takes the place of the constructor's observers here: it is asked before a screen opens,
        // so it needs its own subscription to reports.
        var restriction = new InternetReachabilityRestriction(
            Ui, internet, Game.Get<ILocalizationManager>(), new(typeof(Online)));
        restriction.Subscribe(reports.Add);
        var manager = new LayoutRestrictionsManager([restriction]);
        internet.IsInternetReachable = true;
        Assert.True(manager.CheckLayoutAndShowRestriction<Online>());
        internet.IsInternetReachable = false;
        Assert.True(manager.CheckLayoutAndShowRestriction<Home>());
        Assert.False(manager.CheckLayoutAndShowRestriction<Online>());
        Game.Wait(1);
        Assert.IsType<ConfirmationLayout>(Ui.GetTopLayout());
        // Single proves that the two permitted checks, Online while connected and Home while
        // offline, reported nothing.
        Assert.Equal(("no_internet", "You are offline", typeof(Online)),
            reports.Select(report => (report.Type, report.Header, report.LayoutType)).Single());
    }

    private sealed class BlockingTutorial(AutoBattlerTutorialController controller) : AutoBattlerTutorialPhaseAbstract(controller)
    {
        public override string Id => "blocking";

        /// <summary>
        /// The condition is never true, so the wait ends through its token alone. The tutorial
        /// therefore has to be cancelled from outside, and until then its raycaster stays blocked.
        /// </summary>
        public override void Initialize() => Run(token =>
        {
            Overlay.Initialize();
            Overlay.SetActiveCanvas(true);
            Overlay.TutorialGraphicRaycaster.IsBlocked = true;
            return Frames.Until(() => false, token);
        }).Forget();
    }

    private sealed class StubGameLoop : IGamePipelineManager
    {
        public int Reloads { get; private set; }

        public void ReloadPipeline() => Reloads++;
    }
}
