using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Map.Flow;
using Skirmish.Data.Levels;

namespace Skirmish.AutoBattle;

/// <summary>
/// The scene "AutoBattler". <see cref="Initialize"/> prepares an empty field, which then shows the units of
/// <see cref="EcsManager"/>, and <see cref="StartLevel"/> lets them fight. One instance can run many battles.
/// </summary>
public sealed class AutoBattlerManager : Component, ILevelManager, IObservable<ILevelCompleteData>, IDisposable
{
    public Camera camera = null!;

    /// <summary>The way from the view of the squad selection to that of the battle.</summary>
    public Timeline cameraMove = null!;

    /// <summary>By group: the player's, then the enemy's.</summary>
    public SpawnPointsWrapper[] spawnPoints = null!;

    public BattleViews views = null!;

    private readonly Subject<ILevelCompleteData> levelComplete = new();
    private CompositeDisposable disposable = [];

    /// <summary>The simulation of the current battle. Place the squads in it.</summary>
    public EcsManager EcsManager { get; private set; } = null!;

    public Camera Camera => camera;

    /// <inheritdoc cref="spawnPoints"/>
    public IReadOnlyList<SpawnPointsWrapper> SpawnPoints => spawnPoints;

    private SpawnPointBehaviour[] PlayerPoints => spawnPoints[0].Points;

    /// <summary>Removes the previous battle and prepares an empty field for placing units.</summary>
    public Task Initialize(ILevelInitializeData levelData, IProgress<float>? progress = null)
    {
        Dispose();
        var data = (InitializeData)levelData;
        var (seed, listener) = (data.Seed ?? Host.Current.Random.Range(0, int.MaxValue), data.Listener);
        EcsManager = new EcsManager(seed, Host.Current.Log, listener);
        disposable = [views.Show(EcsManager, listener), EcsManager.Subscribe(Complete), Disposable.Create(Stop)];
        Debris.GroundHeight = static _ => 0;
        cameraMove.StopAt(0);
        foreach (var point in PlayerPoints) point.Object.SetActive(true);
        return Task.CompletedTask;
    }

    public Task StartLevel(ILevelStartData startData)
    {
        cameraMove.Play();
        foreach (var point in spawnPoints.SelectMany(squad => squad.Points)) point.Object.SetActive(false);
        views.StartBattle();
        EcsManager.StartBattle();
        return Task.CompletedTask;
    }

    /// <summary>Ends the fight where it stands.</summary>
    public void Stop() => EcsManager.StopBattle();

    /// <summary>Removes the battle with all its units and views.</summary>
    public void Dispose() => disposable.Dispose();

    public IDisposable Subscribe(IObserver<ILevelCompleteData> observer) => levelComplete.Subscribe(observer);

    protected override void OnUpdate()
    {
        if (EcsManager == null) return;
        EcsManager.Update(GameTime.Delta);
        foreach (var point in PlayerPoints)
            if (point.Object.IsActiveSelf) point.SetActiveView(IsFree(point.Transform.Position));
    }

    protected override void OnDestroyed() => Dispose();

    private bool IsFree(Vector3 place)
    {
        foreach (var unit in EcsManager.Units)
            if (Vector3.DistanceSquared(unit.Pose.Position, place) < 0.01f) return false;
        return true;
    }

    private void Complete(bool isWin) => levelComplete.OnNext(new LevelCompleteData(isWin));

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
