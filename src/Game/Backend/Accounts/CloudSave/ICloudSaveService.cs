using Skirmish.Data.Purchase;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>
/// Keeps a copy of the progress on the game server, and lets the player choose when the server has a newer one.
/// </summary>
public interface ICloudSaveService : IDisposable
{
    const string TAG = "CloudSave";

    /// <summary>Raised before the player is asked to choose a save.</summary>
    event Action? UserSelect;

    /// <summary>Raised after the choice: 0 for the save on this computer, 1 for the cloud save.</summary>
    event Action<int>? UserSelected;

    /// <summary>
    /// Raised when a cloud save has replaced the progress on this computer. Nothing is saved from then on until the game
    /// restarts, because its services still have the old progress.
    /// </summary>
    event Action? DataSynced;

    IStorageProvider StorageProviderLocal { get; }
    IStorageProvider StorageProviderCloud { get; }

    Task Initialize();

    /// <summary>
    /// Logs the player in and starts the first sync. Waits for both only briefly, but for a question to the player until it is
    /// answered.
    /// </summary>
    Task Startup(Func<Task> logIn);

    /// <summary>Starts the sync if it is not active, and logs the player in for it.</summary>
    Task Activate(params IParameter[] parameters);

    /// <summary>
    /// Starts the sync with the account that the player has just logged in to. The progress of a different account replaces this
    /// one; the player is asked first unless the old account has stored it.
    /// </summary>
    Task SwitchAccount(bool isProgressStored);

    /// <summary>Ends the activation without its question, which is obsolete once the player changes the account.</summary>
    Task Interrupt();

    /// <summary>Whether the player gets an account without further conditions, as after a purchase.</summary>
    void SetForceActivate(bool value);

    /// <summary>Saves a purchase, or starts the sync if it is not active.</summary>
    void PurchaseSuccess(BillingProduct product, string placement);

    /// <summary>Uploads the changes since the last upload, or starts the sync if it is not active.</summary>
    Task Save();

    /// <summary>Uploads everything. Returns whether the server has stored it.</summary>
    Task<bool> SaveAll();

    /// <summary>When the progress on this computer was last equal to the cloud save, in UTC; null if never.</summary>
    Task<DateTime?> GetLastSyncTime();

    /// <summary>Deletes the progress on this computer and on the server.</summary>
    Task Reset();
}

/// <summary>The activation defers its questions to the next one without this parameter.</summary>
public sealed record CloudSaveActivateSilentParameter : IParameter;
