namespace Skirmish.Framework.Tools;

public static class SceneTools
{
    /// Adds a scene, and hands over what it is known by, if there is such a thing in the loaded scenes.
    public static async Task LoadSceneAdditive<T>(string sceneName, Action<T?>? onComplete = null) where T : class
    {
        await Host.Current.Scenes.Load(sceneName, isAdded: true);
        onComplete?.Invoke(Host.Current.Scenes.Find<T>());
    }

    /// Ends when the scene's objects are gone.
    public static async Task UnloadScene(string sceneName, Action? onComplete = null)
    {
        var scenes = Host.Current.Scenes;
        scenes.Unload(scenes.Named(sceneName) ?? throw new ArgumentException($"There is no scene \"{sceneName}\"."));
        await Frames.Next();
        onComplete?.Invoke();
    }
}
