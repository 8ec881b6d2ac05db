using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Data;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Map;

/// Makes a level's record a battlefield that the player can look at and reach into.
public sealed class LevelBehaviour : Component, IDisposable
{
    public MapBehaviour map = null!;
    public ConnectionViewBehaviour connectionViewBehaviour = null!;

    /// What is to be seen before the battle begins.
    public Timeline timelinePlayer = null!;

    private readonly CameraFactory cameraFactory = new();
    private readonly Pathfinding pathfinding = new();
    private CompositeDisposable levelDisposables = [];
    private CoreLevelData coreLevelData = new();

    public MapBehaviour Map => map;
    public PlayerInput Input { get; private set; } = null!;

    /// Builds the level. Until it starts, nothing grows, and the player can only look.
    public void Initialize(CoreLevelData level, IObjectPoolsService poolsService)
    {
        Dispose();
        coreLevelData = level;
        map.Initialize(level, poolsService);
        pathfinding.SetMap(map);
        var player = new Owner(PlayersSettings.Current.PlayerId);
        Input = new PlayerInput(map, pathfinding, cameraFactory.Create(Object, map), new TouchInput(), player);
        levelDisposables = [Input, connectionViewBehaviour.Initialize(Input)];
    }

    /// Dresses the level in its biome.
    public void LoadBiome(IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig)
    {
        var assets = Host.Current.Assets;
        var weather = assets.Get<Look>($"{propsConfig.Biome}/Weather");
        foreach (var thing in map.Obstacles.Values) thing.Object.Wear(weather);
        foreach (var tree in map.Object.FindAll<WoodTree>()) tree.Get<Model>()!.Mesh = assets.Get<Mesh>($"{propsConfig.Biome}/Tree");
        var placer = new LevelEnvironmentPlacer(biomePool, biomeConfig, propsConfig, map,
            cameraFactory.CurrentCamera!.Transform.Position.X, cameraFactory.WidthCountTiles, coreLevelData.RandomSeed);
        placer.PlaceEnvironment();
        Host.Current.World.Surroundings = assets.Get<Surroundings>($"{propsConfig.Biome}/Surroundings") with { Relief = placer.Relief };
        Disposable.Create(biomePool.FreePools).Until(levelDisposables);
    }

    /// Begins the battle, unless the player leaves while the camera is still on its way.
    public async Task StartLevel()
    {
        var end = new CancellationDisposable().Until(levelDisposables).Token;
        Disposable.Create(timelinePlayer.Stop).Until(levelDisposables);
        // To where this level has its camera.
        timelinePlayer.Renew();
        await timelinePlayer.PlayAsync(end);
        if (end.IsCancellationRequested) return;
        foreach (var building in map.Buildings.Values) building.StartLevel();
        Input.Enable();
    }

    public void Dispose() => levelDisposables.Dispose();

    protected override void Disabled() => Dispose();
}
