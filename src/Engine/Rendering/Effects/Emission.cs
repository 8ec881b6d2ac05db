namespace Skirmish.Engine.Rendering.Effects;

/// <summary>One emission of a particle system's bursts at a world position.</summary>
public readonly record struct Emission(Vector3 Position)
{
    /// <summary>Multiplies the emitter's size and the particles' size and speed.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Multiplies the style's colors.</summary>
    public Color Tint { get; init; } = Color.White;

    /// <summary>Seconds until the particles appear.</summary>
    public float Delay { get; init; }

    /// <summary>Added to each particle's own velocity.</summary>
    public Vector3 Velocity { get; init; }
}
