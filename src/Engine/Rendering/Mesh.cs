using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// <summary><c>Tint</c> is the share of the instance's tint, usually the owner's color, in the vertex color: 0 to 1.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector3 Color, float Tint);

/// <summary>An immutable, non-indexed triangle list that any number of models can share.</summary>
public sealed class Mesh
{
    public Mesh(string name, Vertex[] vertices)
    {
        Name = name;
        Vertices = vertices;
        if (vertices.Length == 0) return;
        (BoundsMin, BoundsMax) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in vertices)
            (BoundsMin, BoundsMax) = (Vector3.Min(BoundsMin, vertex.Position), Vector3.Max(BoundsMax, vertex.Position));
        Radius = vertices.Max(vertex => Vector3.Distance(vertex.Position, Center));
    }

    public string Name { get; }
    public IReadOnlyList<Vertex> Vertices { get; }

    /// <summary>The minimum corner of the bounding box.</summary>
    public Vector3 BoundsMin { get; }
    public Vector3 BoundsMax { get; }

    public Vector3 Center => (BoundsMin + BoundsMax) / 2;

    /// <summary>The radius of the bounding sphere around <see cref="Center"/>.</summary>
    public float Radius { get; }

    public bool CastsShadow { get; private init; } = true;

    public Mesh WithoutShadow() => new(Name, [.. Vertices]) { CastsShadow = false };
}
