/*
 * Turns a boss unit into something to see and hear. WithBossLook comes first: it hangs the vehicle
 * and its animator under the unit and connects the views for shots, movement, attack and death to
 * them. AddShockWave and AddPatrolLine are extras that rely on earlier steps, the former on the
 * animator, the latter on a component of the movement. The animator's states are driven by the
 * triggers death and jump and by the walking flag.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Framework.Audio;
using Skirmish.Templates.Battle.Map;
using Skirmish.Templates.Models;
using static Skirmish.Battle.Units.Views.EffectPool;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle;

/// <summary>The models, animations, effects and sounds of bosses.</summary>
internal static class BossLooks
{
    /// <summary>The time from the start of the jump animation to the landing.</summary>
    public const float JumpSeconds = 0.8f;

    /// <summary>
    /// PlateHeight counts from the body, so the power plate is at 2.1 for a ground boss and at 0.9
    /// + 2.1 = 3 for a flying one.
    /// </summary>
    private const float Scale = 2.8f, FlightHeight = 0.9f, PlateHeight = 2.1f;

    /// <summary>Adds the model, the power plate and the views. Call it before adding the rule components.</summary>
    public static Animator WithBossLook(this Unit boss, GunRig vehicle, bool isFlying)
    {
        var height = isFlying ? FlightHeight : 0;
        var animator = CreateAnimator();
        // The animator sits on Body, while scale and flight height sit on the vehicle below it.
        // The clips set Body's position and scale outright, with zero and one at rest, so a height
        // or scale put on Body would be overwritten.
        var body = new Model().Named("Body").Has(vehicle.Root.Scaled(Scale).At(0, height, 0).Outlined()).With(animator);
        var death = new AnimatorKilledPowerView { animator = animator, killParticlePrefab = Template("AirstrikeBlast") };
        boss.Has(body).WithBossPower(height + PlateHeight, death).WithCombatViews(vehicle, height + PlateHeight);
        // These two keep PlaysOnEnable as it is, unlike the muzzle effects below, and so accompany
        // the boss's appearance.
        boss.Has(new Particles(Shockwave(7, Ember, seconds: 0.8f)).At(0, 0.12f, 0),
            Layer(Clouds(22, 1.3f, 0.9f, Lamp, Ember, Iron, Steel.WithAlpha(0.5f))).At(0, height + 0.4f, 0));

        // Both hang from the muzzle and wait for AttackInvaderView, which receives them below.
        var charge = Attach(Stars(8, radius: 0.06f, Ember) with { Size = 0.2f, Speed = 0.2f, Lifetime = 0.5f });
        var fire = Attach(Clouds(10, 0.22f, 0.5f, Snow, Lamp, Ember, Steel));
        var shot = new ShotLook(Template("Tracer"), Danger, Scale: 1.7f, Template("FlameHit"), "shot");
        boss.With(
            new ShotView { muzzle = vehicle.Muzzle, Looks = [(Strikes.None, shot)] },
            new AnimatorMovementView { animator = animator },
            new AttackInvaderView
            {
                gunTransform = vehicle.Turret.Transform,
                canRotateX = false,
                animator = animator,
                mainGunAudioKey = "boss_gun",
                beforeFireParticle = charge,
                fireParticle = fire,
                buildingExplosionParticle = Template("AirstrikeBlast"),
            });
        return animator;

        Particles Attach(ParticleStyle style)
        {
            var particles = Layer(style);
            particles.PlaysOnEnable = false;
            vehicle.Muzzle.Has(particles);
            return particles;
        }
    }

    /// <summary>Adds the effect of the landing after a jump.</summary>
    public static Particles AddShockWave(this Unit boss, float radius)
    {
        // The wave is given twice the radius and the dust a speed of four times the radius: a
        // radius of 3 makes 6 and 12.
        var dust = Clouds(30, 0.7f, 0.9f, Haze, Dune.WithAlpha(0.7f)) with { Emitter = Emitter.Ring(0.6f), Speed = radius * 4 };
        // Neither the wave nor its two children play on enable; the wave is returned so that the
        // caller can start it.
        var wave = new Particles(Shockwave(2 * radius, Ember, seconds: 0.7f)) { PlaysOnEnable = false }.At(0, 0.12f, 0)
            .Has(new Particles(dust) { PlaysOnEnable = false }, new Particles(Chunks(14, Earth)) { PlaysOnEnable = false });
        boss.Has(wave);
        AudioKey landing = "boss_shot";
        // Fails if the boss has no animator yet. The handler ignores which event arrives, which
        // works because landed is the one event in the clips below; a second event would play the
        // landing sound too.
        boss.Object.FindInChildren<Animator>()!.Events.Subscribe(_ => landing.Play());
        return wave;
    }

    /// <summary>Draws a line to the next waypoint. Call it after adding the movement.</summary>
    public static void AddPatrolLine(this Unit boss)
    {
        // One inactive marker serves both the owner renderer and the end of the path line, so both
        // refer to the same spot.
        var marker = Vfx.AbilityEffects.Area(Color.White).Named("Waypoint").Scaled(0.45f).Inactive();
        boss.GetComponent<UnitOwnerRendererWithPoint>()!.point = marker;
        boss.Has(marker).AddPathLine(new AttackPathRendererWithPoint { endPathPoint = marker });
    }

    private static Animator CreateAnimator()
    {
        var (rest, up) = (Vector3.Zero, Vector3.UnitY);
        // Two hops per loop, at 0.25 and 0.75, with a roll of 2.5 to one side on the first and to
        // the other on the second.
        var walk = new AnimationClip("Walk") { IsLooped = true }
            .AnimatePosition("", (0, rest), (0.25f, up * 0.07f), (0.5f, rest), (0.75f, up * 0.07f), (1, rest))
            .AnimateRotation("", (0, rest), (0.25f, new Vector3(0, 0, 2.5f)), (0.75f, new Vector3(0, 0, -2.5f)), (1, rest));
        // The boss crouches until 0.2, peaks at 0.62 and lands at JumpSeconds, where the event
        // fires. It then squashes at 0.88 and recovers by 1.15. The neighbouring keys are fixed
        // numbers, so JumpSeconds has to stay between 0.62 and 0.88 to keep them in order.
        var jump = new AnimationClip("Jump").AddEvent(JumpSeconds, "landed")
            .AnimatePosition("", (0, rest), (0.2f, rest), (0.4f, up * 1.2f), (0.62f, up * 1.5f), (JumpSeconds, rest))
            .AnimateScale("", (0, Vector3.One), (0.2f, new Vector3(1.15f, 0.7f, 1.15f)), (0.35f, new Vector3(0.95f, 1.1f, 0.95f)),
                (JumpSeconds, Vector3.One), (0.88f, new Vector3(1.2f, 0.7f, 1.2f)), (1.15f, Vector3.One));
        // A finished jump leads to Idle, from where a boss that is still moving goes on to Walk.
        // Idle and Dead have no clip.
        return new Animator(new AnimatorState("Idle"), new("Walk", walk), new("Jump", jump), new("Dead"))
            .AddTransition(Animator.AnyState, "Dead", trigger: "death")
            .AddTransition(Animator.AnyState, "Jump", trigger: "jump")
            .AddTransition("Jump", "Idle", exitTime: 1)
            .AddTransition("Idle", "Walk", when: animator => animator.GetBool(AnimatorMovementView.IsWalking))
            .AddTransition("Walk", "Idle", when: animator => !animator.GetBool(AnimatorMovementView.IsWalking));
    }
}
