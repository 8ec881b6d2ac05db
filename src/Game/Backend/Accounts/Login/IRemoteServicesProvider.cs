using Newtonsoft.Json;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>What the game server's client needs to know about the game.</summary>
public interface IRemoteServicesProvider
{
    /// <summary>The game's id at the server.</summary>
    string AppKey { get; }

    JsonSerializerSettings SettingsSerializing { get; }
    JsonSerializerSettings SettingsDeserializing { get; }

    /// <summary>The language as a culture name such as "en".</summary>
    string GetUserLangTag();

    /// <summary>The number of the level to play next, without the tutorial levels.</summary>
    int GetUserLevel();

    /// <summary>Seconds since the start of the game.</summary>
    int GetUserPlayingTime();

    /// <summary>Whether the player has completed a level.</summary>
    bool HasUserProgress();

    bool IsDebugUser();

    /// <summary>New, empty records of what the player sees of a save when choosing one.</summary>
    IStorageData[] GetRequiredStorages();
}
