/*
 * Extends the offers service with registration of the processors that convert offer templates.
 */
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Dynamic;

public interface IDynamicOffersService : IOffersService
{
    void RegisterDynamic<T>(T processor) where T : IDynamicOfferProcessor;

    void UnregisterDynamic<T>(T processor) where T : IDynamicOfferProcessor;
}
