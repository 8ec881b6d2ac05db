namespace Skirmish.AutoBattle.Simulation.Movement;

/// <param name="Size">Width and length.</param>
/// <param name="IsFlying">Flying units and ground vehicles do not block each other.</param>
internal readonly record struct ColliderComponent(Vector2 Size, bool IsFlying);

/// <summary>The path of a unit over the ground, in world x and z.</summary>
internal struct PathComponent()
{
    /// <summary>Empty if the unit has no path.</summary>
    public readonly List<Vector2> Points = new(BattleField.Width + BattleField.Height);

    /// <summary>The point that the unit reached last.</summary>
    public int CurrentIndex;

    /// <summary>Seconds until the unit may search again.</summary>
    public float SearchDelay;

    public readonly bool IsFinished => CurrentIndex >= Points.Count - 1;
}

/// <summary>A unit vector, or zero for a unit that stands still.</summary>
internal record struct MovementDirectionComponent(Vector3 Value);

internal record struct LookRotationComponent(Quaternion Value)
{
    /// <summary>The unit faces its target closely enough to attack and does not turn.</summary>
    public bool IsCompleteRotate;
}

/// <summary>The world rotation of a turret after the last step and after the one before.</summary>
internal struct GunRotateComponent(Quaternion rotation, float rotateSpeed)
{
    public Quaternion Rotation = rotation, PreviousRotation = rotation;

    /// <summary>Degrees per second.</summary>
    public readonly float RotateSpeed = rotateSpeed;

    public readonly Quaternion Blend(float amount) => Quaternion.Slerp(PreviousRotation, Rotation, amount);
}
