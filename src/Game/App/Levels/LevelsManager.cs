/*
 * Turns a level name into an initialized level in the active scene. The scene handler loads the
 * scene, the level object is looked up in it and initialized, and the scene then becomes active.
 * The data of the latest load is kept for UpdateLevelInfo, which therefore has to follow a load.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Levels;
using Skirmish.Framework.Pools;

namespace Skirmish.App.Levels;

/// <summary>Loads and initializes levels by name, one at a time.</summary>
public sealed class LevelsManager(ISceneHandler sceneHandler, IObjectPoolsService poolsService) : ILevelsManager
{
    private ActiveSceneData? cachedActiveSceneData;
    private bool isLoading;

    public void UpdateLevelInfo(ILevelInfo levelInfo)
    {
        // Null or empty boss data gives false. Without core data the flag keeps its earlier value.
        if (cachedActiveSceneData?.CoreData is { } data) levelInfo.LevelData.HasBoss = data.BossFactoriesData is { Count: > 0 };
    }

    public void LoadLevel(string levelName) => LoadLevelAsync(levelName).Forget();

    public async Task<ILevelManager> LoadLevelAsync(string levelName)
    {
        // An overlapping call fails at once instead of waiting, and the finally block below does
        // not run for it, so the first load keeps its lock.
        if (isLoading) throw new InvalidOperationException("Scene is already loading");
        isLoading = true;
        try
        {
            var loaded = cachedActiveSceneData = await sceneHandler.LoadSceneAsync(levelName);
            var scene = Host.Current.Scenes.FindScene(loaded.Name);
            var level = scene?.Find<ILevelManager>() ?? throw new InvalidOperationException("LevelBehaviour not found in scene");
            // Another implementation of ILevelManager is returned without being initialized here.
            if (level is LevelBehaviour) await level.Initialize(new LevelBehaviour.Data(loaded.CoreData, poolsService));
            Host.Current.Scenes.Active = scene;
            return level;
        }
        finally { isLoading = false; }
    }

    public Task UnloadLevel(string levelName) => sceneHandler.UnloadScene(levelName);
}
