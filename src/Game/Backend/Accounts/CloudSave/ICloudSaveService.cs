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

    /// <summary>Raised after the player's choice of a save was applied, or a cloud save was taken without a question.</summary>
    event Action? DataSynced;

    /// <summary>Raised before the player is asked to choose a save.</summary>
    event Action? UserSelect;

    /// <summary>Raised after the choice: 0 for the save on this computer, 1 for the cloud save.</summary>
    event Action<int>? UserSelected;

    /// <summary>
    /// Whether a cloud save has replaced the progress on this computer. Nothing is saved from then on until the game restarts,
    /// because its services still have the old progress.
    /// </summary>
    bool IsProgressReplaced { get; }

    /// <summary>Whether the player still has to choose between two saves. The next activation asks.</summary>
    bool IsAnswerMissing { get; }

    /// <summary>Whether the last sync is still waiting for the server, or has ended without its answer.</summary>
    bool IsServerUnavailable { get; }

    /// <summary>Null before <see cref="Initialize"/>, as is the other provider.</summary>
    IStorageProvider? StorageProviderLocal { get; }

    IStorageProvider? StorageProviderCloud { get; }

    /// <param name="parameters">Can contain the two storage providers and their serializer settings.</param>
    Task Initialize(params IParameter[] parameters);

    /// <summary>
    /// Starts the first sync if the player is logged in. Waits for it only briefly, but for a question to the player until it is
    /// answered, and for a chosen save until it is loaded or the server does not answer.
    /// </summary>
    Task Startup(params IParameter[] parameters);

    /// <summary>
    /// Logs the player in and starts the sync if it is not active or the parameters force it. Waits like <see cref="Startup"/>.
    /// Throws only if the log-in does.
    /// </summary>
    Task Activate(params IParameter[] parameters);

    /// <summary>Ends the sync, its start and its question, which belong to an account that the player has left.</summary>
    Task Interrupt();

    /// <summary>Whether the player gets an account without further conditions, as after a purchase.</summary>
    void SetForceActivate(bool value);

    /// <summary>Saves a purchase, or starts the sync if it is not active.</summary>
    void PurchaseSuccess(BillingProduct product, string placement);

    /// <summary>Uploads the changes since the last upload, or starts the sync if it is not active.</summary>
    Task Save();

    /// <summary>
    /// Uploads everything before a change of the account. Returns whether the server has stored it. If another device has
    /// replaced the cloud save, the next activation asks the player.
    /// </summary>
    Task<bool> SaveAll();

    /// <summary>Deletes the progress on this computer and on the server.</summary>
    Task Reset();
}

/// <summary>The activation defers its questions to the next one without this parameter.</summary>
public sealed record CloudSaveActivateSilentParameter : IParameter;
