using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Creates the projectiles of attacks and abilities. They start at the shooter's muzzles in turn.</summary>
internal sealed class ProjectileFactory(EcsSharedData battle)
{
    private readonly ComponentPool<ProjectileComponent> projectiles = battle.World.GetPool<ProjectileComponent>();
    private readonly ComponentPool<StartPositionComponent> startPositions = battle.World.GetPool<StartPositionComponent>();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = battle.World.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<ParabolaMovementComponent> movements = battle.World.GetPool<ParabolaMovementComponent>();
    private readonly ComponentPool<ProjectileLinkComponent> links = battle.World.GetPool<ProjectileLinkComponent>();
    private readonly ComponentPool<SpawnIndexComponent> spawnIndexes = battle.World.GetPool<SpawnIndexComponent>();
    private readonly ComponentPool<ViewCenterComponent> viewCenters = battle.World.GetPool<ViewCenterComponent>();
    private readonly ComponentPool<TransformComponent> transforms = battle.World.GetPool<TransformComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = battle.World.GetPool<GunRotateComponent>();

    /// <summary>Returns the projectile. Add a component to it for what it causes at the target.</summary>
    /// <param name="ability">Shown instead of an attack.</param>
    public int CreateBullet(int source, int target, InternalAbility? ability = null)
    {
        var (start, end) = (TakeMuzzle(source), transforms.Get(target).Position + viewCenters.Get(target).LocalOffset);
        var (way, link) = (end - start, links.Get(source).Body.Projectile);
        var isArc = link.MovementType == ProjectileMovementType.Parabola;
        var projectile = battle.World.CreateEntity();
        transforms.Add(projectile, new TransformComponent(start, MoveParabolaSystem.LookRotation(way)));
        projectiles.Add(projectile, new ProjectileComponent(battle.World.Pack(source), battle.World.Pack(target)));
        startPositions.Add(projectile, new StartPositionComponent(start));
        targetPositions.Add(projectile, new TargetPositionComponent(end));
        movements.Add(projectile, new ParabolaMovementComponent
        {
            PeakHeight = isArc ? Math.Abs(way.Y) / 2 + link.MaxParabolaHeight : 0,
            FlightTime = (isArc ? new Vector2(way.X, way.Z).Length() : way.Length()) / link.MovementSpeed,
        });
        battle.Events.Publish(new BattleEvent(BattleEventType.ProjectileFired, battle.GetUnit(source), battle.GetUnit(target))
        {
            Projectile = battle.World.Pack(projectile),
            Ability = ability,
        });
        return projectile;
    }

    private Vector3 TakeMuzzle(int unit)
    {
        ref readonly var transform = ref transforms.Get(unit);
        ref var next = ref spawnIndexes.Get(unit);
        var body = links.Get(unit).Body;
        var muzzle = body.Muzzles[next.Index];
        next.Index = (next.Index + 1) % body.Muzzles.Length;
        var offset = body.Turret == null
            ? Vector3.Transform(muzzle, transform.Rotation)
            : Vector3.Transform(body.Turret.Position, transform.Rotation) + Vector3.Transform(muzzle, guns.Get(unit).Rotation);
        return transform.Position + offset + new Vector3(0, body.FlightHeight, 0);
    }
}
