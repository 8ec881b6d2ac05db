namespace Skirmish.Engine.Rendering.Effects;

/// <summary>The shape that gives particles their start position and direction, in the emitter's local space.</summary>
public readonly record struct Emitter
{
    private readonly Func<RandomSource, Emitter, (Vector3 Position, Vector3 Direction)> sample;
    private readonly Vector3 size;
    private readonly float angle;

    private Emitter(Func<RandomSource, Emitter, (Vector3, Vector3)> sample, Vector3 size = default, float angle = 0)
    {
        this.sample = sample;
        this.size = size;
        this.angle = angle * MathF.PI / 180;
    }

    /// <summary>Emits outwards from inside a sphere.</summary>
    public static Emitter Sphere(float radius = 0) => new(static (random, emitter) =>
    {
        var direction = Direction(random.Range(-1f, 1f), random.Range(0, MathF.Tau));
        return (direction * emitter.size.X * random.Value, direction);
    }, new Vector3(radius));

    /// <summary>Emits outwards from inside the upper half of a sphere.</summary>
    public static Emitter Hemisphere(float radius = 0) => new(static (random, emitter) =>
    {
        var direction = Direction(random.Value, random.Range(0, MathF.Tau));
        return (direction * emitter.size.X * random.Value, direction);
    }, new Vector3(radius));

    /// <summary>Emits upwards from a disc, at most <paramref name="angle"/> degrees off the y axis.</summary>
    public static Emitter Cone(float angle = 15, float radius = 0) => new(static (random, emitter) =>
    {
        var azimuth = random.Range(0, MathF.Tau);
        return (Direction(0, azimuth) * emitter.size.X * random.Value,
            Direction(MathF.Cos(emitter.angle * random.Value), azimuth));
    }, new Vector3(radius), angle);

    /// <summary>Emits horizontally outwards from a circle, or from an arc of that many degrees centered on +z.</summary>
    public static Emitter Ring(float radius = 0, float arc = 360) => new(static (random, emitter) =>
    {
        var direction = Direction(0, emitter.angle * random.Range(-0.5f, 0.5f));
        return (direction * emitter.size.X, direction);
    }, new Vector3(radius), arc);

    /// <summary>Emits upwards from inside a centered box.</summary>
    public static Emitter Box(float width, float height, float depth) => new(static (random, emitter) =>
        (new Vector3(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)) * emitter.size,
            Vector3.UnitY),
        new Vector3(width, height, depth));

    internal (Vector3 Position, Vector3 Direction) Sample(RandomSource random) => sample(random, this);

    private static Vector3 Direction(float y, float azimuth)
    {
        var (sin, cos) = MathF.SinCos(azimuth);
        var horizontal = MathF.Sqrt(1 - y * y);
        return new Vector3(sin * horizontal, y, cos * horizontal);
    }
}
