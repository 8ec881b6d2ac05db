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
            else RegisterTile(template.Value);
        }
        IsComplete = true;
    }

    private void RegisterTile(SceneObject template)
    {
        if (template.GetComponent<Tile>() is { } tile) Register(tile);
    }

    private void Register<T>(T template) where T : Component
    {
        var name = template.Object.Name;
        poolsService.Register(name, new UniversalObjectsPool<T>(template, CreateParent(name), 0));
    }

    private static SceneObject CreateParent(string name)
    {
        var parent = new SceneObject(name);
        parent.KeepAcrossSceneLoads();
        return parent;
    }
}
