using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Data;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Map;

/// <summary>Sets up a battle from level data: map, camera, scenery and player input.</summary>
public sealed class LevelBehaviour : Component, IDisposable
{
    public MapBehaviour map = null!;
    public ConnectionViewBehaviour connectionViewBehaviour = null!;

    /// <summary>The intro that plays before the battle starts.</summary>
    public Timeline timelinePlayer = null!;

    private readonly CameraFactory cameraFactory = new();
    private readonly Pathfinding pathfinding = new();
    private CompositeDisposable levelDisposables = [];
    private CoreLevelData coreLevelData = new();

    public MapBehaviour Map => map;
    public PlayerInput Input { get; private set; } = null!;

    /// <summary>Builds the level. Power growth and attacks stay disabled until <see cref="StartLevel"/>.</summary>
    public void Initialize(CoreLevelData level, IObjectPoolsService poolsService)
    {
        Dispose();
        coreLevelData = level;
        map.Initialize(level, poolsService);
        pathfinding.SetMap(map);
        var player = new Owner(PlayersSettings.Current.PlayerId);
        Input = new PlayerInput(map, pathfinding, FrameMap(), new TouchInput(), player);
        levelDisposables = [Input, connectionViewBehaviour.Initialize(Input)];
        Frames.Watch(() => Host.Current.Canvases.WindowSize).Skip(1).Subscribe(_ => OnWindowResized()).AddTo(levelDisposables);
    }

    /// <summary>Applies the biome's materials and places its scenery.</summary>
    public void LoadBiome(IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig)
    {
        var assets = Host.Current.Assets;
        var weather = assets.Get<Look>($"{propsConfig.Biome}/Weather");
        foreach (var obstacle in map.Obstacles.Values) obstacle.Object.SetLook(weather);
        foreach (var tree in map.Object.FindAllInChildren<ForestTree>())
            tree.GetComponent<Model>()!.Mesh = assets.Get<Mesh>($"{propsConfig.Biome}/Tree");
        var placer = new LevelEnvironmentPlacer(biomePool, biomeConfig, propsConfig, map,
            map.Tiles.Keys.Average(hex => hex.ToVector(false).X), cameraFactory.WidthCountTiles, coreLevelData.RandomSeed);
        placer.PlaceEnvironment();
        Host.Current.World.WorldEnvironment =
            assets.Get<WorldEnvironment>($"{propsConfig.Biome}/Environment") with { Relief = placer.Relief };
        Disposable.Create(biomePool.FreePools).AddTo(levelDisposables);
    }

    /// <summary>Plays the intro, then starts the battle unless the level was disposed in the meantime.</summary>
    public async Task StartLevel()
    {
        var token = new CancellationDisposable().AddTo(levelDisposables).Token;
        Disposable.Create(timelinePlayer.Stop).AddTo(levelDisposables);
        // Rebuild the intro so that it ends at this level's camera position.
        timelinePlayer.Rebuild();
        await timelinePlayer.PlayAsync(token);
        if (token.IsCancellationRequested) return;
        foreach (var building in map.Buildings.Values) building.StartLevel();
        Input.Enable();
    }

    public void Dispose() => levelDisposables.Dispose();

    protected override void OnDisabled() => Dispose();

    private TouchCamera FrameMap()
    {
        var camera = cameraFactory.Create(Object, map);
        BuildingPlate.Arrange(map, camera.camera);
        return camera;
    }

    private void OnWindowResized()
    {
        // A running intro would move the camera to the position for the old size.
        timelinePlayer.Stop();
        FrameMap();
    }
}
