/*
 * Wires up the auto-battle mode: its config, services, presenters, analytics and the pipeline that
 * plays it. The config comes from a factory that reads the config service, and the other
 * registrations name a class to build. The tutorial has its own installer, which is called last
 * with the same container.
 */
using Skirmish.AdsAnalytics.Common;
using Skirmish.AdsAnalytics.Features;
using Skirmish.App.Battle;
using Skirmish.AutoBattle;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Configs;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Analytics;
using Skirmish.Ui.AutoBattle.Tutorials;

namespace Skirmish.App;

public static class AutoBattlerInstaller
{
    public static void Install(IAppContainer container)
    {
        // A damaged section is logged, and the empty one keeps the mode closed.
        container.Register(resolver =>
            resolver.Resolve<IConfigDataService>().GetOrDefault<AutoBattlerConfig>(AutoBattlerService.CONFIG_NAME) ?? new());
        container.Register<AutoBattlerRepository>().As<IAutoBattlerRepository>();
        container.Register<AutoBattlerService>().As<IAutoBattlerService, IAutoBattlerServiceDebug>();
        container.Register<AutoBattlerInitializer>().As<IInitializable>();
        container.Register<PauseAutoBattlerPresenter>().As<IPresenter>();
        container.Register<MainAutoBattlerPresenter>().As<IPresenter, IDisposable>();
        container.Register<CoreAutoBattlerPresenter>().As<IPresenter>();
        // Also offered as a stream of RewardedOfferData, so a subscriber does not have to know the
        // presenter.
        container.Register<ResultAutoBattlerPresenter>().As<IPresenter, IObservable<RewardedOfferData>>();
        container.Register<AfterAutoBattlerLevelConditionProcessor>().As<IConditionProcessor>();
        container.Register<AutoBattlerAnalyticsRepository>().As<IAutoBattlerAnalyticsRepository>();
        container.Register<AutoBattlerAnalytics>().As<IAutoBattlerAnalytics>();
        container.Register<AnalyticsInitializer>().As<IInitializable, IDisposable>();
        // Registered under its own class, since IGamePipeline alone would not tell it from
        // ArenaPipeline.
        container.Register<AutoBattlerPipeline>();
        AutoBattlerTutorialInstaller.Install(container);
    }
}
