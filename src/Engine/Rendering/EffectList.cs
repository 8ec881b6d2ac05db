using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// What the effect shader makes of a square. The numbers are the shader's own.
internal enum EffectShape { Square, Disc, Puff, Ring, Spark, Band, Picture }

/// A corner of an effect as the graphics card reads it. `Spot` goes from -1 to 1 over a square. `Pattern` is how much of a
/// picture is filled in which way, or how much a shape glows.
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct EffectCorner(Vector3 Position, uint Color, Vector2 Spot, Vector2 Pattern, float Shape);

/// All effects of one picture, as triangles in the order of drawing.
internal sealed class EffectList
{
    private readonly List<Batch> batches = [];
    private EffectCorner[] corners = new EffectCorner[1024];
    private int count;

    public ReadOnlySpan<EffectCorner> Corners => corners.AsSpan(0, count);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);

    public void Clear()
    {
        batches.Clear();
        count = 0;
    }

    /// What follows shows this texture, if it shows any, and is hidden by solid things or not.
    public void Begin(uint texture, bool isOnTop)
    {
        if (batches.Count > 0 && batches[^1] is var last && last.Texture == texture && last.IsOnTop == isOnTop) return;
        batches.Add(new Batch(texture, isOnTop, count, 0));
    }

    /// A rectangle around its middle; the axes reach from there to its sides.
    public void Add(Vector3 middle, Vector3 right, Vector3 up, Color color, EffectShape shape, Vector2 pattern = default)
    {
        var (ink, kind) = (FourBytes.Of(color), (float)shape);
        Add(
            new(middle - right - up, ink, new(-1, -1), pattern, kind), new(middle + right - up, ink, new(1, -1), pattern, kind),
            new(middle + right + up, ink, new(1, 1), pattern, kind), new(middle - right + up, ink, new(-1, 1), pattern, kind));
    }

    public void Add(in EffectCorner a, in EffectCorner b, in EffectCorner c, in EffectCorner d)
    {
        if (count + 6 > corners.Length) Array.Resize(ref corners, corners.Length * 2);
        (corners[count], corners[count + 1], corners[count + 2]) = (a, b, c);
        (corners[count + 3], corners[count + 4], corners[count + 5]) = (a, c, d);
        count += 6;
        CollectionsMarshal.AsSpan(batches)[^1].Count += 6;
    }

    public record struct Batch(uint Texture, bool IsOnTop, int First, int Count);
}
