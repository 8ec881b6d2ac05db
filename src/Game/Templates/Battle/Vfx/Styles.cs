using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>The one-shot particle styles that combat effects are composed of.</summary>
internal static class Styles
{
    private static readonly Curve
        shrink = Curve.Linear((0, 1), (0.6f, 0.8f), (1, 0)),
        pop = Curve.Linear((0, 0.45f), (0.2f, 1), (0.55f, 0.85f), (1, 0)),
        expand = Curve.Linear((0, 0.1f), (0.25f, 0.6f), (0.55f, 0.88f), (1, 1));

    private static readonly Mesh chunk = new MeshBuilder().At(0, -0.3, 0).Prism(4, 0.7, 0.6, Owner, taper: 0.6).Build("Chunk");

    /// <summary>A single four-pointed star that stays in place.</summary>
    public static ParticleStyle Flash(float size, Color color, float seconds = 0.16f) => Once(1, seconds) with
    {
        Shape = ParticleShape.Spark,
        Size = size,
        Rotation = new RandomRange(0, 90),
        SizeOverLife = pop,
        ColorOverLife = Gradient.Of(Snow, color, color, color),
    };

    /// <summary>Round clouds that fly outwards, slow down and shrink.</summary>
    public static ParticleStyle Clouds(int count, float size, float seconds, params ReadOnlySpan<Color> colors) =>
        Once(count, seconds) with
        {
            Emitter = Emitter.Hemisphere(size * 0.4f),
            Lifetime = new RandomRange(seconds * 0.6f, seconds),
            Speed = new RandomRange(size * 1.5f, size * 4.5f),
            Drag = 5,
            Gravity = -1.5f,
            Size = new RandomRange(size * 0.55f, size),
            SizeOverLife = pop,
            ColorOverLife = Gradient.Of(colors),
        };

    /// <summary>Fast streaks that fly outwards.</summary>
    public static ParticleStyle Sparks(int count, float speed, Color color) => Once(count, 0.3f) with
    {
        Emitter = Emitter.Hemisphere(0.05f),
        Speed = new RandomRange(speed * 0.5f, speed),
        Drag = 3,
        Size = new RandomRange(0.05f, 0.09f),
        Alignment = ParticleAlignment.Velocity,
        Stretch = 3.5f,
        SizeOverLife = shrink,
        ColorOverLife = Gradient.Of(Snow, color, color),
    };

    /// <summary>Stars that float upwards from a disc.</summary>
    public static ParticleStyle Stars(int count, float radius, Color color) => Once(count, 0.8f) with
    {
        Emitter = Emitter.Cone(15, radius),
        Shape = ParticleShape.Spark,
        Speed = new RandomRange(0.6f, 2),
        Size = new RandomRange(0.28f, 0.5f),
        SizeOverLife = pop,
        ColorOverLife = Gradient.Of(Snow, color, color),
    };

    /// <summary>Solid fragments that are thrown up and fall.</summary>
    public static ParticleStyle Chunks(int count, Color color) => Once(count, 0.75f) with
    {
        Emitter = Emitter.Cone(55, 0.15f),
        Mesh = chunk,
        Speed = new RandomRange(2.2f, 4.2f),
        Gravity = 10,
        Size = new RandomRange(0.09f, 0.17f),
        AngularVelocity = new RandomRange(-500, 500),
        SizeOverLife = shrink,
        ColorOverLife = color,
    };

    /// <summary>A horizontal ring that expands and fades.</summary>
    public static ParticleStyle Shockwave(float diameter, Color color, float seconds = 0.45f) => Once(1, seconds) with
    {
        Shape = ParticleShape.Ring,
        Alignment = ParticleAlignment.Ground,
        Size = diameter,
        SizeOverLife = expand,
        ColorOverLife = Gradient.Of(color, color.WithAlpha(color.A * 0.8f), color.WithAlpha(0)),
    };

    /// <summary>A streak that moves with the emission's velocity.</summary>
    public static ParticleStyle Streak(float width, float stretch, Color color, float seconds) =>
        Once(1, seconds) with { Size = width, Stretch = stretch, Alignment = ParticleAlignment.Velocity, ColorOverLife = color };

    /// <summary>Turns a one-shot style into a continuous one.</summary>
    public static ParticleStyle Looping(this ParticleStyle style, float perSecond) =>
        style with { IsLooping = true, Duration = 1, Bursts = [], Rate = perSecond };

    /// <summary>Builds an effect from styles that are drawn in the given order.</summary>
    public static Particles Layers(this SceneObject effect, params ReadOnlySpan<ParticleStyle> styles)
    {
        var root = Layer(styles[0]);
        effect.With(root);
        for (var i = 1; i < styles.Length; i++) effect.Has(Layer(styles[i], order: 1 + i));
        return root;
    }

    /// <summary>Only effects on the ground are depth-tested; the others would be hidden inside the vehicles.</summary>
    public static Particles Layer(ParticleStyle style, int order = 1) =>
        new(style) { Order = order, IsOnTop = style.Alignment != ParticleAlignment.Ground };

    public static void DestroyedAtEnd(this Particles effect) => effect.StopAction = ParticleStopAction.Destroy;

    private static ParticleStyle Once(int count, float seconds) =>
        new() { Duration = 0.02f, Bursts = [new Burst(count)], Lifetime = seconds, Speed = 0 };
}
