/*
 * Keeps one ModelBatch for each mesh in use, so that culling hands a mesh's models to the
 * InstanceList under a single Begin call. A batch that loses its last model goes onto a stack and
 * serves the next new mesh.
 */
namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>All enabled models, grouped by mesh for instanced drawing.</summary>
internal sealed class ModelBatches
{
    private readonly Dictionary<Mesh, ModelBatch> batches = [];
    private readonly Stack<ModelBatch> unusedBatches = new();
    private CameraView lastView;

    public void Add(Model model, Mesh mesh)
    {
        if (!batches.TryGetValue(mesh, out var batch))
            batches[mesh] = batch = unusedBatches.Count > 0 ? unusedBatches.Pop() : new ModelBatch();
        batch.Add(model);
    }

    public void Remove(Model model, Mesh mesh)
    {
        // Throws if the mesh has no batch, so pass the mesh that the model was added with.
        var batch = batches[mesh];
        batch.Remove(model);
        if (batch.Count > 0) return;
        batches.Remove(mesh);
        unusedBatches.Push(batch);
    }

    /// <summary>Adds the models that pass frustum culling.</summary>
    public void CollectVisible(in CameraView view, InstanceList instances)
    {
        var isSameView = view.ViewProjection == lastView.ViewProjection && view.Bend == lastView.Bend;
        lastView = view;
        foreach (var (mesh, batch) in batches)
        {
            instances.Begin(mesh);
            batch.CollectVisible(view, mesh, isSameView, instances);
        }
    }
}
