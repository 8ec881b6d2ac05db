using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A unit turns to the direction in which it moves.</summary>
internal sealed class LookDirectionSystem(World world) : ISystem
{
    private readonly Filter units = world.With<LookRotationComponent>().ToFilter();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            var direction = directions.Get(entity).Value;
            if (direction != Vector3.Zero) lookRotations.Get(entity).Value = RotateSystem.LookRotation(direction);
        }
    }
}
