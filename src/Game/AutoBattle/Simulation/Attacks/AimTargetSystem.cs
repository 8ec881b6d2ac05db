using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Marks the projectiles that arrive within the next step.</summary>
internal sealed class AimTargetSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<ParabolaMovementComponent>().ToFilter();
    private readonly ComponentPool<ParabolaMovementComponent> movements = world.GetPool<ParabolaMovementComponent>();
    private readonly ComponentPool<AimTargetComponent> arrivals = world.GetPool<AimTargetComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            if (movements.Get(entity).MoveTime + EcsSharedData.StepDuration >= movements.Get(entity).FlightTime)
                arrivals.Add(entity);
    }
}
