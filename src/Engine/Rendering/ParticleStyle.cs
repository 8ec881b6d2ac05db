namespace Skirmish.Engine.Rendering;

public enum ParticleShape { Square, Disc, Puff, Ring, Spark }

/// That many particles at once, so many seconds after the start.
public readonly record struct Burst(int Count, float At = 0);

/// What smoke, sparks or rain are made of.
public sealed record ParticleStyle
{
    /// Seconds for which new ones come; then it starts over, or rests.
    public float Duration { get; init; } = 1;
    public bool IsLooping { get; init; }

    /// New ones a second, besides the bursts.
    public float Rate { get; init; }
    public Burst[] Bursts { get; init; } = [];

    public Emitter Emitter { get; init; } = Emitter.Ball();

    /// In seconds.
    public Spread Life { get; init; } = 1;
    public Spread Speed { get; init; } = 1;
    public Spread Size { get; init; } = 0.2f;

    /// Degrees at the start, and degrees a second.
    public Spread Turn { get; init; }
    public Spread Spin { get; init; }

    /// How much faster it falls each second.
    public float Gravity { get; init; }

    /// The part of its speed that it loses in a second, about.
    public float Drag { get; init; }

    public Gradient Colors { get; init; } = Color.White;
    public Curve? SizeOverLife { get; init; }

    public ParticleShape Shape { get; init; } = ParticleShape.Disc;

    /// Adds its light to what lies behind it, as fire does.
    public bool Glows { get; init; }

    /// Solid pieces in place of flat shapes. They wear the colour as their owner's; what fades grows small.
    public Mesh? Mesh { get; init; }

    /// They move along with the emitter, and do not stay where they came out.
    public bool IsLocal { get; init; }

    /// They go on while the battle is paused.
    public bool IgnoresPause { get; init; }
}
