/*
 * Connects the injected price processors to the prices service by giving its Register and
 * Unregister to ProcessorsContext.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.LiveOps.Prices;

public interface IPricesContext : IDisposable;

public sealed class PricesContext(IEnumerable<IPriceProcessor> processors, IPricesService pricesService)
    : ProcessorsContext<IPriceProcessor>(processors, pricesService.Register, pricesService.Unregister), IPricesContext;
