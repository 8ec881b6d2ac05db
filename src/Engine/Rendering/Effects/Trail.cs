using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>A fading strip behind a moving object.</summary>
public sealed class Trail : WorldEffect
{
    private readonly List<Vector3> points = [];
    private readonly List<double> times = [];

    /// <summary>The lifetime of each point, in seconds of game time.</summary>
    public float Lifetime { get; set; } = 0.4f;

    /// <summary>The width at the object.</summary>
    public float Width { get; set; } = 0.15f;

    public float TailWidth { get; set; }

    /// <summary>From the tail to the object.</summary>
    public Gradient Colors { get; set; } = Gradient.Of(Color.White.WithAlpha(0), Color.White.WithAlpha(0.6f));

    /// <summary>Removes all points. Call it after teleporting the object.</summary>
    public void Clear()
    {
        points.Clear();
        times.Clear();
    }

    protected override void OnDisabled() => Clear();

    internal override void Step(Clock clock)
    {
        var expired = 0;
        while (expired < times.Count && times[expired] < clock.GameTime - Lifetime) expired++;
        points.RemoveRange(0, expired);
        times.RemoveRange(0, expired);
        if (points.Count > 0 && Vector3.DistanceSquared(points[^1], Transform.Position) < 1e-6f) return;
        points.Add(Transform.Position);
        times.Add(clock.GameTime);
    }

    internal override void Draw(EffectList effects, in CameraView view)
    {
        effects.Begin(0, IsOnTop);
        Ribbon.Draw(effects, view, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points), TailWidth, Width, Colors);
    }
}
