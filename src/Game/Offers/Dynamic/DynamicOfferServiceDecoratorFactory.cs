using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Dynamic;

public sealed class DynamicOfferServiceDecoratorFactory(IOffersConfig offersConfig)
{
    /// <summary>The service is initialized here, before any initializer adds offers to it.</summary>
    public DynamicOffersServiceProxy Create()
    {
        var proxy = new DynamicOffersServiceProxy(new OffersService(offersConfig));
        proxy.Initialize();
        return proxy;
    }
}
