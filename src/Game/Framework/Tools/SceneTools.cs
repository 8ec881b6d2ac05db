namespace Skirmish.Framework.Tools;

public static class SceneTools
{
    /// <summary>
    /// Loads a scene additively and passes the first <typeparamref name="T"/> in the loaded scenes, or null, to the callback.
    /// </summary>
    public static async Task LoadSceneAdditive<T>(string sceneName, Action<T?>? onComplete = null) where T : class
    {
        await Host.Current.Scenes.Load(sceneName, additive: true);
        onComplete?.Invoke(Host.Current.Scenes.Find<T>());
    }

    /// <summary>Completes after the scene's objects are destroyed.</summary>
    public static async Task UnloadScene(string sceneName, Action? onComplete = null)
    {
        var scenes = Host.Current.Scenes;
        scenes.Unload(scenes.FindScene(sceneName) ?? throw new ArgumentException($"Scene \"{sceneName}\" is not loaded."));
        await Frames.Next();
        onComplete?.Invoke();
    }
}
