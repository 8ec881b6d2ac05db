/*
 * Declares a template for each squad and assembles its rule components. The templates differ only
 * in their type and, for a few, a projectile; all of them end in AsSquad. That method looks up the
 * vehicle by the object's name, builds movement before the fight rules that depend on it, adds the
 * components and finally calls WithSquadLook, which searches for them. A new squad therefore needs
 * a template here and a vehicle design in Units under the same name.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Invaders;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Data;
using Skirmish.Templates.Battle.Map;
using Skirmish.Templates.Models;

namespace Skirmish.Templates.Battle;

/// <summary>The rule components of all squads. Their numbers and abilities come from the config section "units".</summary>
internal static class Squads
{
    /// <summary>
    /// The type decides terrain, weapon look and spacing. The model follows from the object's name,
    /// which is why squads of one type can share the same body here.
    /// </summary>
    [Template("Units/Tank/Tank.prefab")]
    private static void Tank(Unit squad) => squad.AsSquad(UnitType.Tank);

    [Template("Units/Tank/Badger.prefab")]
    private static void Badger(Unit squad) => squad.AsSquad(UnitType.Tank);

    [Template("Units/Tank/Anvil.prefab")]
    private static void Anvil(Unit squad) => squad.AsSquad(UnitType.Tank);

    [Template("Units/Tank/Volcano.prefab")]
    private static void Volcano(Unit squad) => squad.AsSquad(UnitType.Tank);

    /// <summary>
    /// Naming a projectile gives the squad a BulletFighterComponent, so its shots are objects that
    /// fly, here the shell on its arc.
    /// </summary>
    [Template("Units/Tank/Bastion.prefab")]
    private static void Bastion(Unit squad) => squad.AsSquad(UnitType.Tank, projectile: "Shell");

    [Template("Units/Tank/Titan.prefab")]
    private static void Titan(Unit squad) => squad.AsSquad(UnitType.Tank);

    /// <summary>
    /// This type flies: it gets the terrain rule for helicopters alone, ignores the height-based
    /// movement and passes over barricades.
    /// </summary>
    [Template("Units/Helicopter/Helicopter.prefab")]
    private static void Helicopter(Unit squad) => squad.AsSquad(UnitType.Helicopter);

    [Template("Units/Helicopter/Dragonfly.prefab")]
    private static void Dragonfly(Unit squad) => squad.AsSquad(UnitType.Helicopter);

    [Template("Units/Helicopter/Swift.prefab")]
    private static void Swift(Unit squad) => squad.AsSquad(UnitType.Helicopter);

    /// <summary>
    /// Fires the straight flying missile instead of striking without a projectile.
    /// </summary>
    [Template("Units/Helicopter/Tempest.prefab")]
    private static void Tempest(Unit squad) => squad.AsSquad(UnitType.Helicopter, projectile: "Missile");

    [Template("Units/Helicopter/Comet.prefab")]
    private static void Comet(Unit squad) => squad.AsSquad(UnitType.Helicopter);

    [Template("Units/Helicopter/Phoenix.prefab")]
    private static void Phoenix(Unit squad) => squad.AsSquad(UnitType.Helicopter);

    [Template("Units/Hovercraft/Hovercraft.prefab")]
    private static void Hovercraft(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Hovercraft/Otter.prefab")]
    private static void Otter(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Hovercraft/Breaker.prefab")]
    private static void Breaker(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Hovercraft/Glacier.prefab")]
    private static void Glacier(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Hovercraft/Maelstrom.prefab")]
    private static void Maelstrom(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Hovercraft/Leviathan.prefab")]
    private static void Leviathan(Unit squad) => squad.AsSquad(UnitType.Hovercraft);

    [Template("Units/Buffer/Buffer.prefab")]
    private static void Buffer(Unit squad) => squad.AsSquad(UnitType.Buffer);

    [Template("Units/Buffer/Beacon.prefab")]
    private static void Beacon(Unit squad) => squad.AsSquad(UnitType.Buffer);

    [Template("Units/Buffer/Prism.prefab")]
    private static void Prism(Unit squad) => squad.AsSquad(UnitType.Buffer);

    [Template("Units/Buffer/Conductor.prefab")]
    private static void Conductor(Unit squad) => squad.AsSquad(UnitType.Buffer);

    [Template("Units/Buffer/Oracle.prefab")]
    private static void Oracle(Unit squad) => squad.AsSquad(UnitType.Buffer);

    [Template("Units/Buffer/Aurora.prefab")]
    private static void Aurora(Unit squad) => squad.AsSquad(UnitType.Buffer);

    /// <summary>The multi-strike and the explosive strike need a projectile; the other strikes work only without one.</summary>
    private static void AsSquad(this Unit squad, UnitType type, string? projectile = null)
    {
        // Throws if Units has no design with this name, so a misnamed template fails as soon as it
        // is built.
        var vehicle = Units.Vehicle(squad.Object.Name);
        squad.Has(vehicle.Root.Outlined()).WithSquadPower(height: 0.8f)
            .With(new FighterViewComponent { rotateTransform = vehicle.Turret.Transform });

        // The sphere fetched here is the squad's own body and later triggers invasions. It is
        // looked up before the fight range, a second sphere, is created.
        var (owner, body) = (squad.GetComponent<OwnerComponent>()!, squad.GetComponent<SphereCollider>()!);
        // Created before the fighter, because the attack rule reads its Passable and may keep a
        // reference to it.
        var movement = new MovementComponent
        {
            Passable = PassableFor(type),
            isMoveByHeight = type != UnitType.Helicopter,
            rigidbody = new Body(),
        };
        squad.damageCoefficient = 0.25f;
        squad.fireRate = 0.5f;
        squad.speed = 1.2f;
        squad.rotateSpeed = 8;
        // A sensor, which detects others without pushing them. The unit and its fighter share this
        // one collider, so a change of its radius reaches both.
        squad.fightCollider = new SphereCollider { Radius = 1.8f, IsSensor = true }.Named("FightRange");
        // Disabled until needed, and given to the suppression buff below as its range.
        var aura = new CapsuleCollider { Height = 6, IsSensor = true, IsEnabled = false }.Named("Aura");
        // The two fighter kinds exclude each other: no projectile means FighterComponent, and a
        // name means a fighter that launches from the vehicle's muzzle.
        var fighter = projectile == null ? new FighterComponent() : BulletFighter(projectile, vehicle.Muzzle.Transform);
        fighter.radiusCollider = squad.fightCollider;
        fighter.attackRule = FightRule(owner, movement);
        // The rigid body is added as a component as well as set on the movement, so that both mean
        // the same object.
        squad.OnLayer(CoreConstants.UNIT_LAYER).Has(squad.fightCollider, aura).With(
            movement.rigidbody,
            movement,
            fighter,
            new InvaderComponent { invadeTrigger = body },
            new BoomDeathRattle { attackRule = new OwnerAttackRule(owner) },
            new AcceleratorBuff(),
            new SuppressionBuff { buffCollider = aura });
        // Has to stay last: it looks up the fighter view, the fighter, the movement and both buffs
        // that were added above.
        squad.WithSquadLook(vehicle, type);
    }

    /// <summary>
    /// The named projectile serves the normal shot. The explosive shell is loaded for each such
    /// squad, whatever its normal projectile is, and both leave from the one muzzle.
    /// </summary>
    private static BulletFighterComponent BulletFighter(string projectile, Transform muzzle) => new()
    {
        bulletPrefab = ProjectileTemplates.Get<ProjectileBehaviour>(projectile),
        aoeProjectilePrefab = ProjectileTemplates.Get<AOEProjectile>("ExplosiveShell"),
        startPositions = [muzzle],
    };

    // Ground and water units cannot pass the buildings of other owners.
    private static IPassable PassableFor(UnitType type) => type == UnitType.Helicopter
        ? Terrain.PassableFor(type)
        : new CompositePassable(Terrain.PassableFor(type), new OwnerBuildingPassable());

    // Helicopters fly over barricades; all others have to destroy those on their path.
    private static CompositeAttackRule FightRule(OwnerComponent owner, MovementComponent movement) => new(
        new OwnerAttackRule(owner),
        new BuildingAttackRestrictionAttackRule(),
        new DefenderDroneRestrictionAttackRule(),
        new RocketForCaptureAttackRestrictionAttackRule(),
        movement.Passable.Type == PassableType.Air
            ? new DamageableObstacleRestrictionAttackRule()
            : new DamageableObstacleOnPathAttackRule(movement));
}
