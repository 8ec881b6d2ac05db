/*
 * Carries the reason for a refused purchase to the code that reports it.
 */
using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp;

public sealed class InAppPurchaseException(string message, BillingFailureReason reason) : Exception(message)
{
    public BillingFailureReason Reason => reason;
}
