using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.LiveOps.Prices;

/// <summary>The outcome of one payment. It returns the caller's placement, transaction id and parameters unchanged.</summary>
public interface IPriceResult
{
    IPrice Price { get; }
    string Placement { get; }
    string TransactionId { get; }
    IParameter[] Parameters { get; }
}

public record PriceResultSuccess(IPrice Price, string Placement, string TransactionId, params IParameter[] Parameters)
    : IPriceResult;

/// <summary>A failed payment. The processor defines the <see cref="Reason"/> codes.</summary>
public record PriceResultFail(
    IPrice Price, string Placement, string TransactionId, string Message, int Reason, params IParameter[] Parameters)
    : IPriceResult;

/// <summary>For callers that report a failed payment as an exception.</summary>
public sealed class PriceResultException(IPriceResult priceResult) : Exception
{
    public IPriceResult PriceResult => priceResult;
}
