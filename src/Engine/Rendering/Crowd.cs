/*
 * Groups models by mesh, so that Gather begins each mesh once and adds its visible models under
 * it. Add and Remove keep a model's Index equal to its place in its group, which spares Remove a
 * search. A model must be removed with the mesh it was added with.
 */
namespace Skirmish.Engine.Rendering;

/// All models that are switched on, by the mesh that they share.
internal sealed class Crowd
{
    /// How far beyond the picture's edge something may stand and still throw its shadow into it.
    private const float ShadowReach = 3;

    private readonly Dictionary<Mesh, List<Model>> groups = [];
    private readonly Stack<List<Model>> spare = new();

    public void Add(Model model, Mesh mesh)
    {
        if (!groups.TryGetValue(mesh, out var group)) groups[mesh] = group = spare.Count > 0 ? spare.Pop() : [];
        model.Index = group.Count;
        group.Add(model);
    }

    public void Remove(Model model, Mesh mesh)
    {
        var group = groups[mesh];
        var last = group[^1];
        // Fills the gap with the last model, which changes the order: removing A from [A, B, C]
        // leaves [C, B].
        group[model.Index] = last;
        last.Index = model.Index;
        group.RemoveAt(group.Count - 1);
        if (group.Count > 0) return;
        // Gather thus meets no empty group, and a later Add reuses the list.
        groups.Remove(mesh);
        spare.Push(group);
    }

    /// Gathers what an eye sees.
    public void Gather(in Eye eye, InstanceList into)
    {
        foreach (var (mesh, group) in groups)
        {
            into.Begin(mesh);
            foreach (var model in group)
            {
                if ((eye.Layers >> model.Object.Layer & 1) == 0) continue;
                var world = model.Transform.World;
                if (eye.Sees(Vector3.Transform(mesh.Center, world), mesh.Radius * Size(world) + ShadowReach)) into.Add(world, model.Look.Packed);
            }
        }
    }

    /// <summary>
    /// Length of the longest transformed axis: scale (1, 2, 3) gives 3.
    /// </summary>
    private static float Size(in Matrix4x4 world)
    {
        var (x, y, z) = (new Vector3(world.M11, world.M12, world.M13), new Vector3(world.M21, world.M22, world.M23),
            new Vector3(world.M31, world.M32, world.M33));
        return MathF.Sqrt(Math.Max(x.LengthSquared(), Math.Max(y.LengthSquared(), z.LengthSquared())));
    }
}
