namespace Skirmish.Framework.Container;

public interface ISceneLoader
{
    Task<Scene> LoadScene(string scene, bool isAdded = false);
    Task UnloadScene(Scene scene);
}
