using Skirmish.Data.Purchase;

namespace Skirmish.Economy.Purchasing;

/// <summary>Why a purchase cannot start.</summary>
public sealed class BuyProductException(
    string message, BillingFailureReason reason = BillingFailureReason.Unknown, bool isNeedToShow = false,
    bool isInternetProblem = false) : Exception(message)
{
    public BillingFailureReason Reason => reason;

    /// <summary>Whether the message is meant for the player.</summary>
    public bool IsNeedToShow => isNeedToShow;

    public bool IsInternetProblem => isInternetProblem;
}
