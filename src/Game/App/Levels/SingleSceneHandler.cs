using Skirmish.Battle.Map.Levels;

namespace Skirmish.App.Levels;

/// <summary>Loads a level that is a scene of its own, or a data file for the base scene, which stays loaded.</summary>
public sealed class SingleSceneHandler(string coreSceneName) : ISceneHandler
{
    public async Task<ActiveSceneData> LoadSceneAsync(string sceneName)
    {
        var scenes = Host.Current.Scenes;
        if (IsScene(sceneName)) return new ActiveSceneData((await scenes.Load(sceneName)).Name);
        var data = Host.Current.Assets.Get<CoreLevelData>(FindDataKey(sceneName));
        if (scenes.FindScene(coreSceneName) == null) await scenes.Load(coreSceneName);
        return new ActiveSceneData(coreSceneName, data);
    }

    public Task UnloadScene(string sceneName)
    {
        var scenes = Host.Current.Scenes;
        if (scenes.FindScene(IsScene(sceneName) ? sceneName : coreSceneName) is { } scene) scenes.Unload(scene);
        return Task.CompletedTask;
    }

    private static bool IsScene(string name) =>
        Host.Current.Assets.Templates.Any(template => template.Key == name && template.RootType == typeof(Scene));

    // The exact name comes first, because "1.json" is also the ending of "level_11.json".
    private static string FindDataKey(string levelName)
    {
        var assets = Host.Current.Assets;
        var exactKey = $"levels/{levelName}";
        if (assets.Contains(exactKey)) return exactKey;
        return assets.Keys.FirstOrDefault(key => key.EndsWith($"{levelName}.json", StringComparison.Ordinal)) ?? exactKey;
    }
}
