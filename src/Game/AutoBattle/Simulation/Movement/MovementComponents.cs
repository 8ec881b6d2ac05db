namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>The area that a unit covers on the ground.</summary>
/// <param name="Size">Width and length.</param>
/// <param name="IsFlying">Flying units and ground vehicles do not block each other.</param>
internal record struct ColliderComponent(Vector2 Size, bool IsFlying) : IComponent
{
    public Vector3 Position;

    /// <summary>The distance that the centre keeps from the edge of the field.</summary>
    public readonly float Margin => Size.X / 2;

    /// <summary>Returns the area that the centre of another unit must avoid while this one is at the position.</summary>
    public readonly AStarPathfinding.Obstacle GetObstacle(Vector2 position, in ColliderComponent other)
    {
        // The other unit passes sideways.
        var size = Size + new Vector2(other.Size.X);
        return new(position.X - size.X / 2, position.Y - size.Y / 2, size.X, size.Y);
    }
}

/// <summary>Detects a unit that cannot get into range, because others are in its way.</summary>
internal struct StuckComponent : IComponent
{
    /// <summary>Where the unit last made progress or could attack.</summary>
    public Vector3 Position;

    /// <summary>Seconds since then.</summary>
    public float Time;

    /// <summary>Whether the unit collided in the last step.</summary>
    public bool IsTouching;

    /// <summary>Whether others have blocked the unit for too long, so that it pushes them aside.</summary>
    public bool IsStuck;
}

/// <summary>The path of a unit over the ground.</summary>
internal struct PathComponent : IComponent
{
    /// <summary>Points in world x and z; null if the unit has no path.</summary>
    public List<Vector2>? Value;

    /// <summary>The point that the unit reached last.</summary>
    public int CurrentIndex;

    /// <summary>Seconds until the unit may search again.</summary>
    public float SearchDelay;

    public readonly bool IsFinished => Value == null || CurrentIndex >= Value.Count - 1;
}

/// <summary>Normalized. Zero while the entity stands still.</summary>
internal record struct MovementDirectionComponent(Vector3 Value) : IComponent;

/// <summary>The target rotation of an entity.</summary>
internal record struct LookRotationComponent(Quaternion Value) : IComponent
{
    /// <summary>The unit faces its target closely enough to attack and does not turn.</summary>
    public bool IsCompleteRotate;
}

/// <summary>The parts of a unit that aim by themselves.</summary>
internal readonly record struct GunRotateComponent(GunRotateComponent.Data[] RotationDataArray) : IComponent
{
    /// <param name="position">Relative to the unit.</param>
    public struct Data(Vector3 position, Quaternion rotation)
    {
        public bool AllowHorizontalRotation, AllowVerticalRotation;

        /// <summary>Degrees per second.</summary>
        public float RotateSpeed;

        /// <summary>The world rotations after the last two steps. Views interpolate between them.</summary>
        public Quaternion Rotation = rotation, PreviousRotation = rotation;

        public readonly Quaternion Blend(float amount) => Quaternion.Slerp(PreviousRotation, Rotation, amount);

        /// <summary>Returns the world position of a point that turns with this part.</summary>
        public readonly Vector3 GetPoint(in TransformComponent unit, Vector3 point) =>
            unit.Position + Vector3.Transform(position, unit.Rotation) + Vector3.Transform(point, Rotation);
    }
}

/// <summary>The color in which a developer sees the path of a unit.</summary>
internal readonly record struct DrawPathColorComponent(Color Value) : IComponent;
