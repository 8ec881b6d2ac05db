using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Synchronous asset loading that logs failures instead of throwing.</summary>
public static class ResourceManagerExt
{
    /// <summary>In seconds.</summary>
    public const double SINGLE_LOAD_TIMEOUT_WARNING = 0.5;

    /// <param name="path">The asset key.</param>
    /// <param name="nullable">If true, a missing asset is not logged.</param>
    public static T? LoadResource<T>(string path, bool nullable = false) where T : class
    {
        var host = Host.Current;
        var start = Stopwatch.GetTimestamp();
        try
        {
            var asset = host.Assets.Contains(path) ? host.Assets.Get<T>(path) : null;
            if (asset == null && !nullable) host.Log.Error($"Can't load resource: {path}");
            ShowLoadingWarning(path, start, SINGLE_LOAD_TIMEOUT_WARNING);
            return asset;
        }
        catch (Exception)
        {
            host.Log.Error($"FAILURE! Can't load resource: {path}");
            return null;
        }
    }

    public static bool TryLoadSprite(string path, [NotNullWhen(true)] out Sprite? sprite) =>
        (sprite = LoadResource<Sprite>(path, nullable: true) ?? LoadAtlasSprite(path)) != null;

    /// <summary>"icons/coin" is the sprite "coin" of the atlas "icons".</summary>
    public static Sprite? LoadAtlasSprite(string path)
    {
        try
        {
            var separator = path.LastIndexOf('/');
            if (separator < 0) throw new AssetException("The path names no atlas.");
            return Host.Current.Assets.Get<SpriteAtlas>(path[..separator])[path[(separator + 1)..]];
        }
        catch (Exception error)
        {
            Host.Current.Log.Error($"FAILURE! Can't load resource: '{path}' {error.Message}");
            return null;
        }
    }

    /// <summary><paramref name="start"/> is a <see cref="Stopwatch"/> timestamp; the timeout is in seconds.</summary>
    public static void ShowLoadingWarning(string path, long start, double timeout)
    {
        if (Stopwatch.GetElapsedTime(start).TotalSeconds > timeout)
            Host.Current.Log.Warning($"Loading the object {path} takes too long time.");
    }
}
