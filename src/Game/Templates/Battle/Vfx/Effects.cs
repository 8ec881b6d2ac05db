using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Looping particle effects: smoke, dust, fire and frost.</summary>
public static class Effects
{
    private static readonly ParticleStyle
        smoke = new()
        {
            IsLooping = true,
            Rate = 3.5f,
            Emitter = Emitter.Cone(8, radius: 0.03f),
            Shape = ParticleShape.Puff,
            Lifetime = new RandomRange(2, 3),
            Speed = new RandomRange(0.3f, 0.45f),
            AngularVelocity = new RandomRange(-30, 30),
            Size = new RandomRange(0.35f, 0.5f),
            SizeOverLife = Curve.Linear((0, 0.35f), (1, 1.3f)),
            ColorOverLife = Gradient.Of(Snow.WithAlpha(0), Snow.WithAlpha(0.75f), Snow.WithAlpha(0.4f), Snow.WithAlpha(0)),
        },
        dust = new()
        {
            IsLooping = true,
            Rate = 9,
            Emitter = Emitter.Hemisphere(0.08f),
            Shape = ParticleShape.Puff,
            Lifetime = new RandomRange(0.5f, 0.9f),
            Speed = new RandomRange(0.05f, 0.2f),
            Drag = 2,
            Size = new RandomRange(0.2f, 0.32f),
            SizeOverLife = Curve.Linear((0, 0.4f), (1, 1.4f)),
            ColorOverLife = Gradient.Of(Haze.WithAlpha(0.8f), Haze.WithAlpha(0)),
        },
        spray = dust with
        {
            Rate = 14,
            Lifetime = new RandomRange(0.8f, 1.6f),
            ColorOverLife = Gradient.Of(Snow, Foam.WithAlpha(0))
        },
        flames = new()
        {
            IsLooping = true,
            Rate = 26,
            Emitter = Emitter.Cone(12, radius: 0.35f),
            Shape = ParticleShape.Disc,
            Lifetime = new RandomRange(0.5f, 0.9f),
            Speed = new RandomRange(0.5f, 1),
            Size = new RandomRange(0.2f, 0.36f),
            SizeOverLife = Curve.Linear((0, 0.8f), (0.3f, 1), (1, 0)),
            ColorOverLife = Gradient.Of(Lamp, Ember, Danger.WithAlpha(0.9f), Iron.WithAlpha(0.6f)),
        },
        frost = new()
        {
            IsLooping = true,
            Rate = 14,
            Emitter = Emitter.Hemisphere(0.6f),
            Shape = ParticleShape.Spark,
            Lifetime = new RandomRange(0.6f, 1.1f),
            Speed = new RandomRange(0.02f, 0.12f),
            AngularVelocity = new RandomRange(-60, 60),
            Size = new RandomRange(0.2f, 0.4f),
            SizeOverLife = Curve.Linear((0, 0), (0.3f, 1), (1, 0)),
            ColorOverLife = Gradient.Of(Snow, Ice.WithAlpha(0.9f)),
        };

    public static Particles Smoke() => new(smoke);

    public static Particles Dust() => new(dust);

    public static Particles Spray() => new(spray);

    public static Particles FieldFlames() =>
        new(flames with { Emitter = Emitter.Cone(8, radius: 0.6f), Rate = 34, Speed = new RandomRange(0.8f, 1.4f) });

    public static Particles FieldFrost() => new(frost with { Rate = 6 });

    /// <summary>Played each time a barricade is hit.</summary>
    public static Particles Splinters() => new(Vfx.Styles.Chunks(6, Wood)) { PlaysOnEnable = false };

    [Template("Effects/Burning.prefab")]
    private static void Burning(SceneObject squad) => squad.With(Vfx.Styles.Layer(flames));

    [Template("Effects/Freezing.prefab")]
    private static void Freezing(SceneObject squad) => squad.With(Vfx.Styles.Layer(frost));
}
