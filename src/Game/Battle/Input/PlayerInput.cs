using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Messages;

namespace Skirmish.Battle.Input;

/// <summary>
/// Turns swipes into attacks. A swipe starts on one of the player's buildings, selects those it passes over, and sends their
/// squads to the last building selected. A swipe that starts elsewhere drags the camera.
/// </summary>
public sealed class PlayerInput :
    IObservable<StartConnectBuildingsData>, IObservable<UpdateConnectBuildingsData>, IObservable<FinishConnectBuildingsData>,
    IObservable<FingerDownData>, IObservable<FingerMoveData>, IObservable<FingerUpData>, IDisposable
{
    /// <summary>
    /// World distances from a building within which a finger selects it, and within which a release still attacks it.
    /// </summary>
    private const float SEARCH_RADIUS = 2, RELEASE_RADIUS = 2.5f;

    /// <summary>Within this distance, a building is the target even where another building's power plate covers it.</summary>
    private const float SEARCH_OTHER_BUILDINGS_RADIUS = 1;

    private readonly Subject<StartConnectBuildingsData> startConnect = new();
    private readonly Subject<UpdateConnectBuildingsData> updateConnect = new();
    private readonly Subject<FinishConnectBuildingsData> finishConnect = new();
    private readonly CompositeDisposable compositeDisposable = [];
    private readonly MapBehaviour map;
    private readonly Pathfinding pathfinding;
    private readonly Camera camera;
    private readonly TouchCamera dragCamera;
    private readonly IInput input;
    private readonly Owner playerOwner;

    /// <summary>The selection in swipe order; the last entry is the target.</summary>
    private readonly List<IReachableObstacle> highlightBuildings = [];
    private bool isEnable;

    public PlayerInput(MapBehaviour map, Pathfinding pathfinding, TouchCamera dragCamera, IInput input, Owner playerOwner)
    {
        this.map = map;
        this.pathfinding = pathfinding;
        this.input = input;
        this.playerOwner = playerOwner;
        this.dragCamera = dragCamera;
        camera = dragCamera.camera;
        input.Subscribe<FingerDownData>(OnFingerDown).AddTo(compositeDisposable);
        input.Subscribe<FingerMoveData>(OnFingerMove).AddTo(compositeDisposable);
        input.Subscribe<FingerUpData>(OnFingerUp).AddTo(compositeDisposable);
    }

    /// <summary>When set, only this swipe sends squads.</summary>
    public ValidInputData? ValidInputData { get; set; }

    public bool IsCameraMoveEnable { get; set; } = true;

    /// <summary>Whether a release at this world position is close enough to attack the target.</summary>
    public static bool IsOnTarget(Vector3 point, IReachableObstacle target) =>
        MapBehaviour.HasBuildingInRadius(point, RELEASE_RADIUS, target);

    public void Enable() => isEnable = true;

    public void Dispose()
    {
        isEnable = false;
        compositeDisposable.Dispose();
    }

    public IDisposable Subscribe(IObserver<StartConnectBuildingsData> observer) => startConnect.Subscribe(observer);
    public IDisposable Subscribe(IObserver<UpdateConnectBuildingsData> observer) => updateConnect.Subscribe(observer);
    public IDisposable Subscribe(IObserver<FinishConnectBuildingsData> observer) => finishConnect.Subscribe(observer);
    public IDisposable Subscribe(IObserver<FingerDownData> observer) => input.Subscribe(observer);
    public IDisposable Subscribe(IObserver<FingerMoveData> observer) => input.Subscribe(observer);
    public IDisposable Subscribe(IObserver<FingerUpData> observer) => input.Subscribe(observer);

    private void OnFingerDown(FingerDownData finger)
    {
        if (!isEnable) return;
        highlightBuildings.Clear();
        if (TileUnder(finger.Position) is not { } point || FindBuilding(point) is not { } building || !IsOwn(building))
        {
            if (IsCameraMoveEnable) dragCamera.Drag(finger.Position);
            return;
        }
        highlightBuildings.Add(building);
        dragCamera.Stop();
        HapticFeedback.Play(HapticPreset.LightImpact);
        startConnect.OnNext(new StartConnectBuildingsData(building, point));
    }

    private void OnFingerMove(FingerMoveData finger)
    {
        if (!isEnable) return;
        if (highlightBuildings.Count == 0)
        {
            if (IsCameraMoveEnable && finger.CountFingers == 1) dragCamera.Drag(finger.EndPosition);
            return;
        }
        var tile = TileUnder(finger.EndPosition);
        if (finger.CountFingers == 1 && tile is { } point && FindBuilding(point) is { } building) AddToSelection(building);
        updateConnect.OnNext(new UpdateConnectBuildingsData(FindPaths(), tile ?? dragCamera.GroundUnder(finger.EndPosition)));
    }

    private void OnFingerUp(FingerUpData finger)
    {
        if (!isEnable) return;
        var paths = FindPaths();
        var end = PointUnder(finger.EndPosition);
        var countAttack = finger.IsCancelled ? 0 : Attack(end);
        highlightBuildings.Clear();
        dragCamera.Release();
        finishConnect.OnNext(new FinishConnectBuildingsData(paths, countAttack));
    }

    // Selecting a building again makes it the target. Only the target may belong to another owner.
    private void AddToSelection(IReachableObstacle building)
    {
        var index = highlightBuildings.IndexOf(building);
        if (index < 0)
        {
            highlightBuildings.Add(building);
            HapticFeedback.Play(HapticPreset.LightImpact);
        }
        else (highlightBuildings[index], highlightBuildings[^1]) = (highlightBuildings[^1], building);
        highlightBuildings.RemoveAll(other => other != building && !IsOwn(other));
    }

    // Ignores buildings that cannot currently be targeted.
    private IReachableObstacle? FindBuilding(Vector3 point) =>
        map.FindReachableObstacleInRadius(point, SEARCH_RADIUS) is { IsReachable: true } building ? building : null;

    private bool IsOwn(IReachableObstacle building) => building.GetOwner() == playerOwner;

    // A power plate counts as its building.
    private Vector3? TileUnder(Vector2 pixels)
    {
        var ground = map.RaycastGround(camera.ScreenPointToRay(pixels));
        if (ground is { } point && map.FindReachableObstacleInRadius(point, SEARCH_OTHER_BUILDINGS_RADIUS) != null) return ground;
        return map.Buildings.Values.Select(building => building.GetComponent<BuildingPlate>())
            .FirstOrDefault(plate => plate?.Contains(camera, pixels) == true)?.Transform.Position ?? ground;
    }

    // Over open water, falls back to the plane y = 0.
    private Vector3 PointUnder(Vector2 pixels) => TileUnder(pixels) ?? dragCamera.GroundUnder(pixels);

    private AttackPath[] FindPaths() => highlightBuildings is [.., var target]
        ? [.. FindSources(target).Select(source => source.Path), new AttackPath(null, target, null, null)]
        : [];

    private IEnumerable<(IReachableObstacle Building, AttackPath Path)> FindSources(IReachableObstacle target)
    {
        foreach (var building in highlightBuildings)
            if (building != target && IsOwn(building) && pathfinding.TryGetPath(building, target, out var path))
                yield return (building, path);
    }

    private int Attack(Vector3 point)
    {
        // Beside the taught source, a press drags the camera instead, which looks as if the swipe had failed.
        if (highlightBuildings.Count == 0 && ValidInputData != null && FindBuilding(point) != null)
            return Refuse("tutorial_start_swipe");
        if (highlightBuildings is not [_, .., var target] || !IsOnTarget(point, target)) return 0;
        if (ValidInputData is { } taught && !taught.Allows(highlightBuildings))
            return Refuse(target == taught.To ? "tutorial_missing_source" : "tutorial_follow_hand");
        // The enemy can capture the player's building during the swipe.
        if (highlightBuildings.Find(building => building != target && IsOwn(building)) is not { } source) return 0;
        if (!FindSources(target).Any())
            return Refuse($"battle_blocked_by_{pathfinding.FindBlocker(source, target)}".ToLowerInvariant());
        var count = 0;
        foreach (var (building, path) in FindSources(target))
        {
            if (building.CanAttack) count++;
            building.Attack(new ReadyPathEnumerable(path, pathfinding));
        }
        return count;
    }

    private static int Refuse(string messageKey)
    {
        new AudioKey("ui_error").Play();
        ExceptionMessageView.Message(messageKey);
        return 0;
    }
}
