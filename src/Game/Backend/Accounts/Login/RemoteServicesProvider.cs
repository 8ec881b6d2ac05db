/*
 * Answers the questions of the game-server client about the game and its player. Language, level
 * and progress are read from the injected services at each call, so nothing here has to be
 * refreshed when they change.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skirmish.Data.Users;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.Login;

public sealed class RemoteServicesProvider(ILocalizationManager localization, IUserService userService) : IRemoteServicesProvider
{
    public string AppKey => "duskfall";

    // A player's name can look like a date.
    public JsonSerializerSettings SettingsSerializing => new() { DateParseHandling = DateParseHandling.None };
    public JsonSerializerSettings SettingsDeserializing => new() { DateParseHandling = DateParseHandling.None };

    public string GetUserLangTag()
    {
        // The name must equal a culture's English name exactly: "German" gives "de", while a name
        // that no culture has gives "en".
        var language = localization.GetCurrentLanguage().ToString();
        var tag = CultureInfo.GetCultures(CultureTypes.AllCultures)
            .FirstOrDefault(culture => culture.EnglishName == language)?.Name ?? "en";
        DevLog.Log(RemoteServices.Tag, $"Language tag: {tag}; System language: {language}");
        return tag;
    }

    public int GetUserLevel() => userService.Me().LevelIndex + 1;
    public int GetUserPlayingTime() => (int)RealTime.Now;
    /// <summary>
    /// Indexes 0 and 1 count as no progress. RemoteServicesManager then lets the progress of
    /// another account replace this one without a question.
    /// </summary>
    public bool HasUserProgress() => userService.Me().CurrentLevelIndex > 1;
    public bool IsDebugUser() => TarnWrapper.ConfigManager.IsDebugUser();

    public IStorageData[] GetRequiredStorages() =>
        [new ChunkStorageData("user_data"), new StorageSyncMetadata("storage_sync_metadata", "CloudSaveMetadata")];
}
