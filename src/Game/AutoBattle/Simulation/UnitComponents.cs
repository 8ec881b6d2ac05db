using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>A component that an <see cref="EntityBehaviour"/> can give to its entity.</summary>
public interface IComponent;

internal readonly record struct UnitComponent(UnitWrapper Wrapper);

/// <summary>The side of a unit: 0 is the player.</summary>
public readonly record struct GroupComponent(int Value) : IComponent;

/// <summary>The place and rotation after the last step and after the one before. Views blend between the two.</summary>
public struct TransformComponent(Vector3 position, Quaternion rotation)
{
    public Vector3 Position = position, PreviousPosition = position;
    public Quaternion Rotation = rotation, PreviousRotation = rotation;

    /// <summary>In world x and z.</summary>
    public readonly Vector2 PositionOnGround => new(Position.X, Position.Z);

    public readonly Pose Blend(float amount) => new(
        Vector3.Lerp(PreviousPosition, Position, amount), Quaternion.Slerp(PreviousRotation, Rotation, amount));
}

public readonly record struct Pose(Vector3 Position, Quaternion Rotation);

/// <summary>The object that shows the entity. It is in no scene if the battle has no views.</summary>
public readonly record struct SceneObjectEntityComponent(SceneObject SceneObject);

internal static class UnitComponentExtensions
{
    public static UnitWrapper GetUnit(this World world, int entity) => world.GetPool<UnitComponent>().Get(entity).Wrapper;
}
