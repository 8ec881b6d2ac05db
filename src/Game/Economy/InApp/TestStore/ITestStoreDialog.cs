using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp.TestStore;

public enum TestStoreAnswer { Pay, Cancel, Decline, PayLater }

/// <param name="Credit">Null if the developer chooses the outcome of the payment.</param>
/// <param name="CoveredOn">The day on which the credit covers the price, or null if it does so now.</param>
public sealed record TestStoreOrder(BillingProduct Product, string? Credit = null, DateTime? CoveredOn = null);

public interface ITestStoreDialog
{
    Task<TestStoreAnswer> Ask(TestStoreOrder order);
}
