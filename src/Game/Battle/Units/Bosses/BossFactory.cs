using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Newtonsoft.Json;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Bosses;

/// <summary>A boss record of a level. Spawns one boss when its triggers fire and lets it patrol a closed route.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BossFactory : IBossFactoryData, IUnitFactory, IDisposable
{
    public const string BOSS_UNIT_TYPE = "boss", UNIT_BOSS_SPAWN = "unit_boss_spawn";

    private readonly ReactiveList<Unit> createdUnits = [];
    private readonly Subject<Unit> createdUnit = new();
    private readonly Subject<KillData> killedUnit = new();
    private CompositeDisposable cancellationDisposable = [];
    private double? spawnTime;

    [JsonProperty("key")] public string Key => "default";

    /// <summary>The spawn point, and the first and last waypoint.</summary>
    [JsonProperty("s")] public IntVector StartVector { get; init; }

    [JsonProperty("sp")] public int StartPower { get; init; }
    [JsonProperty("o")] public Owner Owner { get; init; }
    [JsonProperty("t")] public BossTriggers Triggers { get; init; }
    [JsonProperty("p")] public IReadOnlyList<BossWaypoint> Paths { get; init; } = [];

    /// <summary>The asset key of the boss's template.</summary>
    [JsonProperty("br")] public string BossReference { get; init; } = "";

    public Unit? Prefab { get; private set; }
    public Unit? CreatedUnit { get; private set; }

    /// <summary>True once no spawn is outstanding: the boss has appeared, or never will.</summary>
    public bool IsCreated { get; private set; }

    /// <summary>In game time; 0 once the boss has appeared. Null while it waits for buildings, or if it is skipped.</summary>
    public double? SecondsToSpawn => CreatedUnit != null ? 0 : IsCreated ? null : spawnTime - GameTime.Now;

    /// <summary>The pairs of consecutive waypoints, ending with the way back to the start.</summary>
    public IEnumerable<(Hex First, Hex Second)> Legs
    {
        get
        {
            Hex[] stops = [StartVector.ToHex(), .. Paths.Select(waypoint => waypoint.To.Position.ToHex()), StartVector.ToHex()];
            return stops.Zip(stops.Skip(1)).Where(leg => leg.First != leg.Second);
        }
    }

    public UnitType UnitType => UnitType.Tank;
    public IReadOnlyReactiveList<Unit> CreatedUnits => createdUnits;
    public bool CanAttack => IsCreated;

    public Unit? GetPrefab(Owner owner) => Prefab;

    /// <summary>Logs an unknown template; the level is then played without this boss.</summary>
    public async Task Load()
    {
        IsCreated = false;
        try { Prefab = (await Host.Current.Assets.Load<Unit>(BossReference)).Value; }
        catch (AssetException error) { Skip(error.Message); }
    }

    public void Create(Pathfinding pathfinding, MapBehaviour map, OwnersObserver ownersObserver)
    {
        cancellationDisposable.Dispose();
        cancellationDisposable = [];
        IsCreated = Prefab == null;
        spawnTime = null;
        if (!IsCreated) SpawnWhenTriggered(pathfinding, map, ownersObserver).Forget();
    }

    public void Attack(IAttackPathEnumerable path) => Attack(StartPower, Owner, path);

    public void Attack(int power, Owner owner, IAttackPathEnumerable path)
    {
        var boss = CreatedUnit = Prefab!.Instantiate();
        boss.Transform.Position = path.Current.Path![0].ToVector(true);

        // A boss without power would vanish without a kill and stay in the list of units.
        boss.Initialize(Math.Max(power, 1), owner, path, null, null, BOSS_UNIT_TYPE);
        boss.Subscribe<KillData>(kill =>
        {
            killedUnit.OnNext(kill);
            createdUnits.Remove(boss);
        }).AddTo(cancellationDisposable);
        createdUnits.Add(boss);
        createdUnit.OnNext(boss);
        IsCreated = true;
        new AudioKey(UNIT_BOSS_SPAWN).Play();
    }

    public void Stop() => CreatedUnit?.Dispose();

    public void Return()
    {
        Stop();
        if (CreatedUnit.IsAlive()) CreatedUnit.Object.Destroy();
        CreatedUnit = null;
        createdUnits.Clear();
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => createdUnit.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => killedUnit.Subscribe(observer);

    public void Dispose() => cancellationDisposable.Dispose();

    private async Task SpawnWhenTriggered(Pathfinding pathfinding, MapBehaviour map, OwnersObserver ownersObserver)
    {
        var token = new CancellationDisposable().AddTo(cancellationDisposable).Token;
        Disposable.Create(() => IsCreated = true).AddTo(cancellationDisposable);
        var player = new Owner(PlayersSettings.Current.PlayerId);
        var total = map.Buildings.Count;
        var dueTime = GameTime.Now + Triggers.TargetSeconds;
        await Frames.Until(() =>
        {
            var count = ownersObserver.Owners.GetValueOrDefault(player)?.Count ?? 0;
            if (count >= Triggers.TargetPlayerBuildingsCount) spawnTime = dueTime;
            return count >= total || GameTime.Now >= spawnTime;
        }, token);

        if (!Prefab!.GetComponent<UnitOwnerRenderer>()!.viewData.Data.ContainsKey(Owner)) Skip($"\"{Owner}\" is no owner.");
        else if (BuildRoute(pathfinding, map) is { Count: > 0 } route) Attack(new LoopAttackPathEnumerable(route, pathfinding));
        else Skip("Its route is empty.");
    }

    /// <summary>Legs without a path are left out.</summary>
    private List<AttackPath> BuildRoute(Pathfinding pathfinding, MapBehaviour map)
    {
        return
        [
            .. Legs.Where(leg => map.Tiles.ContainsKey(leg.First) && map.Tiles.ContainsKey(leg.Second))
                .Select(leg => pathfinding.GetPath(leg.First, leg.Second, Prefab!))
                .Where(path => path.Path is { Length: > 1 }),
        ];
    }

    private void Skip(string reason)
    {
        IsCreated = true;
        Prefab = null;
        Host.Current.Log.Error($"The boss \"{BossReference}\" at {StartVector.ToHex()} is skipped. {reason}");
    }
}
