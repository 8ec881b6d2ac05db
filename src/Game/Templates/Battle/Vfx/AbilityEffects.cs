/*
 * Builds the particle effects and colours of abilities, buffs and shields. Some methods return
 * pieces that SquadLooks attaches to a squad for good; the templates fill an effect object that is
 * loaded by name. Loops suit lasting states such as a shield or stun, bursts suit single events
 * such as a block. In the vampirism effect a negative speed draws motes inwards: 4.2 * 0.4 gives
 * 1.68, so they fade just as they reach the centre of their 1.7 ring.
 */
using Skirmish.Framework.Audio;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Effects of the unit abilities that do not change a shot.</summary>
internal static class AbilityEffects
{
    /// <summary>
    /// Shared with the squad views, so that badge, aura and stun halo show suppression in one
    /// colour.
    /// </summary>
    public static readonly Color Suppression = Color.Hex("#C35BFF"), Shielded = Color.Hex("#0E86B8");

    /// <summary>
    /// The huge corner radius turns the plates into full circles. The disc is white so that the
    /// colour of its WorldImage tints it unchanged.
    /// </summary>
    private static readonly Plate
        bubble = new(Foam.WithAlpha(0.5f), Plasma.WithAlpha(0.12f)) { Radius = 1000, EdgeHighlight = 1 },
        disc = new(Color.White) { Radius = 1000 };

    /// <summary>Jet flames that point backwards.</summary>
    public static Particles Boost() => Layer(Clouds(0, 0.3f, 0.45f, Snow, Plasma, Water.WithAlpha(0.7f)).Looping(45) with
    {
        Emitter = Emitter.Box(0.7f, 0.1f, 0.1f),
        Speed = new RandomRange(2, 5),
        Alignment = ParticleAlignment.Velocity,
        Stretch = 2.2f,
    }).Rotated(0, -85).With(new SoundsPlayingOnEnable { soundKey = "boost" });

    /// <summary>A horizontal disc with a diameter of 1.</summary>
    public static WorldImage Area(Color color) => new WorldImage { Sprite = disc, Color = color }.Rotated(0, 90);

    /// <summary>Rings that spread from the emitter and move with it.</summary>
    public static Particles Pulses(float diameter, Color color) =>
        new(Shockwave(diameter, color, seconds: 1.5f).Looping(1.1f) with { IsLocal = true });

    /// <summary>
    /// A steady bubble with rings that fade in and out again, so the loop shows no hard start or
    /// end. Size changes are switched off to keep the rings on the bubble, and local particles move
    /// along with the squad.
    /// </summary>
    [Template("Effects/Shield.prefab")]
    private static void Shield(SceneObject effect) => effect.Has(
        new WorldImage { Sprite = bubble, FacesCamera = true, IsOnTop = true }.Scaled(1.35f).At(0, 0.25f, 0),
        new Particles(Flash(1.4f, Plasma, seconds: 1).Looping(2) with
        {
            Shape = ParticleShape.Ring,
            SizeOverLife = null,
            IsLocal = true,
            ColorOverLife = Gradient.Of(Plasma.WithAlpha(0), Plasma.WithAlpha(0.55f), Plasma.WithAlpha(0)),
        })
        { IsOnTop = true }.At(0, 0.25f, 0));

    /// <summary>
    /// The ring is turned to the camera, so it reads as a shield hit and not as a wave on the
    /// ground.
    /// </summary>
    [Template("Effects/Block.prefab")]
    private static void Block(SceneObject effect) =>
        effect.Layers(Shockwave(2, Foam, seconds: 0.3f) with { Alignment = ParticleAlignment.Camera }, Sparks(8, 5, Plasma));

    /// <summary>
    /// Seven streaks start together around the squad, and the strong drag stops them quickly.
    /// </summary>
    [Template("Effects/Dodge.prefab")]
    private static void Dodge(SceneObject effect) => effect.Layers(
        Streak(0.06f, 12, Snow.WithAlpha(0.85f), seconds: 0.3f) with
        {
            Bursts = [new Burst(7)],
            Emitter = Emitter.Sphere(0.5f),
            Drag = 5
        });

    /// <summary>Stars that circle above the squad, and electric sparks.</summary>
    [Template("Effects/Stun.prefab")]
    private static void Stun(SceneObject effect)
    {
        // Local particles are needed here: only then does the spin of their layer carry the stars
        // around.
        var stars = Flash(0.7f, Spark, seconds: 0.5f).Looping(20) with { Emitter = Emitter.Ring(0.5f), IsLocal = true };
        var halo = Shockwave(1.5f, Suppression, seconds: 0.35f).Looping(6) with { Alignment = ParticleAlignment.Camera };
        effect.Layers(halo, Sparks(0, 4.5f, Snow).Looping(30));
        // Just the stars spin, one turn in 0.9 seconds at 400 degrees per second. The halo and the
        // sparks are separate layers and stay still.
        effect.Has(Layer(stars, order: 2).At(0, 0.3f, 0).With(new Spin(Vector3.UnitY, 400)));
    }

    /// <summary>Green motes that stream towards the squad from the direction of +z.</summary>
    [Template("Effects/Vampirism.prefab")]
    private static void Vampirism(SceneObject effect) => effect.Layers(Clouds(0, 0.26f, 0.4f, Heal, Heal, Snow) with
    {
        Duration = 0.45f,
        Rate = 60,
        Emitter = Emitter.Ring(1.7f, arc: 16),
        Lifetime = 0.4f,
        Speed = -4.2f,
        Drag = 0,
        Alignment = ParticleAlignment.Velocity,
        Stretch = 2,
    });

    /// <summary>
    /// Uses the same Heal colour as vampirism, but as a single ring with stars around the squad.
    /// </summary>
    [Template("Effects/Reinforcement.prefab")]
    private static void Reinforcement(SceneObject effect) => effect.Layers(Shockwave(1.9f, Heal), Stars(9, radius: 0.55f, Heal));

    /// <summary>Has a radius of 1; the view scales it to the ability's radius.</summary>
    [Template("Effects/EnergyWave.prefab")]
    private static void EnergyWave(SceneObject effect) => effect.Layers(
        Shockwave(2.1f, Plasma.WithAlpha(0.8f), seconds: 0.7f), Shockwave(1.5f, Snow.WithAlpha(0.5f), seconds: 0.7f),
        Sparks(28, 2, Plasma) with { Emitter = Emitter.Ring(0.1f), Speed = 2.6f, Drag = 2, Lifetime = 0.6f, Size = 0.045f });
}
