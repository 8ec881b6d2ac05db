using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>All enabled models, grouped by mesh for instanced drawing.</summary>
internal sealed class ModelBatches
{
    /// <summary>Culling margin in world units: a model just outside the view can still cast a shadow into it.</summary>
    private const float ShadowMargin = 3;

    private readonly Dictionary<Mesh, List<Entry>> groups = [];
    private readonly Stack<List<Entry>> unusedGroups = new();

    public void Add(Model model, Mesh mesh)
    {
        if (!groups.TryGetValue(mesh, out var group)) groups[mesh] = group = unusedGroups.Count > 0 ? unusedGroups.Pop() : [];
        model.BatchIndex = group.Count;
        group.Add(new Entry(model, model.Transform, model.Look, model.Copies));
    }

    public void Remove(Model model, Mesh mesh)
    {
        var group = groups[mesh];
        var last = group[^1];
        group[model.BatchIndex] = last;
        last.Model.BatchIndex = model.BatchIndex;
        group.RemoveAt(group.Count - 1);
        if (group.Count > 0) return;
        groups.Remove(mesh);
        unusedGroups.Push(group);
    }

    /// <summary>Adds the models that pass frustum culling.</summary>
    public void CollectVisible(in CameraView view, InstanceList instances)
    {
        foreach (var (mesh, group) in groups)
        {
            instances.Begin(mesh);
            foreach (ref readonly var entry in CollectionsMarshal.AsSpan(group))
            {
                ref readonly var world = ref entry.Transform.CurrentWorldMatrix;
                if (!IsVisible(view, mesh, world)) continue;
                ref readonly var look = ref entry.Look.Packed;
                instances.Add(world, look);
                if (entry.Copies is not { } copies) continue;
                for (var i = 0; i < copies.Count; i++) instances.Add(world * copies.Offsets[i], look);
            }
        }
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
