/*
 * Serves a scene that is already open: loading only wraps the name, with no core data, while
 * unloading really removes the scene.
 */
namespace Skirmish.App.Levels;

/// <summary>For tools that have already opened the level's scene.</summary>
public sealed class EditorSceneHandler : ISceneHandler
{
    public Task<ActiveSceneData> LoadSceneAsync(string sceneName) => Task.FromResult(new ActiveSceneData(sceneName));

    public async Task UnloadScene(string sceneName)
    {
        var (log, scenes) = (Host.Current.Log, Host.Current.Scenes);
        log.Info("start unloading");
        if (scenes.FindScene(sceneName) is { } scene) scenes.Unload(scene);
        // The task ends only when the scene can no longer be found, at once if it was not open.
        await Frames.Until(() => scenes.FindScene(sceneName) == null);
        log.Info("end unloading");
    }
}
