/*
 * Accepts every purchase at no charge and reports success at once.
 */
using Skirmish.Data.Prices;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Prices;

public sealed class FreePriceProcessor : IPriceProcessor<FreePrice>
{
    public event Action<IPriceResult>? PurchaseResult;

    public bool CanPurchase(FreePrice price, string placement, params IParameter[] parameters) => true;

    /// <summary>
    /// The event is raised before this method returns, so a handler must be attached beforehand or
    /// the result is lost.
    /// </summary>
    public void Purchase(FreePrice price, string placement, string transactionId, params IParameter[] parameters) =>
        PurchaseResult?.Invoke(new PriceResultSuccess(price, placement, transactionId, parameters));

    public string GetPriceAsString(FreePrice price, params IParameter[] parameters) => "Free";
}
