using Newtonsoft.Json;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Developer switches that make sessions fail. They persist across runs.</summary>
public sealed class RemoteServicesCheats
{
    private const string Key = "cheats_storage";

    private static readonly HostLocal<RemoteServicesCheats> current = new(Load);

    public static RemoteServicesCheats Current => current.Value;

    /// <summary>Every refresh of a session fails as if the server had refused it.</summary>
    public bool RefreshSessionThrow401 { get; set; }

    /// <summary>Every session counts as expired.</summary>
    public bool SessionAlwaysInvalid { get; set; }

    public void Save() => Host.Current.Preferences.SetString(Key, JsonConvert.SerializeObject(this));

    private static RemoteServicesCheats Load()
    {
        try { return JsonConvert.DeserializeObject<RemoteServicesCheats>(Host.Current.Preferences.GetString(Key)) ?? new(); }
        catch (JsonException error)
        {
            DevLog.LogException(error);
            return new RemoteServicesCheats();
        }
    }
}
