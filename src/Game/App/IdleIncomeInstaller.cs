/*
 * Registers the idle income service with its startup steps, its presenter and its analytics. The
 * service and the activator each have an additional debug interface, which keeps the developers'
 * operations apart from those that the game uses.
 */
using Skirmish.AdsAnalytics.Common;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Startup;
using Skirmish.Ui.AutoBattle.IdleIncomes;

namespace Skirmish.App;

/// <summary>The activator must be registered after the initializer, which creates the incomes.</summary>
public sealed class IdleIncomeInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.Register<IdleIncomeService>().As<IIdleIncomeService, IIdleIncomeServiceDebug>();
        container.Register<IdleIncomeInitializer>().As<IInitializable>();
        // The presenter is also a source of RewardedOfferData, so listeners can subscribe to its
        // offers without knowing the class.
        container.Register<IdleIncomePresenter>().As<IPresenter, IObservable<RewardedOfferData>>();
        container.Register<IdleIncomeActivator>().As<IInitializable, IIdleIncomeActivatorDebug, IDisposable>();
        container.Register<IdleIncomeAnalytics>().As<IIdleIncomeAnalytics>();
    }
}
