/*
 * Passes the processors to the base context together with the service's RegisterDynamic and
 * UnregisterDynamic as its register and unregister actions.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.Offers.Dynamic;

public interface IDynamicOffersContext : IDisposable;

public sealed class DynamicOffersContext(IEnumerable<IDynamicOfferProcessor> processors, IDynamicOffersService service)
    : ProcessorsContext<IDynamicOfferProcessor>(processors, service.RegisterDynamic, service.UnregisterDynamic),
        IDynamicOffersContext;
