/*
 * Uploads a mesh once as packed vertices and draws it any number of times per call with
 * instancing. Its vertex array combines per-vertex attributes from its own buffer with
 * per-instance attributes from a buffer owned by the caller. Draw remembers which first instance
 * is bound, so the caller must invalidate that after replacing the buffer.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>A mesh's vertex array and vertex buffer.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private const int SignedByte = 0x1400;

    private readonly uint vertexArray, vertexBuffer;
    private readonly int vertexCount;
    /// <summary>
    /// The first instance the vertex array points at, or -1 for none, which matches no real index
    /// and forces a bind.
    /// </summary>
    private int firstInstance = -1;

    public GpuMesh(Mesh mesh)
    {
        var vertices = PackVertices(mesh);
        vertexCount = vertices.Length;
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (PackedVertex* data = vertices)
            vertexBuffer = Rlgl.LoadVertexBuffer(data, vertexCount * sizeof(PackedVertex), false);
        // The offsets and the stride of 24 bytes follow the field order of PackedVertex, so change
        // them together.
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(PackedVertex), 0);
        Rlgl.SetVertexAttribute(1, 4, SignedByte, true, sizeof(PackedVertex), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(PackedVertex), 16);
        Rlgl.SetVertexAttribute(3, 4, SignedByte, true, sizeof(PackedVertex), 20);
        // Attributes 0 to 3 advance per vertex and 4 to 11 per instance.
        for (uint i = 0; i < 12; i++) Rlgl.EnableVertexAttribute(i);
        for (uint i = 4; i < 12; i++) Rlgl.SetVertexAttributeDivisor(i, 1);
    }

    /// <summary>Call after the instance buffer was replaced.</summary>
    public void InvalidateInstanceBinding() => firstInstance = -1;

    /// <summary>
    /// The buffer is only looked at when the offset changes; a new buffer with the same offset goes
    /// unnoticed without InvalidateInstanceBinding.
    /// </summary>
    public void Draw(uint instanceBuffer, int first, int instanceCount)
    {
        Rlgl.EnableVertexArray(vertexArray);
        // The vertex array stores the instance offset, so it is only set when it changes.
        if (firstInstance != first) BindInstances(instanceBuffer, first);
        Rlgl.DrawVertexArrayInstanced(0, vertexCount, instanceCount);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(vertexArray);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
    }

    private void BindInstances(uint instanceBuffer, int first)
    {
        firstInstance = first;
        Rlgl.EnableVertexBuffer(instanceBuffer);
        for (uint column = 0; column < 4; column++)
        {
            // An Instance is four 16-byte rows. For first = 2 and column 1 the offset is 2 * 64 +
            // 16 = 144, with the packed bytes at 156.
            var offset = first * sizeof(Instance) + (int)column * sizeof(Vector4);
            Rlgl.SetVertexAttribute(4 + column, 3, Rlgl.FLOAT, false, sizeof(Instance), offset);
            Rlgl.SetVertexAttribute(8 + column, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Instance), offset + sizeof(Vector3));
        }
    }

    private static PackedVertex[] PackVertices(Mesh mesh)
    {
        // Sums the normals of vertices at exactly the same position, so they move together when
        // extruded and hard edges don't split. Normals (1, 0, 0) and (0, 1, 0) give about (0.71,
        // 0.71, 0) after normalizing.
        var smoothNormals = new Dictionary<Vector3, Vector3>();
        foreach (var vertex in mesh.Vertices)
            smoothNormals[vertex.Position] = smoothNormals.GetValueOrDefault(vertex.Position) + vertex.Normal;
        return [.. mesh.Vertices.Select(vertex => new PackedVertex(
            vertex.Position, Byte4.PackSigned(vertex.Normal), Byte4.Pack(new Vector4(vertex.Color, vertex.Tint)),
            Byte4.PackSigned(Vector3.Normalize(smoothNormals[vertex.Position]))))];
    }

    /// <summary>The vertex layout. <c>Outwards</c> is the smoothed normal along which the outline is extruded.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct PackedVertex(Vector3 Position, uint Normal, uint Color, uint Outwards);
}
