namespace Skirmish.Framework.Container;

/// Loads scenes whose components need services of a scope.
public sealed class ContainerSceneLoader(ContainerScope parent) : ISceneLoader
{
    public async Task<Scene> LoadScene(string scene, bool isAdded = false)
    {
        var loaded = await Host.Current.Scenes.Load(scene, isAdded);
        if (parent.autoInjectScene && loaded.Find<ContainerScope>(includeInactive: true) == null) parent.InjectScene(loaded);
        return loaded;
    }

    public Task UnloadScene(Scene scene)
    {
        Host.Current.Scenes.Unload(scene);
        return Frames.Next();
    }
}
