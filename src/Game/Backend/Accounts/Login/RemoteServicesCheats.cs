/*
 * Connects the static switches of RemoteServices with the host's preferences. Creating an instance
 * loads the saved values and applies them at once, the properties then read and write the static
 * switches directly, and Save writes their current state back.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Developer switches that make sessions fail. They persist across runs.</summary>
public interface IRemoteServicesCheats
{
    /// <inheritdoc cref="RemoteServices.RefreshSessionThrow401"/>
    bool RefreshSessionThrow401 { get; set; }

    /// <inheritdoc cref="RemoteServices.SessionIsAlwaysInvalid"/>
    bool SessionAlwaysInvalid { get; set; }

    /// <summary>
    /// Changes through the properties take effect at once, but they are lost at the end of the run
    /// without this call.
    /// </summary>
    void Save();
}

public sealed class RemoteServicesCheats : IRemoteServicesCheats
{
    private const string CHEATS_STORAGE_KEY = "cheats_storage";

    /// <summary>
    /// The initializer runs before the constructor body, which relies on the loaded values.
    /// </summary>
    private readonly CheatsStorage cheatsStorage = Load();

    public RemoteServicesCheats()
    {
        // Overwrites the static switches, so creating another instance discards changes that were
        // not saved.
        RefreshSessionThrow401 = cheatsStorage.RefreshSessionThrow401;
        SessionAlwaysInvalid = cheatsStorage.SessionAlwaysInvalid;
    }

    public bool RefreshSessionThrow401
    {
        get => RemoteServices.RefreshSessionThrow401;
        set => RemoteServices.RefreshSessionThrow401 = value;
    }

    public bool SessionAlwaysInvalid
    {
        get => RemoteServices.SessionIsAlwaysInvalid;
        set => RemoteServices.SessionIsAlwaysInvalid = value;
    }

    public void Save()
    {
        // The setters do not touch cheatsStorage, so the current values have to be copied before
        // they are serialized.
        cheatsStorage.RefreshSessionThrow401 = RefreshSessionThrow401;
        cheatsStorage.SessionAlwaysInvalid = SessionAlwaysInvalid;
        Host.Current.Preferences.SetString(CHEATS_STORAGE_KEY, JsonConvert.SerializeObject(cheatsStorage));
        // The commit is not awaited, so Save can return before the values are written.
        Host.Current.Preferences.Commit().Forget();
    }

    private static CheatsStorage Load()
    {
        var text = Host.Current.Preferences.GetString(CHEATS_STORAGE_KEY, "{}");
        // The default text {} gives an object with both switches off. The text null deserializes
        // to null, which the fallback replaces.
        try { return JsonConvert.DeserializeObject<CheatsStorage>(text) ?? new CheatsStorage(); }
        catch (JsonException error)
        {
            DevLog.LogException(error);
            return new CheatsStorage();
        }
    }

    private sealed class CheatsStorage
    {
        /// <summary>
        /// The property names are the JSON keys. After a rename, a saved value would no longer be
        /// found and would read as false.
        /// </summary>
        public bool RefreshSessionThrow401 { get; set; }
        public bool SessionAlwaysInvalid { get; set; }
    }
}
