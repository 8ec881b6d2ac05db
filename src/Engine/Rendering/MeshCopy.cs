/*
 * Keeps a mesh's corners in a buffer on the graphics card and draws many instances of them from a
 * second buffer that the caller owns. The constructor uploads the corners and records their layout
 * in a vertex array, where attributes 0 to 3 advance per corner and 4 to 11 per instance. Draw
 * points the latter at its first instance, but only when that has changed. After the instance
 * buffer is replaced, ForgetInstances must come before the next Draw.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// A mesh on the graphics card.
internal sealed unsafe class MeshCopy : IDisposable
{
    private const int SignedByte = 0x1400;

    private readonly uint array, corners;
    private readonly int count;
    /// <summary>
    /// No batch starts at -1, so the next Draw has to call Point.
    /// </summary>
    private int firstInstance = -1;

    public MeshCopy(Mesh mesh)
    {
        var made = Corners(mesh);
        count = made.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Corner* data = made) corners = Rlgl.LoadVertexBuffer(data, count * sizeof(Corner), false);
        // The offsets must match Corner: 12 bytes of position, then three packed values of 4 bytes
        // each.
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Corner), 0);
        Rlgl.SetVertexAttribute(1, 4, SignedByte, true, sizeof(Corner), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Corner), 16);
        Rlgl.SetVertexAttribute(3, 4, SignedByte, true, sizeof(Corner), 20);
        for (uint i = 0; i < 12; i++) Rlgl.EnableVertexAttribute(i);
        for (uint i = 4; i < 12; i++) Rlgl.SetVertexAttributeDivisor(i, 1);
    }

    /// The buffer of instances is another one now.
    public void ForgetInstances() => firstInstance = -1;

    public void Draw(uint instances, int first, int number)
    {
        Rlgl.EnableVertexArray(array);
        // The vertex array remembers where its instances begin.
        if (firstInstance != first) Point(instances, first);
        Rlgl.DrawVertexArrayInstanced(0, count, number);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
    }

    private void Point(uint instances, int first)
    {
        firstInstance = first;
        // An attribute keeps the buffer that is bound while it is set, so this must come first.
        Rlgl.EnableVertexBuffer(instances);
        for (uint column = 0; column < 4; column++)
        {
            // A column takes 16 bytes, three floats and then four single bytes. With first = 2,
            // column 1 starts 16 bytes after two whole instances, and its single bytes 12 further
            // on.
            var offset = first * sizeof(Instance) + (int)column * sizeof(Vector4);
            Rlgl.SetVertexAttribute(4 + column, 3, Rlgl.FLOAT, false, sizeof(Instance), offset);
            Rlgl.SetVertexAttribute(8 + column, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Instance), offset + sizeof(Vector3));
        }
    }

    private static Corner[] Corners(Mesh mesh)
    {
        // Sums the normals of all triangles that meet at exactly the same position. Normals along
        // x, y and z add up to (1, 1, 1), which is normalized below to about 0.58 per axis.
        var outwards = new Dictionary<Vector3, Vector3>();
        foreach (var corner in mesh.Vertices)
            outwards[corner.Position] = outwards.GetValueOrDefault(corner.Position) + corner.Normal;
        return [.. mesh.Vertices.Select(corner => new Corner(
            corner.Position, FourBytes.OfDirection(corner.Normal), FourBytes.Of(new Vector4(corner.Color, corner.Tint)),
            FourBytes.OfDirection(Vector3.Normalize(outwards[corner.Position]))))];
    }

    /// A corner as the graphics card reads it. `Outwards` is where an outline grows to: the same for all faces that meet there.
    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector3 Position, uint Normal, uint Color, uint Outwards);
}
