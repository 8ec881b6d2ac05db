/*
 * Draws batches by pairing cached mesh uploads with one shared instance buffer. For each view,
 * UploadInstances must run before Draw, since batches refer to positions in that buffer.
 */
namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The uploaded meshes and the instance buffer that they all share.</summary>
internal sealed class MeshStore : IDisposable
{
    private readonly GpuCache<Mesh, GpuMesh> gpuMeshes = new(mesh => new GpuMesh(mesh));
    private readonly InstanceBuffer<Instance> instanceBuffer = new();

    public void UploadInstances(ReadOnlySpan<Instance> instances)
    {
        gpuMeshes.EvictUnused();
        // Upload returns true only when the buffer was replaced; cached vertex arrays then still
        // point at the deleted one.
        if (instances.Length == 0 || !instanceBuffer.Upload(instances)) return;
        foreach (var gpuMesh in gpuMeshes.All) gpuMesh.InvalidateInstanceBinding();
    }

    public void Draw(in InstanceList.Batch batch)
    {
        // A mesh is uploaded on its first draw.
        gpuMeshes.GetOrCreate(batch.Mesh).Draw(instanceBuffer.Id, batch.First, batch.Count);
        var world = Host.Current.World;
        world.MeshDrawCalls++;
        world.MeshVertices += batch.Mesh.Vertices.Count * batch.Count;
    }

    public void Dispose()
    {
        gpuMeshes.Dispose();
        instanceBuffer.Dispose();
    }
}
