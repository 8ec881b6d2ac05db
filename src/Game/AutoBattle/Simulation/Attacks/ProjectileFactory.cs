using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Creates the projectiles of attacks and abilities. They start at the shooter's muzzles in turn.</summary>
internal sealed class ProjectileFactory(BattleContext battle)
{
    private readonly ComponentPool<ProjectileComponent> projectiles = battle.World.GetPool<ProjectileComponent>();
    private readonly ComponentPool<TransformComponent> transforms = battle.World.GetPool<TransformComponent>();
    private readonly ComponentPool<BodyComponent> bodies = battle.World.GetPool<BodyComponent>();
    private readonly ComponentPool<GunRotateComponent> guns = battle.World.GetPool<GunRotateComponent>();

    public void Fire(int source, int target, float damage) => Create(source, target, damage, null);

    public void Launch(int source, int target, AbilityUse ability) => Create(source, target, 0, ability);

    private void Create(int source, int target, float damage, AbilityUse? ability)
    {
        var (start, end) = (TakeMuzzle(source), GetViewCenter(target));
        var (way, link) = (end - start, bodies.Get(source).Body.Projectile);
        var isArc = link.MovementType == ProjectileMovementType.Parabola;
        var projectile = battle.World.CreateEntity();
        transforms.Add(projectile, new TransformComponent(start, ProjectileSystem.LookRotation(way)));
        projectiles.Add(projectile, new ProjectileComponent
        {
            Source = battle.World.Pack(source),
            Target = battle.World.Pack(target),
            Start = start,
            End = end,
            MovementType = link.MovementType,
            ArcHeight = isArc ? Math.Abs(way.Y) / 2 + link.MaxParabolaHeight : 0,
            FlightTime = (isArc ? new Vector2(way.X, way.Z).Length() : way.Length()) / link.MovementSpeed,
            Damage = damage,
            Ability = ability,
        });
        battle.Events.Publish(new BattleEvent(BattleEventType.ProjectileFired, battle.GetUnit(source), battle.GetUnit(target))
        {
            Projectile = battle.World.Pack(projectile),
            Ability = ability?.Ability,
        });
    }

    private Vector3 GetViewCenter(int unit)
    {
        var (position, body) = (transforms.Get(unit).Position, bodies.Get(unit).Body);
        return position + body.ViewCenter + new Vector3(0, body.FlightHeight, 0);
    }

    private Vector3 TakeMuzzle(int unit)
    {
        ref var spawn = ref bodies.Get(unit).SpawnIndex;
        ref readonly var transform = ref transforms.Get(unit);
        var body = bodies.Get(unit).Body;
        var muzzle = body.Muzzles[spawn];
        spawn = (spawn + 1) % body.Muzzles.Length;
        var offset = body.Turret == null
            ? Vector3.Transform(muzzle, transform.Rotation)
            : Vector3.Transform(body.Turret.Position, transform.Rotation) + Vector3.Transform(muzzle, guns.Get(unit).Rotation);
        return transform.Position + offset + new Vector3(0, body.FlightHeight, 0);
    }
}
