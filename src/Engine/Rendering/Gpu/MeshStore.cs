using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The uploaded meshes and the instance buffer that they all share.</summary>
internal sealed unsafe class MeshStore : IDisposable
{
    private readonly GpuCache<Mesh, GpuMesh> gpuMeshes = new(mesh => new GpuMesh(mesh));
    private uint instanceBuffer;
    private int capacity;

    public void UploadInstances(ReadOnlySpan<Instance> instances)
    {
        gpuMeshes.EvictUnused();
        if (instances.Length == 0) return;
        if (instances.Length > capacity) Grow(instances.Length);
        fixed (Instance* data = instances) Rlgl.UpdateVertexBuffer(instanceBuffer, data, instances.Length * sizeof(Instance), 0);
    }

    public void Draw(in InstanceList.Batch batch)
    {
        gpuMeshes.GetOrCreate(batch.Mesh).Draw(instanceBuffer, batch.First, batch.Count);
        var world = Host.Current.World;
        world.MeshDrawCalls++;
        world.MeshVertices += batch.Mesh.Vertices.Count * batch.Count;
    }

    public void Dispose()
    {
        gpuMeshes.Dispose();
        if (instanceBuffer != 0) Rlgl.UnloadVertexBuffer(instanceBuffer);
    }

    private void Grow(int count)
    {
        if (instanceBuffer != 0) Rlgl.UnloadVertexBuffer(instanceBuffer);
        capacity = (int)BitOperations.RoundUpToPowerOf2((uint)count);
        instanceBuffer = Rlgl.LoadVertexBuffer(null, capacity * sizeof(Instance), true);
        foreach (var gpuMesh in gpuMeshes.All) gpuMesh.InvalidateInstanceBinding();
    }
}
