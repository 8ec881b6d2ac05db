/*
 * Turns each gun part towards the target by at most its speed times the step duration. Run
 * measures the direction from the part's own world position, and Rotate changes the part directly
 * in the component's array.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Turns the turrets towards the units' targets, even while a unit is stunned.</summary>
internal sealed class GunRotateSystem(World world) : ISystem
{
    private readonly Filter units =
        world.With<GunRotateComponent>().With<TargetComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            if (!world.TryUnpack(targets.Get(entity).Entity, out var target)) continue;
            foreach (ref var part in guns.Get(entity).RotationDataArray.AsSpan())
                Rotate(ref part, transforms.Get(target).Position - part.GetPoint(transforms.Get(entity), Vector3.Zero));
        }
    }

    private static void Rotate(ref GunRotateComponent.Data part, Vector3 direction)
    {
        // Dropping a component of the direction keeps the goal free of the turn that the part may
        // not make.
        if (!part.AllowHorizontalRotation) direction.X = 0;
        if (!part.AllowVerticalRotation) direction.Y = 0;
        var goal = Rotations.LookAlong(direction);
        // A quaternion and its negative are the same rotation, hence the absolute value. The limit
        // of 1 keeps rounding errors from making Acos return NaN.
        var cosine = Math.Min(MathF.Abs(Quaternion.Dot(part.Rotation, goal)), 1);
        var angle = 2 * MathF.Acos(cosine) * 180 / MathF.PI;
        var step = part.RotateSpeed * EcsSharedData.StepDuration;
        // Slerp takes a fraction: with 30 degrees left and a step of 3, it gets 0.1. Below about
        // 0.16 degrees the part snaps to the goal.
        part.Rotation = cosine > 0.999999f || angle <= step ? goal : Quaternion.Slerp(part.Rotation, goal, step / angle);
    }
}
