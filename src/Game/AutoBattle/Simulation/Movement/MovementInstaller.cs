using Skirmish.AutoBattle.Simulation.Attacks;

namespace Skirmish.AutoBattle.Simulation.Movement;

internal sealed class MovementInstaller : BaseFeatureInstaller
{
    public override void Install(EcsSharedData battle)
    {
        var world = battle.World;
        battle.Systems.AddRange(
        [
            new TransformSynchronizationSystem(world), new InvalidatePathSystem(world), new FindPathSystem(world),
            new FindMoveDirectionSystem(world), new StopAttackRangeMovementSystem(world), new MoveParabolaSystem(world),
            new MoveSystem(world), new UnitSeparationSystem(world), new LookDirectionSystem(world),
            new AttackRangeLookRotationSystem(world), new RotateSystem(world), new GunRotateSystem(world),
        ]);
    }
}
