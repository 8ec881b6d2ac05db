using Newtonsoft.Json;

namespace Skirmish.Publisher.Kit;

/// <summary>Reads optional content files.</summary>
internal static class ContentReader
{
    /// <summary>
    /// Passes the file's text to <paramref name="parse"/> if the file exists. JSON errors are logged, not thrown.
    /// </summary>
    public static void Read(string file, Action<string> parse)
    {
        if (!Host.Current.Assets.TryGet<string>(file, out var text)) return;
        try { parse(text); }
        catch (JsonException error) { Host.Current.Log.Error($"{file}: {error.Message}"); }
    }
}
