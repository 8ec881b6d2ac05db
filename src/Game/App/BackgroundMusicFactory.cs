using Skirmish.Framework.Audio;

namespace Skirmish.App;

public sealed class BackgroundMusicFactory
{
    /// <summary>Starts the music, which follows the game's state until the result is disposed.</summary>
    public async Task<IDisposable> Create()
    {
        var music = await Host.Current.Assets.Load<BackgroundMusicObserver>("BackgroundMusicInitializer");
        return music.Value.Initialize();
    }
}
