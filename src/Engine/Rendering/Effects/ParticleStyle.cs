namespace Skirmish.Engine.Rendering.Effects;

public enum ParticleShape { Square, Disc, Puff, Ring, Spark }

/// <summary>Whether particles face the camera, lie horizontally, or face the camera and point along their velocity.</summary>
public enum ParticleAlignment { Camera, Ground, Velocity }

/// <summary>Emits <c>Count</c> particles at once, <c>At</c> seconds into each cycle.</summary>
public readonly record struct Burst(int Count, float At = 0);

/// <summary>The settings of a particle system.</summary>
public sealed record ParticleStyle
{
    /// <summary>The length of one emission cycle, in seconds.</summary>
    public float Duration { get; init; } = 1;
    public bool IsLooping { get; init; }

    /// <summary>Particles per second, in addition to the bursts.</summary>
    public float Rate { get; init; }
    public Burst[] Bursts { get; init; } = [];

    public Emitter Emitter { get; init; } = Emitter.Sphere();

    /// <summary>In seconds.</summary>
    public RandomRange Lifetime { get; init; } = 1;
    public RandomRange Speed { get; init; } = 1;
    public RandomRange Size { get; init; } = 0.2f;

    /// <summary>The initial rotation in degrees; <see cref="AngularVelocity"/> is in degrees per second.</summary>
    public RandomRange Rotation { get; init; }
    public RandomRange AngularVelocity { get; init; }

    /// <summary>Downward acceleration, in units per second squared.</summary>
    public float Gravity { get; init; }

    /// <summary>Exponential decay rate of the velocity, per second.</summary>
    public float Drag { get; init; }

    public Gradient ColorOverLife { get; init; } = Color.White;
    public Curve? SizeOverLife { get; init; }

    public ParticleShape Shape { get; init; } = ParticleShape.Disc;

    public ParticleAlignment Alignment { get; init; }

    /// <summary>The ratio of a particle's length to its width.</summary>
    public float Stretch { get; init; } = 1;

    /// <summary>Uses additive blending.</summary>
    public bool IsAdditive { get; init; }

    /// <summary>
    /// Draws opaque meshes instead of billboards. The particle's color is their tint, and its alpha scales their size.
    /// </summary>
    public Mesh? Mesh { get; init; }

    /// <summary>Simulates in the emitter's local space, so that particles move with it.</summary>
    public bool IsLocal { get; init; }

    /// <summary>Uses frame time instead of game time.</summary>
    public bool IgnoresPause { get; init; }
}
