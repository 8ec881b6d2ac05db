using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

/// <summary>Charges prices by dispatching each to the processor registered for its exact type.</summary>
public interface IPricesService
{
    /// <summary>Raised for every payment in the game, either inside <see cref="Purchase"/> or later.</summary>
    event Action<IPriceResult>? PurchaseResult;

    bool CanPurchase(IPrice price, string placement, params IParameter[] parameters);
    void Purchase(IPrice price, string placement, string transactionId, params IParameter[] parameters);
    string GetPriceString(IPrice price, params IParameter[] parameters);
    void Register<T>(T processor) where T : IPriceProcessor;
    void Unregister<T>(T processor) where T : IPriceProcessor;
    IPriceProcessor GetProcessor(IPrice price);
}
