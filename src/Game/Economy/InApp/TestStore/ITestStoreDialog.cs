using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp.TestStore;

public enum TestStoreAnswer { Pay, Cancel, Decline, PayLater }

public interface ITestStoreDialog
{
    Task<TestStoreAnswer> Ask(BillingProduct product);
}
