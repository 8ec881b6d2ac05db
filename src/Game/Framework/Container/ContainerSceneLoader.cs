namespace Skirmish.Framework.Container;

/// <summary>
/// Loads scenes that use the parent's services: through a child scope if the scene has a <see cref="ContainerScope"/>, otherwise
/// by injection.
/// </summary>
public sealed class ContainerSceneLoader(ContainerScope parent) : ISceneLoader
{
    public async Task<Scene> LoadScene(string scene, bool isAdded = false)
    {
        var loaded = await parent.RunAsParent(() => Host.Current.Scenes.Load(scene, isAdded));
        if (parent.autoInjectScene && loaded.Find<ContainerScope>(includeInactive: true) == null) parent.InjectScene(loaded);
        return loaded;
    }

    public Task UnloadScene(Scene scene)
    {
        Host.Current.Scenes.Unload(scene);
        return Frames.Next();
    }
}
