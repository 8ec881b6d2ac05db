/*
 * Builds the three boss units from one recipe. Each template method hands its figures to AsBoss,
 * which creates the look, sensors, movement, gun, shock wave and states and then attaches them to
 * the unit. A single LoopMovementState ties these together: it is the default state, and the
 * fight, invade and wave states are built around it. The sensors are shared in the same way, so
 * the collider kept on the unit as fightCollider is also the trigger of its gun.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Invaders;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.States;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Data;
using Skirmish.Templates.Battle.Map;

namespace Skirmish.Templates.Battle;

/// <summary>
/// The bosses. Each patrols its route, shoots at squads, captures buildings from a distance and has a shock wave.
/// </summary>
internal static class Bosses
{
    /// <summary>
    /// Both radii are the same for the three bosses, and capturing reaches 0.2 farther than
    /// shooting (2.6 against 2.4). The wave radius is set per boss instead.
    /// </summary>
    private const float GunRange = 2.4f, CaptureRange = 2.6f;

    /// <summary>Slow and heavily armed. It releases its wave only against a crowd.</summary>
    [Template("Units/Boss/Juggernaut.prefab")]
    private static void Juggernaut(Unit boss) => boss.AsBoss(
        UnitType.Tank, speed: 0.5f, new Gun(Damage: 3, Cooldown: 0.6f),
            new Wave(Damage: 8, Radius: 2.4f, Squads: 3, Cooldown: 10));

    /// <summary>Weakly armed, but jumps on every squad that comes near.</summary>
    [Template("Units/Boss/Stomper.prefab")]
    private static void Stomper(Unit boss) => boss.AsBoss(
        UnitType.Hovercraft, speed: 0.65f, new Gun(Damage: 1, Cooldown: 0.6f),
            new Wave(Damage: 10, Radius: 3, Squads: 1, Cooldown: 6));

    /// <summary>Flies over everything and fires fast.</summary>
    [Template("Units/Boss/Dreadnought.prefab")]
    private static void Dreadnought(Unit boss) => boss.AsBoss(
        UnitType.Helicopter, speed: 0.55f, new Gun(Damage: 1, Cooldown: 0.22f),
            new Wave(Damage: 6, Radius: 3.4f, Squads: 2, Cooldown: 8));

    /// <summary>
    /// The terrain argument decides two things: which ground the movement may pass, and whether the
    /// look is a flying one, which is so for Helicopter only. The boss must already carry an
    /// OwnerComponent, because it is looked up here and not created.
    /// </summary>
    private static void AsBoss(this Unit boss, UnitType terrain, float speed, Gun gun, Wave wave)
    {
        // The model is chosen by the object's name, so renaming the object changes what is asked
        // for here.
        var vehicle = Units.Vehicle(boss.Object.Name);
        var animator = boss.WithBossLook(vehicle, isFlying: terrain == UnitType.Helicopter);
        boss.With(new MultiGunsFighterView { canRotateX = false });

        boss.damageableType = DamageableType.Boss;
        boss.speed = speed;
        boss.rotateSpeed = 3;
        // The same cooldown is also given to the gun as AttackSpeed in CreateFighter. Change it in
        // the Gun record, so that both stay equal.
        boss.fireRate = gun.Cooldown;
        boss.fightCollider = new SphereCollider { Radius = GunRange, IsSensor = true }.Named("GunRange");
        var captureArea = new SphereCollider { Radius = CaptureRange, IsSensor = true }.Named("CaptureRange");
        var waveArea = new SphereCollider { Radius = wave.Radius, IsSensor = true }.Named("ShockWave");
        var movement = new LoopMovementComponent { Passable = Terrain.PassableFor(terrain), rigidbody = new Body() };
        // The view is looked up on the boss, so this has to stay after the call that gives the
        // boss its look.
        movement.movementView = boss.GetComponent<AnimatorMovementView>();
        var owner = boss.GetComponent<OwnerComponent>()!;
        var walking = new LoopMovementState(movement);

        // The fighter and its fight state refer to each other, so the fighter is created first and
        // receives the state on the next line.
        var fighter = CreateFighter(gun, boss.fightCollider, vehicle.Turret.Transform, owner, movement);
        fighter.fightState = new FightState(walking, fighter);
        var jump = new JumpUltimate(boss, waveArea, new UltimateState(walking), new ConcreteDamage(wave.Damage))
        {
            TargetTriggered = wave.Squads,
            Cooldown = wave.Cooldown,
            Animator = animator,
            BombParticle = boss.AddShockWave(wave.Radius),
            Delay = BossLooks.JumpSeconds,
            StartBombDelay = BossLooks.JumpSeconds,
            Duration = 0.5f,
        };

        // Sensors go in as children and the rest as components. The body attached here is the very
        // one the movement already holds; a second Body would leave the movement steering
        // something else.
        boss.OnLayer(CoreConstants.UNIT_LAYER).Has(boss.fightCollider, captureArea, waveArea).With(
            movement.rigidbody,
            movement,
            fighter,
            new UnitStateBehaviour { defaultState = walking },
            new AttackInvaderComponent { invadeCollider = captureArea, invadeState = new InvadeState(walking) },
            new UltimatesBehaviour { phases = [jump] });
        boss.AddPatrolLine();
    }

    private static MultiGunFighterComponent CreateFighter(
        Gun gun, Collider range, Transform turret, OwnerComponent owner, LoopMovementComponent movement) =>
        new()
        {
            attackRule = new CompositeAttackRule(new OwnerAttackRule(owner), new BuildingAttackRestrictionAttackRule()),
            movementState = new StunMovement(movement),
            shootAudioKey = "turret_turn",
            canAttackTogether = true,
            guns =
            [
                new AdditionGun
                {
                    // The angles below run from -1 to 361, one degree past a full circle at both
                    // ends, so a turret angle of exactly 0 or 360 still lies within them.
                    Damage = gun.Damage,
                    AttackSpeed = gun.Cooldown,
                    StartAngle = -1,
                    EndAngle = 361,
                    Trigger = range,
                    Gun = turret,
                },
            ],
        };

    private readonly record struct Gun(int Damage, float Cooldown);

    /// <summary><c>Squads</c> is the number of hostile squads within the radius that triggers the wave.</summary>
    private readonly record struct Wave(int Damage, float Radius, int Squads, float Cooldown);
}
