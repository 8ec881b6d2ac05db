using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The values must match the constants in Effect.frag.</summary>
internal enum EffectShape { Square, Disc, Puff, Ring, Spark, Band, Picture, RimmedDisc }

/// <summary>
/// Vertex layout of the effect shader. <c>Uv</c> runs from -1 to 1 across a quad. <c>Parameters</c> holds the fill amount and
/// fill mode for a picture, or the glow for a shape.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct EffectVertex(Vector3 Position, uint Color, Vector2 Uv, Vector2 Parameters, float Shape);

/// <summary>The triangles of all transparent effects in one view, in draw order.</summary>
internal sealed class EffectList
{
    private readonly List<Batch> batches = [];
    private EffectVertex[] vertices = new EffectVertex[1024];
    private int count;

    public ReadOnlySpan<EffectVertex> Vertices => vertices.AsSpan(0, count);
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
        batches.Add(new Batch(texture, isOnTop, count, 0));
    }

    /// <summary>Adds a quad; <paramref name="right"/> and <paramref name="up"/> are its half extents.</summary>
    public void Add(Vector3 center, Vector3 right, Vector3 up, Color color, EffectShape shape, Vector2 parameters = default)
    {
        var (packedColor, shapeId) = (Byte4.Pack(color), (float)shape);
        var quad = AddQuad();
        quad[0] = quad[3] = new(center - right - up, packedColor, new(-1, -1), parameters, shapeId);
        quad[1] = new(center + right - up, packedColor, new(1, -1), parameters, shapeId);
        quad[2] = quad[4] = new(center + right + up, packedColor, new(1, 1), parameters, shapeId);
        quad[5] = new(center - right + up, packedColor, new(-1, 1), parameters, shapeId);
    }

    public void Add(in EffectVertex a, in EffectVertex b, in EffectVertex c, in EffectVertex d)
    {
        var quad = AddQuad();
        (quad[0], quad[1], quad[2], quad[3], quad[4], quad[5]) = (a, b, c, a, c, d);
    }

    /// <summary>Returns the vertices of the two triangles, to be filled in.</summary>
    private Span<EffectVertex> AddQuad()
    {
        if (count + 6 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        count += 6;
        CollectionsMarshal.AsSpan(batches)[^1].Count += 6;
        return vertices.AsSpan(count - 6, 6);
    }

    public record struct Batch(uint Texture, bool IsOnTop, int First, int Count);
}
