using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The values must match the constants in Effect.frag.</summary>
internal enum EffectShape { Square, Disc, Puff, Ring, Spark, Band, Picture, RimmedDisc }

/// <summary>
/// One instance of the effect shader, which expands it to two triangles. <c>Right</c> and <c>Up</c> are half extents.
/// <c>Taper</c> is added at two opposite corners and subtracted at the others, so that a ribbon's segment can get narrower.
/// <c>Glow</c> is 1 for additive blending and 0 for normal blending.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct EffectQuad(
    Vector3 Center, uint StartColor, Vector3 Right, uint EndColor, Vector3 Up, uint Shape, Vector3 Taper, float Glow);

/// <summary>The quads of all transparent effects in one view, in draw order.</summary>
internal sealed class EffectList
{
    private readonly List<Batch> batches = [];
    private EffectQuad[] quads = new EffectQuad[1024];
    private int count;

    public ReadOnlySpan<EffectQuad> Quads => quads.AsSpan(0, count);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);

    public void Clear()
    {
        batches.Clear();
        count = 0;
    }

    /// <summary>Sets the texture (0 for none) and the depth test for the quads that follow.</summary>
    public void Begin(uint texture, bool isOnTop)
    {
        if (batches.Count > 0 && batches[^1] is var last && last.Texture == texture && last.IsOnTop == isOnTop) return;
        batches.Add(new Batch(texture, isOnTop, count));
    }

    /// <summary>Adds a quad; <paramref name="right"/> and <paramref name="up"/> are its half extents.</summary>
    public void Add(Vector3 center, Vector3 right, Vector3 up, uint color, EffectShape shape, float glow = 0) =>
        Next() = new EffectQuad(center, color, right, color, up, (uint)shape, default, glow);

    /// <summary>Adds a segment of a ribbon between two cross-sections, given by their centers and half widths.</summary>
    public void AddBand(Vector3 start, Vector3 startSide, uint startColor, Vector3 end, Vector3 endSide, uint endColor) =>
        Next() = new EffectQuad((start + end) / 2, startColor, (end - start) / 2, endColor, (startSide + endSide) / 2,
            (uint)EffectShape.Band, (endSide - startSide) / 2, 0);

    /// <summary>The index after a batch's last quad.</summary>
    public int EndOf(int batch) => batch + 1 < batches.Count ? batches[batch + 1].First : count;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ref EffectQuad Next()
    {
        if (count == quads.Length) Array.Resize(ref quads, count * 2);
        return ref quads[count++];
    }

    public readonly record struct Batch(uint Texture, bool IsOnTop, int First);
}
