using Skirmish.Publisher.Kit;

namespace Skirmish.Storage;

/// <summary>The newest version of the game that has written the save.</summary>
internal static class SavedGameVersion
{
    private const string Key = "newest_game_version";

    /// <summary>True if the player has gone back to an older version of the game.</summary>
    public static bool IsNewer =>
        Version.TryParse(Preferences.GetString(Key), out var saved) && saved > Version.Parse(Halvor.runtimeInfo.version);

    private static Engine.Device.Preferences Preferences => Host.Current.Preferences;

    public static void Update()
    {
        if (!IsNewer) Preferences.SetString(Key, Halvor.runtimeInfo.version);
    }
}
