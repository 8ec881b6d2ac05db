namespace Skirmish.Engine.Rendering;

/// Where particles begin, and which way they fly from there; up is the emitter's own.
public readonly record struct Emitter
{
    private readonly Func<RandomSource, Emitter, (Vector3 Place, Vector3 Way)> pick;
    private readonly Vector3 size;
    private readonly float angle;

    private Emitter(Func<RandomSource, Emitter, (Vector3, Vector3)> pick, Vector3 size = default, float angle = 0) =>
        (this.pick, this.size, this.angle) = (pick, size, angle * MathF.PI / 180);

    /// From within a ball, away from its middle.
    public static Emitter Ball(float radius = 0) => new(static (random, emitter) =>
    {
        var way = Way(random.Range(-1f, 1f), random.Range(0, MathF.Tau));
        return (way * emitter.size.X * random.Value, way);
    }, new Vector3(radius));

    /// The upper half of a ball.
    public static Emitter Dome(float radius = 0) => new(static (random, emitter) =>
    {
        var way = Way(random.Value, random.Range(0, MathF.Tau));
        return (way * emitter.size.X * random.Value, way);
    }, new Vector3(radius));

    /// Upwards from a disc, up to that many degrees off the upright.
    public static Emitter Cone(float angle = 15, float radius = 0) => new(static (random, emitter) =>
    {
        var turn = random.Range(0, MathF.Tau);
        return (Way(0, turn) * emitter.size.X * random.Value, Way(MathF.Cos(emitter.angle * random.Value), turn));
    }, new Vector3(radius), angle);

    /// Outwards over the ground from a circle, or from the part of it that lies that many degrees around forward.
    public static Emitter Ring(float radius = 0, float arc = 360) => new(static (random, emitter) =>
    {
        var way = Way(0, emitter.angle * random.Range(-0.5f, 0.5f));
        return (way * emitter.size.X, way);
    }, new Vector3(radius), arc);

    /// Upwards from anywhere in a box that stands around the middle.
    public static Emitter Box(float width, float height, float depth) => new(static (random, emitter) =>
        (new Vector3(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)) * emitter.size, Vector3.UnitY),
        new Vector3(width, height, depth));

    internal (Vector3 Place, Vector3 Way) Pick(RandomSource random) => pick(random, this);

    private static Vector3 Way(float up, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var side = MathF.Sqrt(1 - up * up);
        return new Vector3(sin * side, up, cos * side);
    }
}
