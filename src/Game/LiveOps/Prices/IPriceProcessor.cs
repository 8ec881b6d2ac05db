/*
 * Lets the prices service charge any IPrice through a processor written for one price type. The
 * generic interface implements the untyped methods by casting the price and forwarding to the
 * typed ones, and PriceType gives the type to register under. Purchase returns nothing, so a
 * processor must report the outcome through PurchaseResult.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

/// <summary>Charges prices of one concrete type.</summary>
public interface IPriceProcessor
{
    Type PriceType { get; }
    event Action<IPriceResult>? PurchaseResult;
    bool CanPurchase(IPrice price, string placement, params IParameter[] parameters);
    void Purchase(IPrice price, string placement, string transactionId, params IParameter[] parameters);
    string GetPriceString(IPrice price, params IParameter[] parameters);
}

public interface IPriceProcessor<T> : IPriceProcessor where T : IPrice
{
    Type IPriceProcessor.PriceType => typeof(T);

    bool IPriceProcessor.CanPurchase(IPrice price, string placement, params IParameter[] parameters) =>
        CanPurchase(Cast(price), placement, parameters);

    void IPriceProcessor.Purchase(IPrice price, string placement, string transactionId, params IParameter[] parameters) =>
        Purchase(Cast(price), placement, transactionId, parameters);

    string IPriceProcessor.GetPriceString(IPrice price, params IParameter[] parameters) =>
        GetPriceAsString(Cast(price), parameters);

    bool CanPurchase(T price, string placement, params IParameter[] parameters);
    void Purchase(T price, string placement, string transactionId, params IParameter[] parameters);
    string GetPriceAsString(T price, params IParameter[] parameters);

    /// <summary>
    /// Throws for null as well as for a wrong type, before the typed method runs. A price of a type
    /// derived from T passes.
    /// </summary>
    private static T Cast(IPrice price) =>
        price is T typed ? typed : throw new ArgumentException($"Price {price} is not of type {typeof(T).Name}");
}
