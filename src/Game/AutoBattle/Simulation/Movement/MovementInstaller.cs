/*
 * Adds the movement systems in the order in which they build on each other: paths, directions,
 * movement, collisions, then rotations.
 */
namespace Skirmish.AutoBattle.Simulation.Movement;

internal sealed class MovementInstaller : BaseFeatureInstaller
{
    /// <summary>Width and height in cells.</summary>
    public (int Width, int Height) GridSize { get; init; } = (24, 32);

    /// <summary>World units.</summary>
    public float CellSize { get; init; } = 0.5f;

    public override Task Install(EcsSystems systems)
    {
        var world = systems.World;
        var corner = systems.SharedData.StartPosition;
        // The negated corner serves as half the field size, which requires a field centred on the
        // origin. The default grid covers 12 by 16 units, so its corner would be (-6, -8) and the
        // half size (6, 8).
        var start = new Vector2(corner.X, corner.Z);
        systems.Add(
            new ColliderPositionSystem(world), new TransformSynchronizationSystem(world), new InvalidatePathSystem(world),
            new FindPathSystem(world, new AStarPathfinding(CellSize, start, GridSize)), new FindMoveDirectionSystem(world),
            new StopAttackRangeMovementSystem(world), new MoveTargetPositionDirectionSystem(world),
            new UnitSeparationSystem(world), new MoveParabolaSystem(world), new MoveSystem(world),
            new StuckUnitSystem(world), new CollisionSystem(world, halfFieldSize: -start), new LookDirectionSystem(world),
            new AttackRangeLookRotationSystem(world), new RotateSystem(world), new GunRotateSystem(world));
        return Task.CompletedTask;
    }
}
