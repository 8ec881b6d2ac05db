using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Turns the turrets towards the units' targets, even while a unit is stunned.</summary>
internal sealed class GunRotateSystem(World world) : ISystem
{
    private readonly Filter units = world.With<GunRotateComponent>().ToFilter();
    private readonly ComponentPool<GunRotateComponent> guns = world.GetPool<GunRotateComponent>();
    private readonly TargetReader targets = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            if (!targets.TryGetWay(entity, out var way)) continue;
            ref var gun = ref guns.Get(entity);
            var goal = RotateSystem.LookRotation(way);
            var angle = 2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(gun.Rotation, goal)), 1)) * 180 / MathF.PI;
            var step = gun.RotateSpeed * EcsSharedData.StepDuration;
            gun.Rotation = angle <= step ? goal : Quaternion.Slerp(gun.Rotation, goal, step / angle);
        }
    }
}
