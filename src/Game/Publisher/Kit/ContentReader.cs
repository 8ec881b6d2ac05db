using Newtonsoft.Json;

namespace Skirmish.Publisher.Kit;

/// Reads the data files that the game can also start without.
internal static class ContentReader
{
    /// Hands over a file's text if there is such a file. A mistake in it is logged with file and line, and the game goes on.
    public static void Read(string file, Action<string> use)
    {
        if (!Host.Current.Assets.TryGet<string>(file, out var text)) return;
        try { use(text); }
        catch (JsonException error) { Host.Current.Log.Error($"{file}: {error.Message}"); }
    }
}
