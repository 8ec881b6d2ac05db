/*
 * Registers the services of the progressive offer chains and, at startup, passes the configured
 * chains to the service. The initializer then registers the condition that tests whether a chain
 * is bought, which relies on the service knowing its chains.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Offers.Activities;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.Progressive;

public static class ProgressiveOffersInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ProgressiveOffersAnalyticsRepository>().As<IProgressiveOffersAnalyticsRepository>();
        container.Register<ProgressiveOfferAnalytics>().As<IProgressiveOfferAnalytics>();
        container.Register<ProgressiveOfferRepository>().As<IProgressiveOfferRepository>();
        // The service that sells the steps is also the receiver to which
        // ProgressiveOfferRewardProcessor reports each granted step, so one class handles both
        // ends of a purchase.
        container.Register<ProgressiveOffersService>()
            .As<IProgressiveOffersService, IProgressiveOffersRewardReceiver, IDisposable>();
        container.Register<ProgressiveOffersInitializer>().As<IInitializable>();
    }
}

internal sealed class ProgressiveOffersInitializer(
    IProgressiveOffersService service, IConfigDataService configDataService, IConditionsService conditionsService)
    : IInitializable
{
    public void Initialize()
    {
        // Chains without readable offers are filtered out here, so the service can use the offers
        // of each chain in All without null checks.
        service.Initialize(configDataService.GetActivities<IProgressiveOfferActivity>(
            Constants.ConfigConstants.PROGRESSIVE_OFFERS, activity => (activity.ProgressiveOffer?.Offers).AreReadable()));
        // Comes after the service is initialized, because the check looks chains up in All, which
        // is empty until then, and an unknown id throws.
        conditionsService.Register(new IsProgressiveOfferBoughtConditionProcessor(service));
    }
}
