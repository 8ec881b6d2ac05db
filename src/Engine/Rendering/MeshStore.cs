using System.Runtime.InteropServices;
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// Copies of meshes on the graphics card. They are made when first drawn, and dropped when nobody has drawn them for long.
internal sealed unsafe class MeshStore : IDisposable
{
    private const int FramesKept = 60 * 60;
    private const int Byte = 0x1400;

    private readonly Dictionary<Mesh, Copy> copies = [];
    private uint instances;
    private int room, frame;

    /// Hands over what all kinds of things look like and where they are, in one go.
    public void Load(ReadOnlySpan<Instance> seen)
    {
        if (++frame % FramesKept == 0) DropUnused();
        if (seen.Length > room)
        {
            if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
            room = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)seen.Length);
            instances = Rlgl.LoadVertexBuffer(null, room * sizeof(Instance), true);
            foreach (var copy in copies.Values) copy.First = -1;
        }
        fixed (Instance* data = seen) Rlgl.UpdateVertexBuffer(instances, data, seen.Length * sizeof(Instance), 0);
    }

    public void Draw(in InstanceList.Batch batch)
    {
        if (!copies.TryGetValue(batch.Mesh, out var copy)) copies[batch.Mesh] = copy = new Copy(batch.Mesh);
        copy.LastUse = frame;
        Rlgl.EnableVertexArray(copy.Array);
        if (copy.First != batch.First) Point(copy, batch.First);
        Rlgl.DrawVertexArrayInstanced(0, batch.Mesh.Vertices.Count, batch.Count);
    }

    public void Dispose()
    {
        foreach (var copy in copies.Values) copy.Unload();
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
    }

    // The vertex array remembers where its instances begin, so this is needed only when that changes.
    private void Point(Copy copy, int first)
    {
        copy.First = first;
        Rlgl.EnableVertexBuffer(instances);
        for (uint column = 0; column < 4; column++)
        {
            var offset = first * sizeof(Instance) + (int)column * sizeof(Vector4);
            Rlgl.SetVertexAttribute(4 + column, 3, Rlgl.FLOAT, false, sizeof(Instance), offset);
            Rlgl.SetVertexAttribute(8 + column, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Instance), offset + sizeof(Vector3));
        }
    }

    private void DropUnused()
    {
        foreach (var (mesh, copy) in copies)
        {
            if (frame - copy.LastUse < FramesKept) continue;
            copy.Unload();
            copies.Remove(mesh);
        }
    }

    /// A corner as the graphics card reads it. `Outwards` is where an outline grows to: the same for all faces that meet there.
    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector3 Position, uint Normal, uint Color, uint Outwards);

    private sealed class Copy
    {
        public readonly uint Array;
        private readonly uint buffer;

        public Copy(Mesh mesh)
        {
            var corners = Corners(mesh);
            Array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(Array);
            fixed (Corner* data = corners) buffer = Rlgl.LoadVertexBuffer(data, corners.Length * sizeof(Corner), false);
            Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Corner), 0);
            Rlgl.SetVertexAttribute(1, 4, Byte, true, sizeof(Corner), 12);
            Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Corner), 16);
            Rlgl.SetVertexAttribute(3, 4, Byte, true, sizeof(Corner), 20);
            for (uint i = 0; i < 12; i++) Rlgl.EnableVertexAttribute(i);
            for (uint i = 4; i < 12; i++) Rlgl.SetVertexAttributeDivisor(i, 1);
        }

        public int First { get; set; } = -1;
        public int LastUse { get; set; }

        public void Unload()
        {
            Rlgl.UnloadVertexArray(Array);
            Rlgl.UnloadVertexBuffer(buffer);
        }

        private static Corner[] Corners(Mesh mesh)
        {
            var outwards = new Dictionary<Vector3, Vector3>();
            foreach (var corner in mesh.Corners)
                outwards[corner.Position] = outwards.GetValueOrDefault(corner.Position) + corner.Normal;
            return [.. mesh.Vertices.Select(corner => new Corner(corner.Position, FourBytes.OfDirection(corner.Normal),
                FourBytes.Of(new Vector4(corner.Color, corner.Tint)),
                FourBytes.OfDirection(Vector3.Normalize(outwards[corner.Position]))))];
        }
    }
}
