/*
 * Sends each price to the processor registered for its runtime type and gathers the results of the
 * registered processors into one PurchaseResult event. Listeners therefore see payments they did
 * not start and must pick out their own, for example by transaction id.
 */
using Skirmish.Data;
using Skirmish.Framework;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

public sealed class PricesService : IPricesService
{
    private readonly ProcessorsRegistry<IPriceProcessor> processorsRegistry = new();

    public event Action<IPriceResult>? PurchaseResult;

    public bool CanPurchase(IPrice price, string placement, params IParameter[] parameters) =>
        GetProcessor(price).CanPurchase(price, placement, parameters);

    public void Purchase(IPrice price, string placement, string transactionId, params IParameter[] parameters) =>
        GetProcessor(price).Purchase(price, placement, transactionId, parameters);

    public string GetPriceString(IPrice price, params IParameter[] parameters) =>
        GetProcessor(price).GetPriceString(price, parameters);

    public void Register<T>(T processor) where T : IPriceProcessor
    {
        // Listens only if the registry accepts the processor, and Unregister stops listening under
        // the same condition.
        if (processorsRegistry.Register(processor.PriceType, processor)) processor.PurchaseResult += OnPurchaseResult;
    }

    public void Unregister<T>(T processor) where T : IPriceProcessor
    {
        if (processorsRegistry.Unregister(processor.PriceType)) processor.PurchaseResult -= OnPurchaseResult;
    }

    /// <summary>
    /// A null price throws here, before any processor is called.
    /// </summary>
    public IPriceProcessor GetProcessor(IPrice price) =>
        processorsRegistry.Get(price?.GetType() ?? throw new ArgumentNullException(null, "Price 'price' is null"));

    /// <summary>
    /// Runs whenever a processor reports, either during Purchase or later.
    /// </summary>
    private void OnPurchaseResult(IPriceResult result) => PurchaseResult.InvokeIsolated(result);
}
