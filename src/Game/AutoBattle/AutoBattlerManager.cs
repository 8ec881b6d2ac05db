using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Levels;

namespace Skirmish.AutoBattle;

/// <summary>
/// The scene "AutoBattler". <see cref="Initialize"/> prepares an empty field, on which <see cref="EcsManager"/> places the units,
/// and <see cref="StartLevel"/> lets them fight. One instance can run many battles.
/// </summary>
public sealed class AutoBattlerManager : Component, ILevelManager, IObservable<ILevelCompleteData>, IDisposable
{
    public Camera camera = null!;

    /// <summary>Moves the camera from the squad selection to the battle.</summary>
    public Timeline cameraMove = null!;

    public EcsManager ecsManager = null!;

    /// <summary>By group: the player's, then the enemy's.</summary>
    public SpawnPointsWrapper[] spawnPoints = null!;

    private readonly Subject<ILevelCompleteData> levelComplete = new();
    private CompositeDisposable disposable = [];
    private CoreUnitsPresenter coreUnits = null!;

    public Camera Camera => camera;
    public EcsManager EcsManager => ecsManager;

    /// <inheritdoc cref="spawnPoints"/>
    public IReadOnlyList<SpawnPointsWrapper> SpawnPoints => spawnPoints;

    private SpawnPointBehaviour[] PlayerPoints => spawnPoints[0].Points;

    /// <summary>Removes the previous battle and prepares an empty field for placing units.</summary>
    public async Task Initialize(ILevelInitializeData levelData, IProgress<float>? progress = null)
    {
        disposable.Dispose();
        disposable = [];
        var data = (InitializeData)levelData;
        coreUnits = new CoreUnitsPresenter(data.Listener).AddTo(disposable);
        Debris.GroundHeight = static _ => 0;
        cameraMove.StopAt(0);
        foreach (var point in PlayerPoints) point.Object.SetActive(true);
        ecsManager.sharedData =
            new EcsSharedData(data.Seed ?? Host.Current.Random.Range(0, int.MaxValue), Host.Current.Log);
        await ecsManager.Initialize(data.Listener);
    }

    public Task StartLevel(ILevelStartData startData)
    {
        cameraMove.Play();
        foreach (var point in spawnPoints.SelectMany(squad => squad.Points)) point.Object.SetActive(false);
        coreUnits.Initialize(ecsManager.Units);
        ecsManager.StartBattle();
        ecsManager.Subscribe(isWin => levelComplete.OnNext(new LevelCompleteData(isWin))).AddTo(disposable);
        return Task.CompletedTask;
    }

    /// <summary>Ends the fight where it stands.</summary>
    public void Stop() => ecsManager.StopBattle();

    /// <summary>Removes the battle with all its units and views.</summary>
    public void Dispose()
    {
        disposable.Dispose();
        ecsManager.Dispose();
    }

    public IDisposable Subscribe(IObserver<ILevelCompleteData> observer) => levelComplete.Subscribe(observer);

    protected override void OnUpdate()
    {
        foreach (var point in PlayerPoints)
            if (point.Object.IsActiveSelf) point.SetActiveView(IsFree(point.Transform.Position));
    }

    private bool IsFree(Vector3 place)
    {
        foreach (var unit in ecsManager.Units)
            if (Vector3.DistanceSquared(unit.Pose.Position, place) < 0.01f) return false;
        return true;
    }

    /// <param name="Seed">Null for a random battle.</param>
    public sealed record InitializeData(long? Seed = null) : ILevelInitializeData
    {
        /// <summary>Publishes the changes of the entities.</summary>
        public EcsListener Listener { get; init; } = new();
    }

    public readonly record struct Start : ILevelStartData;

    /// <summary>The places of one squad.</summary>
    public sealed record SpawnPointsWrapper(params SpawnPointBehaviour[] Points);
}

/// <summary>The result of an auto-battle.</summary>
public readonly record struct LevelCompleteData(bool IsWin) : ILevelCompleteData;
