using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Abilities;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Battle.Tutorial;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Battle.Map;

/// <summary>
/// Runs a battle: <see cref="Initialize"/> builds it, <see cref="StartLevel"/> starts it, and its result is emitted as
/// <see cref="ILevelCompleteData"/>. One instance can run many battles; subscribers of its streams stay subscribed.
/// </summary>
public sealed partial class LevelBehaviour : Component, IMainCoreLevelManager, IDisposable, IObservable<ILevelCompleteData>,
    IObservable<KillData>, IObservable<IOwnerChangedEventData>, IObservable<LevelStartedEventData>
{
    public enum GameState { Win, Lose, Battle }

    public MapBehaviour map = null!;
    public ConnectionViewBehaviour connectionViewBehaviour = null!;

    /// <summary>The intro that plays before the battle starts.</summary>
    public Timeline timelinePlayer = null!;

    /// <summary>The script of a level that is built in its scene. Level data replaces it.</summary>
    public LevelScript script = new([], []);

    /// <summary>The scenery seed of a level that is built in its scene; -1 derives it from the player's progress.</summary>
    public int CustomRandomSeed { get; set; } = -1;

    // An exception in a quest that counts these events must not stop the battle.
    private readonly IsolatedSubject<ILevelCompleteData> completeLevel = new();
    private readonly IsolatedSubject<KillData> killEnemy = new();
    private readonly IsolatedSubject<IOwnerChangedEventData> ownerChanged = new();
    private readonly IsolatedSubject<LevelStartedEventData> levelStarted = new();
    private readonly SerialDisposable scenery = new();
    private CoreLevelData? coreLevelData;
    private OwnersObserver ownersObserver = null!;
    private GameStateTracker gameState = null!;
    private Opponents opponents = null!;
    private CommanderAbilities abilities = null!;
    private DefeatAnalysis defeat = null!;
    private SquadPlates? squadPlates;
    private Armies armies = new();
    private InputCounters counters = new();
    private bool isIdle;

    public MapBehaviour Map => map;
    public Pathfinding Pathfinding { get; } = new();
    public CameraFactory CameraFactory { get; } = new();
    public PlayerInput Input { get; private set; } = null!;
    public IObservable<FinishConnectBuildingsData> SwipeEnd => Input;
    public UnitsObserver UnitsObserver { get; private set; } = null!;
    public IReadOnlyList<BossFactory> BossFactory => script.Bosses;
    public IReadOnlyList<BaseTutorialAction> TutorialActions => script.TutorialActions;
    public IReadOnlyList<IndividualsAiActions> IndividualsAiActionsList => script.AiActions;
    public bool HasBoss => script.Bosses.Count > 0;
    public bool IsLevelStarted { get; private set; }
    public GameStateData CurrentGameState => gameState.Shares;
    public LevelAnalyticsData LevelAnalyticsData => counters.Data;
    public DefeatReason DefeatReason { get; private set; }
    public int UserCombatPower => armies.UserCombatPower;
    public IReadOnlyDictionary<string, int> EnemiesCombatPower => armies.EnemiesCombatPower;
    public int EnemiesTotalCombatPower => EnemiesCombatPower.Values.Sum();
    public IReadOnlyDictionary<string, IReadOnlyList<UpgradedUnitData>> EnemiesUnits => armies.EnemiesUnits;

    /// <summary>Holds the battle's subscriptions and objects. Disposed when the battle ends.</summary>
    public CompositeDisposable LevelDisposable { get; private set; } = [];

    public int GetCountBuildings() => map.Buildings.Count;

    /// <summary>Ends the previous battle and builds a new one, which stays idle until <see cref="StartLevel"/>.</summary>
    public async Task Initialize(ILevelInitializeData levelData, IProgress<float>? progress = null)
    {
        var data = (Data)levelData;
        isIdle = true;
        IsLevelStarted = false;
        counters = new InputCounters();
        coreLevelData = data.CoreLevelData;
        Dispose();
        var previous = script;
        if (coreLevelData != null) script = LevelScript.Read(coreLevelData);
        // Level data is a cached asset, so the new bosses may still hold a unit from an earlier scene.
        foreach (var boss in previous.Bosses.Union(script.Bosses)) boss.Return();
        map.Initialize(coreLevelData, Pathfinding, data.PoolsService);
        progress?.Report(0.2f);
        var camera = FrameMap();
        progress?.Report(0.4f);
        IUnitFactory[] unitFactories = [.. map.UnitFactories, .. script.Bosses];
        progress?.Report(0.6f);
        Pathfinding.SetMap(map);
        Input = new PlayerInput(map, Pathfinding, camera, new TouchInput(), new Owner(PlayersSettings.Current.PlayerId));
        (UnitsObserver, ownersObserver) = (new UnitsObserver(unitFactories), new OwnersObserver(map.Buildings.Values));
        squadPlates = new SquadPlates(map, UnitsObserver);
        connectionViewBehaviour.Initialize(Input, Input, Input);
        LevelDisposable = [Input, ownersObserver, UnitsObserver, squadPlates, connectionViewBehaviour];
        progress?.Report(0.8f);
        WatchBattle();
        abilities = new CommanderAbilities(new AbilityLevelData(UnitsObserver, CreateLevelToken()));
        gameState.PublishShares();
        progress?.Report(1);
        IDisposable[] entities =
            [.. map.Buildings.Values, .. map.DamageableObstacles.Values, .. map.CollectableBonuses.Values, .. script.Bosses];
        foreach (var entity in entities) LevelDisposable.Add(entity);
        foreach (var boss in script.Bosses) Disposable.Create(boss.Stop).AddTo(LevelDisposable);
    }

    /// <summary>Applies the biome's materials and places its scenery, which stays until <see cref="Dispose"/>.</summary>
    public Task LoadBiome(IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig)
    {
        scenery.Disposable = biomePool.BeginLevel();
        var seed = coreLevelData?.RandomSeed ?? CustomRandomSeed;
        if (seed == -1) seed = Db.Instance?.User.Value?.LevelIndex ?? 0;
        return BiomeApplier.Apply(map, biomePool, biomeConfig, propsConfig, CameraFactory.WidthCountTiles, seed);
    }

    /// <summary>Loads the armies during the intro, then starts the battle unless the level was disposed meanwhile.</summary>
    public async Task StartLevel(ILevelStartData startData)
    {
        var data = (StartLevelData)startData;
        var token = CreateLevelToken();
        armies = new Armies();
        await Task.WhenAll(PlayIntro(token), armies.SetupBuildings(data, map, script.Bosses));
        if (token.IsCancellationRequested) return;
        gameState.PublishShares();
        foreach (var boss in script.Bosses)
        {
            boss.Subscribe<Unit>(_ => Host.Current.Broker.Publish(new BossCreatedData())).AddTo(LevelDisposable);
            boss.Create(Pathfinding, map, ownersObserver);
        }
        foreach (var building in map.Buildings.Values) building.StartLevel();
        Input.Enable();
        opponents.Start(data, script);
        if (token.IsCancellationRequested) return;
        counters.Count(Input).AddTo(LevelDisposable);
        defeat.Start(ownersObserver).AddTo(LevelDisposable);
        // For a restart, which has no result: the boss music would otherwise continue into the next battle.
        Disposable.Create(Host.Current.Broker, broker => broker.Publish(new StopMusicEventData())).AddTo(LevelDisposable);
        IsLevelStarted = true;
        levelStarted.Publish(new LevelStartedEventData());
    }

    /// <summary>Call it before <see cref="Initialize"/>, for a level that is built in its scene.</summary>
    public void SetBossFactory(IReadOnlyList<IBossFactoryData?> data) =>
        script = script with { Bosses = LevelScript.Read(new CoreLevelData { BossFactoriesData = data }).Bosses };

    /// <inheritdoc cref="SetBossFactory"/>
    public void SetTutorialActions(IReadOnlyList<ITutorialActionData?> data) => script = script with
    {
        TutorialActions = LevelScript.Read(new CoreLevelData { TutorialActionData = data }).TutorialActions,
    };

    /// <inheritdoc cref="SetBossFactory"/>
    public void SetIndividualActions(IReadOnlyList<IIndividualActionData?> data) =>
        script = script with { AiActions = LevelScript.Read(new CoreLevelData { IndividualsAiActionsData = data }).AiActions };

    public void TryUseAbility(IAbilityButton button, bool isFreeUse) => abilities.TryUse(button, isFreeUse).Forget();

    public IDisposable Subscribe(IObserver<ILevelCompleteData> observer) => completeLevel.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => killEnemy.Subscribe(observer);
    public IDisposable Subscribe(IObserver<IOwnerChangedEventData> observer) => ownerChanged.Subscribe(observer);
    public IDisposable Subscribe(IObserver<LevelStartedEventData> observer) => levelStarted.Subscribe(observer);

    public void Dispose()
    {
        LevelDisposable.Dispose();
        scenery.Disposable = null;
    }

    protected override void OnCreated() => Frames.Watch(() => Host.Current.Canvases.WindowSize).Skip(1)
        .Where(_ => map.Tiles.Count > 0).Subscribe(_ => OnWindowResized()).UntilDestroyed(this);

    protected override void OnLateUpdate() => squadPlates?.Arrange();

    protected override void OnDisabled() => Dispose();

    private void WatchBattle()
    {
        gameState = new GameStateTracker(map, ownersObserver, UnitsObserver, script.Bosses);
        opponents = new Opponents(map, Pathfinding, ownersObserver).AddTo(LevelDisposable);
        defeat = new DefeatAnalysis(map, UnitsObserver, script.Bosses);
        Forward(UnitsObserver, killEnemy);
        Forward(ownersObserver, ownerChanged);
        gameState.Watch(isWin => WinOrLose(isWin).Forget()).AddTo(LevelDisposable);
        Host.Current.Broker.Receive<DebugWinOrLoseData>().Where(_ => IsLevelStarted)
            .Subscribe(data => WinOrLose(data.IsWin).Forget()).AddTo(LevelDisposable);

        void Forward<T>(IObservable<T> source, IsolatedSubject<T> target) => source.Subscribe(value =>
        {
            opponents.StopWhere(gameState.IsOutOfGame);
            target.Publish(value);
        }).AddTo(LevelDisposable);
    }

    private async Task WinOrLose(bool isWin)
    {
        if (LevelDisposable.IsDisposed) return;
        var battle = LevelDisposable;
        DefeatReason = defeat.GetReason();
        battle.Dispose();
        Host.Current.Broker.Publish(new HideUiEventData());
        await Frames.Next(DestroyToken);
        if (battle != LevelDisposable) return;
        var held = map.Buildings.Values.Where(building => building.Owner.Id == PlayersSettings.Current.PlayerId);
        var result = new CompleteLevelData(isWin, GetCountBuildings(), armies.LevelEnemies,
            [.. held.Select(building => (building.BuildingType, building.UnitType))]);
        // Stops the music, for which the last capture has just selected a layer.
        Host.Current.Broker.Publish(result);
        completeLevel.Publish(result);
    }

    private Task PlayIntro(CancellationToken token)
    {
        Disposable.Create(timelinePlayer.Stop).AddTo(LevelDisposable);
        isIdle = false;
        FrameMap();
        // Rebuild the intro so that it ends at this level's camera position.
        timelinePlayer.Rebuild();
        return timelinePlayer.PlayAsync(token);
    }

    private CancellationToken CreateLevelToken() => new CancellationDisposable().AddTo(LevelDisposable).Token;

    private TouchCamera FrameMap()
    {
        var camera = CameraFactory.Create(Object, map);
        BuildingPlate.Arrange(map, camera.camera, script.Bosses.SelectMany(boss => boss.Legs));
        if (isIdle) CameraFactory.ShowIdleView();
        return camera;
    }

    private void OnWindowResized()
    {
        // A running intro would move the camera to the position for the old size.
        timelinePlayer.Stop();
        FrameMap();
    }

    /// <param name="CoreLevelData">Null for a level whose map is already in the scene.</param>
    public sealed record Data(CoreLevelData? CoreLevelData, IObjectPoolsService PoolsService) : ILevelInitializeData;
}
