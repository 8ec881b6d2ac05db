namespace Skirmish.Framework.Container;

/// <summary>Loads scenes and injects the parent scope's services into those that have no scope of their own.</summary>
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
