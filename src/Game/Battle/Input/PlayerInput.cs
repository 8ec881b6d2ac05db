using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Input;

/// The player's hand in a battle. A swipe begins at an own building, gathers more of them on its way, and sends their squads
/// to the last building that it touched. A swipe that begins elsewhere moves the camera.
public sealed class PlayerInput :
    IObservable<StartConnectBuildingsData>, IObservable<UpdateConnectBuildingsData>, IObservable<FinishConnectBuildingsData>,
    IObservable<FingerDownData>, IObservable<FingerMoveData>, IObservable<FingerUpData>, IDisposable
{
    /// How far a finger may miss a building, and how far it may leave the target again.
    private const float SEARCH_RADIUS = 2, RELEASE_RADIUS = 2.5f;

    private readonly Subject<StartConnectBuildingsData> startConnect = new();
    private readonly Subject<UpdateConnectBuildingsData> updateConnect = new();
    private readonly Subject<FinishConnectBuildingsData> finishConnect = new();
    private readonly CompositeDisposable compositeDisposable = [];
    private readonly MapBehaviour map;
    private readonly Pathfinding pathfinding;
    private readonly TouchCamera camera;
    private readonly IInput input;
    private readonly Owner playerOwner;

    /// In the order of the swipe; the last one is the target.
    private readonly List<IReachableObstacle> highlightBuildings = [];
    private bool isEnable;

    public PlayerInput(MapBehaviour map, Pathfinding pathfinding, TouchCamera camera, IInput input, Owner playerOwner)
    {
        (this.map, this.pathfinding, this.camera, this.input, this.playerOwner) = (map, pathfinding, camera, input, playerOwner);
        input.Subscribe<FingerDownData>(OnFingerDown).Until(compositeDisposable);
        input.Subscribe<FingerMoveData>(OnFingerMove).Until(compositeDisposable);
        input.Subscribe<FingerUpData>(OnFingerUp).Until(compositeDisposable);
    }

    /// While set, no other swipe sends squads.
    public ValidInputData? ValidInputData { get; set; }

    public bool IsCameraMoveEnable { get; set; } = true;

    /// Whether a finger that is let go there sends squads to the target.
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
            if (IsCameraMoveEnable) camera.Drag(finger.Position);
            return;
        }
        highlightBuildings.Add(building);
        camera.Stop();
        HapticFeedback.Play(HapticPreset.LightImpact);
        startConnect.OnNext(new StartConnectBuildingsData(building, point));
    }

    private void OnFingerMove(FingerMoveData finger)
    {
        if (!isEnable) return;
        if (highlightBuildings.Count == 0)
        {
            if (IsCameraMoveEnable && finger.CountFingers == 1) camera.Drag(finger.EndPosition);
            return;
        }
        if (finger.CountFingers == 1 && TileUnder(finger.EndPosition) is { } point && FindBuilding(point) is { } building)
            Touch(building);
        updateConnect.OnNext(new UpdateConnectBuildingsData(FindPaths(), PointUnder(finger.EndPosition)));
    }

    private void OnFingerUp(FingerUpData finger)
    {
        if (!isEnable) return;
        var paths = FindPaths();
        var countAttack = finger.IsCancelled ? 0 : Attack(PointUnder(finger.EndPosition));
        highlightBuildings.Clear();
        camera.Release();
        finishConnect.OnNext(new FinishConnectBuildingsData(paths, countAttack));
    }

    // A building that is touched again becomes the target. Only the target may be somebody else's.
    private void Touch(IReachableObstacle building)
    {
        var place = highlightBuildings.IndexOf(building);
        if (place < 0)
        {
            highlightBuildings.Add(building);
            HapticFeedback.Play(HapticPreset.LightImpact);
        }
        else (highlightBuildings[place], highlightBuildings[^1]) = (highlightBuildings[^1], building);
        highlightBuildings.RemoveAll(other => other != building && !IsOwn(other));
    }

    // What takes no squads now is passed over.
    private IReachableObstacle? FindBuilding(Vector3 point) =>
        map.FindReachableObstacleInRadius(point, SEARCH_RADIUS) is { IsReachable: true } building ? building : null;

    private bool IsOwn(IReachableObstacle building) => building.GetOwner() == playerOwner;

    private Vector3? TileUnder(Vector2 pixels) => map.FindGround(camera.RayAt(pixels));

    // Over open water, falls back to the plane y = 0.
    private Vector3 PointUnder(Vector2 pixels) => TileUnder(pixels) ?? camera.RayAt(pixels).AtHeight(0);

    private AttackPath[] FindPaths() => highlightBuildings is [.., var target]
        ? [.. Sources(target).Select(way => way.Path), new AttackPath(null, target, null, null)]
        : [];

    private IEnumerable<(IReachableObstacle Building, AttackPath Path)> Sources(IReachableObstacle target)
    {
        foreach (var building in highlightBuildings)
            if (building != target && IsOwn(building) && pathfinding.TryGetPath(building, target, out var path))
                yield return (building, path);
    }

    private int Attack(Vector3 point)
    {
        if (highlightBuildings is not [_, .., var target] || !IsOnTarget(point, target)) return 0;
        if (ValidInputData?.Allows(highlightBuildings) == false) return 0;
        var count = 0;
        foreach (var (building, path) in Sources(target))
        {
            if (building.CanAttack) count++;
            building.Attack(new ReadyPathEnumerable(path, pathfinding));
        }
        return count;
    }
}
