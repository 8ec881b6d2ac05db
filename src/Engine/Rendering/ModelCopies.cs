namespace Skirmish.Engine.Rendering;

/// <summary>
/// Additional instances of a <see cref="Model"/> that need no scene objects. Models that share one of these are copied as a
/// group.
/// </summary>
public sealed class ModelCopies(int capacity)
{
    /// <summary>One per copy, applied in world space after the model's own world matrix.</summary>
    public Matrix4x4[] Offsets { get; } = new Matrix4x4[capacity];

    /// <summary>How many of the offsets are drawn, in addition to the model itself.</summary>
    public int Count { get; set; }
}
