using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Movement;

/// <summary>Moves a unit's body towards waypoints at a constant speed and turns its +z axis in the direction of travel.</summary>
public abstract class BaseMovementComponent : Component, IMutableMovement, IDisposable
{
    private const float ArrivalDistance = 0.1f;

    public Body rigidbody = null!;
    public BaseMovementView? movementView;
    public AttackPathRenderer? attackPathRenderer;

    /// <summary>Null while the unit is not spawned.</summary>
    protected IAttackPathEnumerable? currentPathFactory;

    /// <summary>The index of the next waypoint.</summary>
    protected int pathIndex;

    public IPassable Passable { get; init; } = new EmptyPassable();
    public Hex CurrentHex { get; protected set; }
    public float Speed { get; set; }

    /// <summary>The fraction of the remaining turn per second.</summary>
    public float RotateSpeed { get; set; }

    public bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) movementView?.Pause();
            else movementView?.Resume();
        }
    }

    public virtual void Initialize(MovementData data)
    {
        (Speed, RotateSpeed) = (data.StartSpeed, data.StartRotateSpeed);
        currentPathFactory = data.PathFactory;
        pathIndex = 1;
        IsPaused = false;
        var position = Transform.Position;
        var direction = data.PathFactory.Current.VectorPath is [_, var next, ..] ? (next - position).SetY(0) : Vector3.Zero;
        rigidbody.Teleport(position, Rotations.LookAlong(direction));
        CurrentHex = position.ToHex();
    }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    public virtual void Dispose()
    {
        if (currentPathFactory != null) movementView?.Pause();
        attackPathRenderer?.Clear();
        currentPathFactory = null;
    }

    /// <summary>Points under water are walked at height 0.</summary>
    protected static Vector3 AboveWater(Vector3 point) => point.SetY(Math.Max(point.Y, 0));

    /// <summary>Returns the position after one fixed step. It never overshoots the target.</summary>
    protected Vector3 StepTowards(Vector3 target)
    {
        var offset = target - Transform.Position;
        var distance = offset.Length();
        var step = Math.Max(Speed, 0) * GameTime.Delta;
        return distance <= step ? target : Transform.Position + offset * (step / distance);
    }

    /// <summary>Requests the move from the body and returns whether the target counts as reached.</summary>
    protected bool MoveBody(Vector3 position, Vector3 target, bool isTilted)
    {
        var direction = target - Transform.Position;
        if (!isTilted) direction.Y = 0;
        rigidbody.MoveTo(position);
        if (direction.LengthSquared() > 1e-10f)
            rigidbody.RotateTo(
                Quaternion.Slerp(Transform.Rotation, Rotations.LookAlong(direction), Math.Min(GameTime.Delta * RotateSpeed, 1)));
        return Vector3.Distance(position, target) < ArrivalDistance;
    }
}
