using Newtonsoft.Json;
using Skirmish.Framework.Audio;

namespace Skirmish.App;

/// <summary>The settings of the background music.</summary>
public sealed record BackgroundMusicInitializer([property: JsonProperty("observer")] BackgroundMusicObserver Observer)
{
    /// <summary>Starts the music, which follows the game's state until the result is disposed.</summary>
    public IDisposable Initialize() => Observer.Initialize();
}
