using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Finds the units that others have blocked for a second. They are stuck until they can attack or touch no other unit.
/// </summary>
internal sealed class StuckUnitSystem(World world) : ISystem
{
    private const float MaxStuckTime = 1;

    // Larger than the distance that a blocked unit moves back and forth between two path searches.
    private const float MinProgress = 0.3f;

    private readonly Filter units = world.With<StuckComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<StuckComponent> stuckUnits = world.GetPool<StuckComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var unit = ref stuckUnits.Get(entity);
            var position = transforms.Get(entity).Position;
            var canAttack = readyToAttack.Has(entity);
            if (canAttack || Vector3.Distance(position, unit.Position) >= MinProgress)
                (unit.Position, unit.Time) = (position, 0);
            else
                unit.Time += EcsSharedData.StepDuration;
            unit.IsStuck = !canAttack && unit.IsTouching && (unit.IsStuck || unit.Time >= MaxStuckTime);
            unit.IsTouching = false;
        }
    }
}
