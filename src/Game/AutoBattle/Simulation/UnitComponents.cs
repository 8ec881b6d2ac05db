namespace Skirmish.AutoBattle.Simulation;

internal record struct UnitComponent(UnitWrapper Wrapper);

/// <summary>The side of a unit: 0 is the player.</summary>
internal record struct GroupComponent(int Value);

/// <summary>The place and rotation after the last step and after the one before. Views blend between the two.</summary>
internal struct TransformComponent(Vector3 position, Quaternion rotation)
{
    public Vector3 Position = position, PreviousPosition = position;
    public Quaternion Rotation = rotation, PreviousRotation = rotation;

    /// <summary>In world x and z.</summary>
    public readonly Vector2 PositionOnGround => new(Position.X, Position.Z);

    public readonly Pose Blend(float amount) => new(
        Vector3.Lerp(PreviousPosition, Position, amount), Quaternion.Slerp(PreviousRotation, Rotation, amount));
}

public readonly record struct Pose(Vector3 Position, Quaternion Rotation);
