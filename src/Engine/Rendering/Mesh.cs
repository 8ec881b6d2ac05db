using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering;

/// A corner of a triangle. `Tint` says how much of the instance's own colour the face takes: owners' colours sit there.
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector3 Color, float Tint);

/// A shape made of triangles, three corners each, shared by all that look like it.
public sealed class Mesh
{
    public Mesh(string name, Vertex[] vertices)
    {
        Name = name;
        Vertices = vertices;
        if (vertices.Length == 0) return;
        (Least, Most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var vertex in vertices) (Least, Most) = (Vector3.Min(Least, vertex.Position), Vector3.Max(Most, vertex.Position));
        Radius = vertices.Max(vertex => Vector3.Distance(vertex.Position, Center));
    }

    public string Name { get; }
    public IReadOnlyList<Vertex> Vertices { get; }

    /// Corners of the box that holds it all.
    public Vector3 Least { get; }
    public Vector3 Most { get; }

    public Vector3 Center => (Least + Most) / 2;

    /// Of the ball around the center that holds it all.
    public float Radius { get; }
}
