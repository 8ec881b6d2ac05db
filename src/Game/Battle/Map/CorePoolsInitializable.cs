using Skirmish.Battle.Map.Entities;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Startup;

namespace Skirmish.Battle.Map;

/// Makes a pool for everything that a map is built of. Levels name things as their templates are named.
public sealed class CorePoolsInitializable(IObjectPoolsService poolsService) : IInitializable, IStartGameAwaiter
{
    /// Whatever bears it can be a part of a map.
    public const string ASSET_LABEL = "map";

    private Task registration = Task.CompletedTask;

    public bool IsComplete { get; private set; }

    public void Initialize() => registration = RegisterPools();

    /// Ends with the error of a template that cannot be used.
    public Task GetAwaiter() => registration;

    private async Task RegisterPools()
    {
        foreach (var template in await Host.Current.Assets.LoadAll<SceneObject>(ASSET_LABEL))
        {
            if (template.Value.Get<BaseHexEntity>() is { } entity) Register(entity);
            else if (template.Value.Get<Tile>() is { } tile) Register(tile);
        }
        IsComplete = true;
    }

    private void Register<T>(T template) where T : Component
    {
        var parent = new SceneObject(template.Object.Name);
        parent.KeepAcrossSceneLoads();
        poolsService.Register(parent.Name, new UniversalObjectsPool<T>(template, parent, 0));
    }
}
