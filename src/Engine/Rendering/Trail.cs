namespace Skirmish.Engine.Rendering;

/// The band that a moving thing leaves behind it for a while.
public sealed class Trail : WorldEffect
{
    private readonly List<Vector3> points = [];
    private readonly List<double> times = [];

    /// How long a place is remembered, in seconds of game time.
    public float Seconds { get; set; } = 0.4f;

    /// At the thing itself; at the far end it has none.
    public float Width { get; set; } = 0.15f;

    /// From the far end to the thing.
    public Gradient Colors { get; set; } = Gradient.Of(Color.White.WithAlpha(0), Color.White.WithAlpha(0.6f));

    /// Forgets the way so far, as after a leap.
    public void Clear()
    {
        points.Clear();
        times.Clear();
    }

    protected override void Disabled() => Clear();

    internal override void Step(Clock clock)
    {
        var old = 0;
        while (old < times.Count && times[old] < clock.GameTime - Seconds) old++;
        points.RemoveRange(0, old);
        times.RemoveRange(0, old);
        if (points.Count > 0 && Vector3.DistanceSquared(points[^1], Transform.Position) < 1e-6f) return;
        points.Add(Transform.Position);
        times.Add(clock.GameTime);
    }

    internal override void Draw(EffectList into, in Eye eye)
    {
        into.Begin(0, IsOnTop);
        Ribbon.Draw(into, eye, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points), 0, Width, Colors);
    }
}
