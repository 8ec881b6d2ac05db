/*
 * Adapts a payment written as a task to the event-based price processor. Purchase starts the task
 * and returns without its outcome, which OnPurchaseResult later reports.
 */
using Skirmish.Data;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

/// <summary>A processor with an awaitable payment. An exception in the payment is logged and reported as a failure.</summary>
public interface IPriceProcessorAsync<T> : IPriceProcessor<T> where T : IPrice
{
    void IPriceProcessor<T>.Purchase(T price, string placement, string transactionId, params IParameter[] parameters) =>
        PurchaseAndReport(price, placement, transactionId, parameters).Forget();

    Task<IPriceResult> PurchaseAsync(T price, string placement, string transactionId, params IParameter[] parameters);

    /// <summary>Raises <see cref="IPriceProcessor.PurchaseResult"/>.</summary>
    void OnPurchaseResult(IPriceResult result);

    private async Task PurchaseAndReport(T price, string placement, string transactionId, IParameter[] parameters)
    {
        IPriceResult result;
        try { result = await PurchaseAsync(price, placement, transactionId, parameters); }
        catch (Exception error)
        {
            DevLog.LogException(error);
            result = new PriceResultFail(price, placement, transactionId, error.Message, -1, parameters);
        }
        // Stands outside the try block, so an exception thrown while reporting cannot turn a
        // finished payment into a second, failed result.
        OnPurchaseResult(result);
    }
}
