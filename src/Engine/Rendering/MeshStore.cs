/*
 * Holds the instances of all batches in one buffer and hands each batch to the copy of its mesh.
 * Load has to run before Draw, because a batch's First and Count refer to the instances loaded
 * last.
 */
using Raylib_cs;

namespace Skirmish.Engine.Rendering;

/// Meshes on the graphics card, and one buffer that says what all kinds of things look like and where they are.
internal sealed unsafe class MeshStore : IDisposable
{
    private readonly Copies<Mesh, MeshCopy> copies = new(mesh => new MeshCopy(mesh));
    private uint instances;
    private int room;

    public void Load(ReadOnlySpan<Instance> seen)
    {
        copies.DropUnused();
        if (seen.Length == 0) return;
        if (seen.Length > room) MakeRoom(seen.Length);
        fixed (Instance* data = seen) Rlgl.UpdateVertexBuffer(instances, data, seen.Length * sizeof(Instance), 0);
    }

    public void Draw(in InstanceList.Batch batch) => copies.Of(batch.Mesh).Draw(instances, batch.First, batch.Count);

    public void Dispose()
    {
        copies.Dispose();
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
    }

    private void MakeRoom(int things)
    {
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
        // The room only grows, and in powers of two: 100 instances make room for 128, so 120 later
        // fit without a new buffer.
        room = (int)BitOperations.RoundUpToPowerOf2((uint)things);
        instances = Rlgl.LoadVertexBuffer(null, room * sizeof(Instance), true);
        // The vertex arrays still point into the buffer that was just unloaded.
        foreach (var copy in copies.All) copy.ForgetInstances();
    }
}
