using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>The enabled models of one mesh. Caches the visible instances while nothing changes.</summary>
internal sealed class ModelBatch
{
    /// <summary>Culling margin in world units: a model just outside the view can still cast a shadow into it.</summary>
    private const float ShadowMargin = 3;

    private readonly List<Entry> entries = [];
    private readonly List<Instance> cache = [];
    private readonly Action onChanged;
    private bool hasChanged, isCached;

    public ModelBatch() => onChanged = () => hasChanged = true;

    public int Count => entries.Count;

    public void Add(Model model)
    {
        model.BatchIndex = entries.Count;
        entries.Add(new Entry(model, model.Transform, model.Look, model.Copies));
        model.Transform.Changed += onChanged;
        model.Look.Changed += onChanged;
        hasChanged = true;
    }

    public void Remove(Model model)
    {
        var removed = entries[model.BatchIndex];
        removed.Transform.Changed -= onChanged;
        removed.Look.Changed -= onChanged;
        var last = entries[^1];
        entries[model.BatchIndex] = last;
        last.Model.BatchIndex = model.BatchIndex;
        entries.RemoveAt(entries.Count - 1);
        hasChanged = true;
    }

    /// <summary>Adds the models that pass frustum culling to the list's current batch.</summary>
    public void CollectVisible(in CameraView view, Mesh mesh, bool isSameView, InstanceList instances)
    {
        var isUnchanged = isSameView && !hasChanged;
        if (isUnchanged && isCached)
        {
            instances.AddRange(CollectionsMarshal.AsSpan(cache));
            return;
        }
        hasChanged = false;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            ref readonly var world = ref entry.Transform.CurrentWorldMatrix;
            if (!IsVisible(view, mesh, world)) continue;
            ref readonly var look = ref entry.Look.Packed;
            instances.Add(world, look);
            if (entry.Copies is not { } copies) continue;
            for (var i = 0; i < copies.Count; i++) instances.Add(world * copies.Offsets[i], look);
            // Copies change without notification.
            hasChanged = true;
        }
        // Not on the first frame after a change, because most models that move do so in every frame.
        isCached = isUnchanged && !hasChanged;
        if (!isCached) return;
        cache.Clear();
        cache.AddRange(instances.LastBatch);
    }

    // Most models have their origin in view, which is cheaper to test than the bounding sphere.
    private static bool IsVisible(in CameraView view, Mesh mesh, in Matrix4x4 world) =>
        view.IsSphereVisible(world.Translation, ShadowMargin)
        || view.IsSphereVisible(Vector3.Transform(mesh.Center, world), mesh.Radius * MaxScale(world) + ShadowMargin);

    private static float MaxScale(in Matrix4x4 world)
    {
        var (x, y, z) = (new Vector3(world.M11, world.M12, world.M13), new Vector3(world.M21, world.M22, world.M23),
            new Vector3(world.M31, world.M32, world.M33));
        return MathF.Sqrt(Math.Max(x.LengthSquared(), Math.Max(y.LengthSquared(), z.LengthSquared())));
    }

    /// <summary>Stores what drawing needs, because reading it through the model is slow for thousands of models.</summary>
    private readonly record struct Entry(Model Model, Transform Transform, Look Look, ModelCopies? Copies);
}
