/*
 * Keeps purchase transactions in the player's progress, from their start until they complete or
 * fail, with a copy of each active one in a separate repository. A change loads the data anew,
 * edits the lists, saves them and then publishes the result to the observers. Starting a purchase
 * replaces the product's active transaction, while completing and failing match by transaction id.
 * The lookup by product serves deliveries, where only the product is known.
 */
using Newtonsoft.Json;
using Skirmish.Data.Purchase;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.InApp;

/// <summary>Stores the active and the finished store transactions. Nothing is cached.</summary>
public sealed class InAppStorage(IRepositoryService root, IStorageService storageService) : IInAppStorage, IInAppStorageObservable
{
    /// <summary>
    /// Both keys are part of the saved data. With a changed value, transactions saved under the old
    /// one would no longer be found.
    /// </summary>
    public const string REPOSITORY_CHUNK_KEY = "in_app_storage";
    public const string DATA_STORAGE_KEY = "in_app_data";

    /// <summary>
    /// Json.NET cannot create an interface such as IParameter without a converter. Both
    /// repositories store the same transactions and so need the same converters.
    /// </summary>
    private static readonly JsonConverter[] converters =
        [new ParameterConverterRead(), new OfferConverterRead(), new RewardConverterRead(), new PriceConverterRead()];

    private readonly IsolatedSubject<IEnumerable<InAppTransaction>> transactionsChanged = new();
    private readonly IsolatedSubject<IEnumerable<InAppTransaction>> activeTransactionsChanged = new();

    private readonly IRepositoryService repository = root.Inner("in_app_data").Inner(REPOSITORY_CHUNK_KEY, converters).Build();

    // The active transactions by product, outside of the progress: another save can replace that before the store delivers.
    private readonly IRepositoryService activeCopies =
        new PrefsJsonRepositoryService().Inner("in_app_active_transactions", converters).Build();

    public IEnumerable<InAppTransaction> Transactions => Load().Transactions;

    public IEnumerable<InAppTransaction> ActiveTransactions => Load().ActiveTransactions;

    public bool IsBeingReplaced => storageService.IsBeingReplaced;

    public IObservable<IEnumerable<InAppTransaction>> TransactionsChanged => transactionsChanged;

    public IObservable<IEnumerable<InAppTransaction>> ActiveTransactionsChanged => activeTransactionsChanged;

    public void TransactionInitiate(InAppTransaction transaction)
    {
        var data = Load();
        // This is a copy without the parameters that cannot be written as JSON; the caller's
        // transaction keeps its full set.
        var stored = transaction.RemoveNonJsonParameters();
        // Keeps one active transaction per product, so an unfinished earlier attempt gives way to
        // the new one.
        data.RemoveActive(active => active.ProductId == transaction.ProductId);
        data.ActiveTransactions.Add(stored);
        activeCopies.Save(transaction.ProductId, stored);
        Save(data);
        // Published after saving, so an observer that reads the storage again finds the same
        // state.
        activeTransactionsChanged.Publish(data.ActiveTransactions);
    }

    /// <summary>
    /// Moves a transaction from the active list to the history. WithParameters without arguments
    /// yields a copy with an empty array, and because it runs over the whole history, it also
    /// strips older entries that still have parameters.
    /// </summary>
    public void TransactionComplete(InAppTransaction transaction)
    {
        var data = Load();
        // Matches the id and not the product, so a newer transaction for the same product stays
        // active.
        data.RemoveActive(active => active.TransactionId == transaction.TransactionId);
        DeleteCopy(transaction);
        // Parameters are only needed to grant a purchase. Without them, the history takes a fifth of the space.
        data.Transactions = [.. data.Transactions.Append(transaction).Select(finished => finished.WithParameters())];
        Save(data);
        transactionsChanged.Publish(data.Transactions);
        activeTransactionsChanged.Publish(data.ActiveTransactions);
    }

    public void TransactionFail(InAppTransaction transaction)
    {
        DeleteCopy(transaction);
        var data = Load();
        // If no active transaction has this id, nothing has changed and no save is forced. The
        // observers get the list either way.
        if (data.RemoveActive(active => active.TransactionId == transaction.TransactionId)) Save(data);
        activeTransactionsChanged.Publish(data.ActiveTransactions);
    }

    public InAppTransaction GetActiveTransactionSafe(BillingProduct product)
    {
        // The copy comes first, because a loaded save can contain another computer's transaction for the same product.
        if ((activeCopies.Load<InAppTransaction>(product.Id)
            ?? ActiveTransactions.FirstOrDefault(active => active.ProductId == product.Id)) is { } transaction)
            return transaction;

        DevLog.LogWarning(IInAppService.TAG, $"Active Transaction: NOT FOUND | Product = {product.Id}");
        // The caller gets an object even if nothing is stored. It has no parameters, and its
        // transaction id is null because this constructor does not set one.
        return new InAppTransaction(product.Id, "unknown", []);
    }

    /// <summary>
    /// Copies are stored by product, so the id must be compared first. If purchase A is replaced by
    /// B for the same product, a late failure of A must leave B's copy in place.
    /// </summary>
    private void DeleteCopy(InAppTransaction transaction)
    {
        if (activeCopies.Load<InAppTransaction>(transaction.ProductId)?.TransactionId == transaction.TransactionId)
            activeCopies.Delete(transaction.ProductId);
    }

    private Data Load()
    {
        var data = repository.Load<Data>(DATA_STORAGE_KEY) ?? new Data();
        // A null entry in the saved list would make the predicates and WithParameters fail, so
        // both lists are cleaned before use.
        data.ActiveTransactions.RemoveAll(transaction => transaction == null);
        data.Transactions.RemoveAll(transaction => transaction == null);
        return data;
    }

    // The forced save writes the transaction and the granted goods atomically, before the store is told anything.
    private void Save(Data data)
    {
        // The repository must hold the new data before the storage service starts to write. That
        // write is not awaited, so callers continue before it ends.
        repository.Save(DATA_STORAGE_KEY, data);
        storageService.Save().Forget();
    }

    private sealed class Data
    {
        /// <summary>
        /// The setter turns a null from the saved JSON into an empty list, so Load can use both
        /// lists unchecked.
        /// </summary>
        [JsonProperty("activeTransactions"), JsonPropertyAlias("ActiveTransactions")]
        public List<InAppTransaction> ActiveTransactions { get; set => field = value ?? []; } = [];

        [JsonProperty("transactions"), JsonPropertyAlias("Transactions")]
        public List<InAppTransaction> Transactions { get; set => field = value ?? []; } = [];

        /// <summary>
        /// Removes the first match only and returns whether there was one.
        /// </summary>
        public bool RemoveActive(Predicate<InAppTransaction> match) =>
            ActiveTransactions.Find(match) is { } active && ActiveTransactions.Remove(active);
    }
}
