using Newtonsoft.Json;
using Skirmish.Engine.Device;

namespace Skirmish.Publisher.Kit;

/// <summary>
/// The last remote configuration with which this version of the game has opened its menu. Without it, a battle pass that the
/// service has extended would end at a start without a connection.
/// </summary>
internal static class ConfigCache
{
    private const string FileName = "remote_config.json";

    private static string? FilePath => Host.Current.Options.UserFolder is { } folder ? Path.Combine(folder, FileName) : null;

    public static RemoteConfig? Read()
    {
        if (!File.Exists(FilePath)) return null;
        try
        {
            var entry = JsonConvert.DeserializeObject<Entry>(File.ReadAllText(FilePath));
            return entry?.Version == Halvor.runtimeInfo.version ? entry.Config : null;
        }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"\"{FileName}\" cannot be read");
            return null;
        }
    }

    /// <summary>Call when the menu has opened, because a configuration that prevents it must not be used again.</summary>
    public static void Write()
    {
        if (Halvor.remoteConfig is not { } config || FilePath is not { } file) return;
        var json = JsonConvert.SerializeObject(new Entry(Halvor.runtimeInfo.version, config));
        try { SafeFile.Write(file, text => text.Write(json)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Host.Current.Log.Exception(error, $"\"{FileName}\" cannot be written");
        }
    }

    private sealed record Entry(string Version, RemoteConfig? Config);
}
