/*
 * Hides the choice of the service class behind the interface; a second call creates a second,
 * independent service.
 */
using Skirmish.Economy.InApp.Billing;

namespace Skirmish.Economy.InApp;

public sealed class InAppServiceFactory(
    IInAppConfig config, IInAppStorage storage, IInAppAnalyticsProvider analyticsProvider, IBillingPlatform platform)
{
    public IInAppService Create() => new InAppServiceAndroid(config, storage, analyticsProvider, platform);
}
