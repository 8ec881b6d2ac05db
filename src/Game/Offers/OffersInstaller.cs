/*
 * Registers the services, contexts and processors for ordinary and dynamic offers in the app
 * container. Several processors share one interface, so each kind of offer is handled by its own
 * class behind IOfferProcessor or IDynamicOfferProcessor.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;
using Skirmish.Offers.Dynamic;
using Skirmish.Offers.Shops;

namespace Skirmish.Offers;

public static class OffersInstaller
{
    public static void Install(IAppContainer container)
    {
        // The object the factory creates serves both interfaces, so a caller of IOffersService
        // goes through the same decorated service as the dynamic offers do.
        container.RegisterFromFactory((DynamicOfferServiceDecoratorFactory factory) => factory.Create())
            .As<IOffersService, IDynamicOffersService>();
        container.Register<OffersServiceAdapter>().As<IOffersServiceAdapter>().NonLazy<IOffersServiceAdapter>();
        container.Register<CommonOfferProcessor>().As<IOfferProcessor>();
        container.Register<ConsumableOfferProcessor>().As<IOfferProcessor>();
        container.Register<NonConsumableOfferProcessor>().As<IOfferProcessor>();
        // Of the three dynamic processors only this one is also registered as IInitializable;
        // without that interface it would not be found among the startup initializers.
        container.Register<NewUnitDynamicOfferProcessor>().As<IDynamicOfferProcessor, IInitializable>();
        container.Register<PriorityUnitDynamicOfferProcessor>().As<IDynamicOfferProcessor>();
        container.Register<UpgradeUnitDynamicOfferProcessor>().As<IDynamicOfferProcessor>();
        container.Register<DynamicOffersContext>().As<IDynamicOffersContext, IDisposable>().NonLazy<IDynamicOffersContext>();
        container.Register<OffersContext>().As<IOffersContext, IDisposable>().NonLazy<IOffersContext>();
        container.Register<OffersActivitySetter>().As<IInitializable>();
    }
}
