using Skirmish.Battle.Map.Levels;

namespace Skirmish.App.Levels;

public interface ISceneHandler
{
    Task<ActiveSceneData> LoadSceneAsync(string sceneName);
    Task UnloadScene(string sceneName);
}

/// <param name="Name">The scene that holds the level.</param>
/// <param name="CoreData">Null if the level is a scene of its own.</param>
public sealed record ActiveSceneData(string Name, CoreLevelData? CoreData = null);
