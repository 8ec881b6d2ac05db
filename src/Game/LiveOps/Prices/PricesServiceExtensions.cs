/*
 * Adds awaitable payments and checks of several prices to the prices service. Each task picks its
 * own result out of the shared PurchaseResult event by transaction id.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

public static class PricesServiceExtensions
{
    /// <summary>
    /// Stops at the first price that cannot be paid and returns true for an empty sequence.
    /// </summary>
    public static bool CanPurchase(
        this IPricesService service, IEnumerable<IPrice> prices, string placement, params IParameter[] parameters) =>
        prices.All(price => service.CanPurchase(price, placement, parameters));

    /// <summary>
    /// The id must be unique among running payments, because the first result that carries it
    /// completes the task.
    /// </summary>
    public static Task<IPriceResult> PurchaseAsync(
        this IPricesService service, IPrice price, string placement, string transactionId, params IParameter[] parameters) =>
        EventResult.First<IPriceResult>(
            handler => service.PurchaseResult += handler,
            handler => service.PurchaseResult -= handler,
            result => result.TransactionId == transactionId,
            () => service.Purchase(price, placement, transactionId, parameters));

    /// <summary>
    /// The new id lets equal prices be paid at the same time without mixing up their results.
    /// </summary>
    public static Task<IPriceResult> PurchaseAsync(
        this IPricesService service, IPrice price, string placement, params IParameter[] parameters) =>
        service.PurchaseAsync(price, placement, Guid.NewGuid().ToString(), parameters);

    /// <summary>Starts all payments at once. The results are in the order of the prices.</summary>
    public static Task<IPriceResult[]> PurchaseAsync(
        this IPricesService service, IEnumerable<IPrice> prices, string placement, params IParameter[] parameters) =>
        Task.WhenAll(prices.Select(price => service.PurchaseAsync(price, placement, parameters)));
}
