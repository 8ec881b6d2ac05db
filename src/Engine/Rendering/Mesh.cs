using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// A corner of a triangle. `Tint` says how much of the instance's own colour the face takes: owners' colours sit there.
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector3 Color, float Tint);

/// A shape made of triangles, three corners each, shared by all that look like it.
public sealed class Mesh(string name, Vertex[] vertices)
{
    public string Name { get; } = name;
    public IReadOnlyList<Vertex> Vertices => vertices;

    /// Corners of the box that holds it all.
    public Vector3 Least { get; } = vertices.Aggregate(new Vector3(float.MaxValue), (least, v) => Vector3.Min(least, v.Position));
    public Vector3 Most { get; } = vertices.Aggregate(new Vector3(float.MinValue), (most, v) => Vector3.Max(most, v.Position));

    internal Vertex[] VertexArray => vertices;
}
