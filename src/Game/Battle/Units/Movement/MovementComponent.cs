using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Units;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Movement;

/// <summary>
/// Walks a squad once along its attack path and keeps it from running into friendly squads ahead. Its
/// <see cref="Fighters.FighterComponent"/> pauses it during a fight.
/// </summary>
public sealed class MovementComponent : BaseMovementComponent, IConcretePointMovement
{
    private const float FOLLOW_DISTANCE = 1, StepAsideTolerance = 0.2f;

    private static readonly HostLocal<long> spawnCount = new(() => 0);

    /// <summary>Whether the unit tilts on slopes.</summary>
    public bool isMoveByHeight;

    public Unit unit = null!;

    // All that were touched, because an aura touches distant squads before the one ahead. They were spawned before this squad, so
    // two squads never wait for each other.
    private readonly List<(MovementComponent Squad, long SpawnOrder)> leaders = [];
    private long spawnOrder;
    private Vector3? stepAsideGoal;

    public AttackPath CurrentAttackPath { get; private set; }
    public Accelerator? Accelerator { get; set; }

    public override void Initialize(MovementData data)
    {
        base.Initialize(data);
        (CurrentAttackPath, Accelerator) = (data.PathFactory.Current, data.Accelerator);
        (stepAsideGoal, spawnOrder) = (null, ++spawnCount.Value);
        leaders.Clear();
    }

    public Task FindEmptyAndMove(Hex target)
    {
        if (currentPathFactory?.FindEmptyMovement(CurrentHex, target, Passable).Path is not [var start, .., var free] hexes)
            return Task.CompletedTask;

        // The step is a straight line, so it must not cut a detour short or cross a cliff.
        if (hexes.Length - 1 > start.Distance(free) || Math.Max(start.Height, 0) != Math.Max(free.Height, 0))
            return Task.CompletedTask;

        // Claimed at once, so that other squads choose another hex.
        CurrentHex = free;
        stepAsideGoal = AboveWater(Pathfinding.HexPositionToVector(free));
        return Frames.Until(() => stepAsideGoal == null, DestroyToken);
    }

    public override void Dispose()
    {
        base.Dispose();
        stepAsideGoal = null;
        leaders.Clear();
    }

    protected override void OnCreated() => rigidbody.Entered.Subscribe(TryFollow).UntilDestroyed(this);

    protected override void OnFixedUpdate()
    {
        if (currentPathFactory == null) return;
        if (IsPaused) StepAside();
        else Walk();
    }

    private void Walk()
    {
        stepAsideGoal = null;
        if (CurrentAttackPath.VectorPath is not { } points || pathIndex >= points.Length) return;
        movementView?.Move(Transform.Position, points[pathIndex]);
        var target = AboveWater(points[pathIndex]);
        var position = KeepDistance(StepTowards(target));
        attackPathRenderer?.Render(position, points, pathIndex);
        CurrentHex = position.ToHex();
        if (MoveBody(position, target, isMoveByHeight)) pathIndex++;
    }

    private void StepAside()
    {
        if (stepAsideGoal is not { } goal) return;
        if ((goal - Transform.Position).SetY(0).Length() < StepAsideTolerance)
        {
            stepAsideGoal = null;
            return;
        }

        var position = StepTowards(goal);
        MoveBody(position, goal, isTilted: false);
        if (CurrentAttackPath.VectorPath is { } points) attackPathRenderer?.Render(position, points, pathIndex);
    }

    /// <summary>Shortens the step while a leader is near.</summary>
    private Vector3 KeepDistance(Vector3 next)
    {
        var distance = FOLLOW_DISTANCE;
        for (var i = leaders.Count - 1; i >= 0; i--)
        {
            var (leader, order) = leaders[i];
            if (!leader.unit.IsAlive || leader.spawnOrder != order) leaders.RemoveAt(i);
            else distance = Math.Min(distance, Vector3.Distance(leader.Transform.Position, next));
        }

        if (distance >= FOLLOW_DISTANCE) return next;
        var step = Vector3.Distance(Transform.Position, next);
        return distance >= step ? Transform.Position : Vector3.Lerp(next, Transform.Position, distance / step);
    }

    private void TryFollow(Collider other)
    {
        if (other.GetComponent<Unit>() is not { IsAlive: true, Movement: MovementComponent leader }) return;
        if (leader.unit.Owner != unit.Owner || leader.spawnOrder >= spawnOrder || leader.Passable.Type != Passable.Type) return;
        var entry = (leader, leader.spawnOrder);
        if (!leaders.Contains(entry)) leaders.Add(entry);
    }
}
