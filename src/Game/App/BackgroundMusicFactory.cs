/*
 * Loads the music settings by asset name and starts them, handing the caller the object that stops
 * the music.
 */
namespace Skirmish.App;

public sealed class BackgroundMusicFactory
{
    /// <inheritdoc cref="BackgroundMusicInitializer.Initialize"/>
    public async Task<IDisposable> Create()
    {
        var music = await Host.Current.Assets.Load<BackgroundMusicInitializer>("BackgroundMusicInitializer");
        return music.Value.Initialize();
    }
}
