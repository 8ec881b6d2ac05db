/*
 * Fixes the order of a synchronous purchase: check, charge, then report through PurchaseResult.
 * Subclasses supply the check, the charge and the texts.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Prices;

/// <summary>Base class of the processors that charge and raise their result inside <see cref="Purchase"/>.</summary>
public abstract class ImmediatePriceProcessor<T> : IPriceProcessor<T> where T : IPrice
{
    public event Action<IPriceResult>? PurchaseResult;

    public abstract bool CanPurchase(T price, string placement, params IParameter[] parameters);

    public abstract string GetPriceAsString(T price, params IParameter[] parameters);

    public void Purchase(T price, string placement, string transactionId, params IParameter[] parameters)
    {
        // The charge runs only if the check passes. UserPriceProcessor relies on this, since its
        // TryCharge does not look at the balance.
        IPriceResult result = CanPurchase(price, placement, parameters) && TryCharge(price, placement)
            ? new PriceResultSuccess(price, placement, transactionId, parameters)
            : new PriceResultFail(price, placement, transactionId, GetFailureMessage(price), -1, parameters);
        // Success and failure are both reported here; nothing is returned to the caller.
        PurchaseResult?.Invoke(result);
    }

    protected abstract bool TryCharge(T price, string placement);

    protected abstract string GetFailureMessage(T price);
}
