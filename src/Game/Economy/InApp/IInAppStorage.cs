using Skirmish.Data.Purchase;
using Skirmish.Storage;

namespace Skirmish.Economy.InApp;

public interface IInAppStorage
{
    /// <summary>The finished transactions.</summary>
    IEnumerable<InAppTransaction> Transactions { get; }

    /// <summary>Makes the transaction the active one of its product.</summary>
    void TransactionInitiate(InAppTransaction transaction);

    void TransactionComplete(InAppTransaction transaction);

    void TransactionFail(InAppTransaction transaction);

    /// <summary>Without an active transaction, returns an unstored one with the placement "unknown" and no id.</summary>
    InAppTransaction GetActiveTransactionSafe(BillingProduct product);

    /// <inheritdoc cref="IStorageService.IsBeingReplaced"/>
    bool IsBeingReplaced { get; }
}

/// <summary>Each stream emits the full list after a change.</summary>
public interface IInAppStorageObservable
{
    IObservable<IEnumerable<InAppTransaction>> TransactionsChanged { get; }

    IObservable<IEnumerable<InAppTransaction>> ActiveTransactionsChanged { get; }
}
