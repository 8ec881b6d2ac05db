/*
 * Connects the injected offer processors to the offers service by giving its Register and
 * Unregister to ProcessorsContext.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.LiveOps.Offers;

public interface IOffersContext : IDisposable;

public sealed class OffersContext(IEnumerable<IOfferProcessor> processors, IOffersService offersService)
    : ProcessorsContext<IOfferProcessor>(processors, offersService.Register, offersService.Unregister), IOffersContext;
