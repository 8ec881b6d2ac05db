/*
 * Builds the prefabs of four towers: cannon, flak, rocket and buff. Each method creates the model,
 * passes it to AsTower for the building parts, and uses the OccupiedComponent it gets back as the
 * source of owner and damage. The shooting towers then call AddShooter, which adds range, range
 * circle and a default target priority, and fill in firing condition, damage and attack rule
 * themselves. The buff tower has no gun but a sensor zone that grows. Gun, AddShooter and
 * EnemySquads are public, so other templates can build shooters in the same way.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Map;

/// <summary>Buildings that gain no power by themselves. Ranges are in world units; adjacent tiles are 1.73 apart.</summary>
internal static class Towers
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    /// <summary>Shoots the nearest squad. Its damage grows with its power.</summary>
    [Template("Map/CannonTower.prefab", Label)]
    private static void CannonTower(Building building)
    {
        // The rig supplies both the model for the building and the turret and muzzle for the gun,
        // so the two have to come from the same instance.
        var rig = Structures.CannonTower();
        var occupied = building.Explained("explain_cannon_tower").AsTower("ChessRook", rig.Root);
        var gun = building.AddShooter(Gun(rig, "Shell"), range: 3.2f);
        gun.ShootingCondition = new TimerShootingCondition(fireRate: 0.8f);
        gun.damageProvider = new ConcreteDamageFromOccupiedProvider(occupied);
        gun.damageCoefficient = 0.1f;
        gun.attackRule = EnemySquads(occupied);
    }

    /// <summary>Shoots only at helicopters, with a high rate of fire.</summary>
    [Template("Map/FlakTower.prefab", Label)]
    private static void FlakTower(Building building)
    {
        var rig = Structures.FlakTower();
        var occupied = building.Explained("explain_flak_tower").AsTower("Crosshairs", rig.Root);
        // This gun has several muzzles, so it doesn't come from the Gun helper, and its
        // projectile, flashes and bullet positions are set by hand below.
        var gun = building.AddShooter(new MultiGunComponent { rotateSpeed = 12, shootAudio = "shot" }, range: 3.8f);
        gun.bulletPrefab = ProjectileTemplates.Get<ProjectileBehaviour>("Bullet");
        // The barrels point along the map's axes, from the building's right side onwards.
        rig.Turret.Transform.Rotation = Quaternion.Identity;
        // The yaws are -90, 0, 90 and 180 degrees. Barrel 1, with yaw 0, is the one that the rig's
        // own muzzle belongs to.
        gun.fireParticles = [.. Enumerable.Range(0, 4).Select(barrel => MuzzleFlash(rig, yaw: 90 * barrel - 90))];
        // Derived from the flashes, so that entry i of both arrays belongs to the same barrel.
        gun.bulletPositions = [.. gun.fireParticles.Select(flash => flash.Transform)];
        gun.ShootingCondition = new TimerShootingCondition(fireRate: 0.3f);
        gun.damageProvider = new ConcreteDamageFromOccupiedProvider(occupied);
        gun.damageCoefficient = 0.05f;
        gun.attackRule = new CompositeAttackRule(new OccupiedOwnerAttackRule(occupied),
            new PassableUnitAttackRule(PassableType.Air));
    }

    /// <summary>
    /// Charges in proportion to its power, then fires at the strongest squad, or else at the strongest building.
    /// </summary>
    [Template("Map/RocketTower.prefab", Label)]
    private static void RocketTower(Building building)
    {
        var rig = Structures.RocketTower();
        var occupied = building.Explained("explain_rocket_tower").AsTower("RocketLaunch", rig.Root);
        var gun = building.AddShooter(Gun(rig, "Rocket"), range: 5.4f);
        // The firing condition and the building must share this one object: the condition reads
        // the charge of the component that is added at the end.
        var charge = new PowerAccumulationComponent();
        gun.isBulletPreloaded = true;
        gun.loadingTime = 0.4f;
        gun.isNeutralShootingEnabled = false;
        gun.shootAudio = "rocket";
        gun.ShootingCondition = new PowerAccumulationShootingCondition(charge, defaultPowerNeeded: 60);
        gun.damageProvider = new ConcreteDamageFromOccupiedProvider(occupied);
        gun.damageCoefficient = 0.4f;
        // Unlike EnemySquads, this leaves out the restriction on buildings, because the rocket
        // tower may fall back to them.
        gun.attackRule = new CompositeAttackRule(
            new OccupiedOwnerAttackRule(occupied), new DamageableObstacleRestrictionAttackRule());
        // Replaces the nearest-first priority that AddShooter has set, so it has to come after
        // that call. Bosses weigh 2 and units 1; buildings have no entry. Power is the second
        // criterion.
        gun.shootingPriority = new CompositeShootingPriority(
            new DamageableTypePriority(new() { [DamageableType.Boss] = 2, [DamageableType.Unit] = 1 }),
            new PowerShootingPriority());
        // WithChargeBar looks up the BuildingPlate and extends its sign, so the plate must already
        // be on the building.
        building.With(charge).WithChargeBar();
    }

    /// <summary>Adds members to its owner's squads nearby. Its range grows with its power.</summary>
    [Template("Map/BuffTower.prefab", Label)]
    private static void BuffTower(Building building)
    {
        // The sphere has radius 1 and the ring is its child, scaled to match. Scaling the zone's
        // transform therefore resizes both, and the values 2 and 3.6 below act as radii in world
        // units.
        var zone = new SphereCollider { Radius = 1, IsSensor = true }.Named("Zone").Has(RangeRing().Scaled(2));
        building.Explained("explain_buff_tower").Has(zone).AsTower("ChevronTripleUp", Structures.BuffTower());
        building.With(
            new IncreasePowerBuff { buffCollider = zone, increaseRate = 0.7f, increasePower = 1 },
            new IncreaseRadiusByPowerComponent
            {
                buffZoneRadiusObj = zone.Transform,
                buffZoneRadiusMin = 2,
                buffZoneRadiusMax = 3.6f
            });
    }

    /// <summary>
    /// Fills in only what depends on the rig and the projectile. The caller still has to set range,
    /// firing condition, damage and attack rule.
    /// </summary>
    public static GunComponent Gun(GunRig rig, string projectile) => new()
    {
        bulletPrefab = ProjectileTemplates.Get<ProjectileBehaviour>(projectile),
        bulletPosition = rig.Muzzle,
        rotateTransform = rig.Turret.Object,
        rotateSpeed = 12,
        shootAudio = "shot",
        shootParticlePrefab = EffectPool.Template("Muzzle"),
    };

    /// <summary>Adds the shooter with its range and the circle that shows it. It prefers the nearest target.</summary>
    public static T AddShooter<T>(this Component owner, T shooter, float range) where T : BaseShootingComponent
    {
        // The priority below is built from this collider, so the collider has to be assigned
        // first.
        shooter.radiusCollider = new SphereCollider { Radius = range, IsSensor = true }.Named("Range");
        // The ring is scaled by the diameter: a range of 3.2 gives a scale of 6.4.
        shooter.radiusView = new RadiusView().Has(RangeRing()).Scaled(2 * range);
        shooter.shootingPriority = new DistanceShootingPriority(shooter.radiusCollider);
        // The shooter is returned instead of the owner, so that callers can go on to configure it.
        owner.Has(shooter.radiusCollider, shooter.radiusView).With(shooter);
        return shooter;
    }

    public static IAttackRule EnemySquads(IOwner owner) => new CompositeAttackRule(
        new OwnerAttackRule(owner), new BuildingAttackRestrictionAttackRule(), new DamageableObstacleRestrictionAttackRule());

    /// <summary>
    /// Turns the muzzle's offset about the vertical axis and hangs a flash there under the turret.
    /// For the flak muzzle (0, 0.16, 0.66), a yaw of 180 gives (0, 0.16, -0.66); the height stays
    /// the same.
    /// </summary>
    private static Particles MuzzleFlash(GunRig rig, float yaw)
    {
        var offset = Vector3.Transform(rig.Muzzle.Transform.LocalPosition, Rotations.FromEuler(new Vector3(0, yaw, 0)));
        var flash = new Particles(Vfx.Styles.Flash(0.7f, Palette.Gold)) { PlaysOnEnable = false }.At(offset.X, offset.Y,
            offset.Z);
        rig.Turret.Has(flash);
        return flash;
    }

    private static Model RangeRing() => Shape("Towers/Range");

    /// <summary>
    /// AsFactory does the general building setup; switching off power growth afterwards is what
    /// makes it a tower. The component is looked up only after that call, because it has to exist
    /// by then.
    /// </summary>
    private static OccupiedComponent AsTower(this Building building, string glyph, Model body)
    {
        building.AsFactory(UnitType.Tank, glyph, body);
        var occupied = building.GetComponent<OccupiedComponent>()!;
        occupied.canPowerGrowth = false;
        return occupied;
    }
}
