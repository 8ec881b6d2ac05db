/*
 * Wires the reactions to a lost and a restored connection. One ConnectionHandlerParameters
 * instance supplies the screens, the conditions and the tutorial ids to both sides. The two
 * initializers are registered as IInitializable, through which startup begins their subscriptions,
 * and as IDisposable, through which they end.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Startup;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Tutorials;

namespace Skirmish.App.Connection;

public static class InternetConnectionHandlerInstaller
{
    public static void Install(IAppContainer container)
    {
        // A new screen that needs the internet has to be added here, otherwise a loss of
        // connection does not move the player out of it.
        container.RegisterInstance(new ConnectionHandlerParameters(
            typeof(ArenaLayout), typeof(ArenaRewardInfoLayout), typeof(ArenaMemberProfile), typeof(ChallengeListLayout),
            typeof(AutoBattlerPreviewLayout), typeof(IdleIncomeLayout)));
        // ConnectionLostInitializer asks for the concrete class, while listeners for shown
        // messages ask for the observable.
        container.Register<ConnectionLostReloadPipelineObserver>()
            .As<ConnectionLostReloadPipelineObserver, IObservable<PopupInfoAnalyticsData>>();
        container.Register<CancelTutorialsObserver>();
        // This observer and the next take a list of strings, which is not registered here, so
        // factory methods supply it.
        container.Register(CreateCancelConcreteMetaTutorialsObserver);
        container.Register(CreateStartConcreteMetaTutorialsObserver);
        container.Register<ConnectionRestoredInitializer>().As<IInitializable, IDisposable>();
        container.Register<ConnectionLostInitializer>().As<IInitializable, IDisposable>();
    }

    private static CancelConcreteMetaTutorialsObserver CreateCancelConcreteMetaTutorialsObserver(IAppResolver resolver) =>
        new(resolver.Resolve<IMetaTutorialController>(), resolver.Resolve<ConnectionHandlerParameters>().TutorialsToCancel);

    /// <summary>
    /// Uses the same list as the cancelling observer, so what a loss cancels is what a return
    /// starts.
    /// </summary>
    private static StartConcreteMetaTutorialsObserver CreateStartConcreteMetaTutorialsObserver(IAppResolver resolver) =>
        new(resolver.Resolve<IMetaTutorialController>(), resolver.Resolve<ConnectionHandlerParameters>().TutorialsToCancel);
}
