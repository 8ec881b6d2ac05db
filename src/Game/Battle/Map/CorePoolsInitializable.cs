using Skirmish.Battle.Map.Entities;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Startup;

namespace Skirmish.Battle.Map;

/// <summary>
/// Registers an object pool for each map template. The pool id is the template's name, which level files use as the id.
/// </summary>
public sealed class CorePoolsInitializable(IObjectPoolsService poolsService) : IInitializable, IStartGameAwaiter
{
    /// <summary>The asset label of all map templates.</summary>
    public const string ASSET_LABEL = "map";

    private Task registration = Task.CompletedTask;

    public bool IsComplete { get; private set; }

    public void Initialize() => registration = RegisterPools();

    /// <summary>Faults if a template cannot be loaded.</summary>
    public Task GetAwaiter() => registration;

    private async Task RegisterPools()
    {
        foreach (var template in await Host.Current.Assets.LoadAll<SceneObject>(ASSET_LABEL))
        {
            if (template.Value.GetComponent<BaseHexEntity>() is { } entity) Register(entity);
            else if (template.Value.GetComponent<Tile>() is { } tile) Register(tile);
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
