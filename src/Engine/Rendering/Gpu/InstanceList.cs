/*
 * Collects one view's instances in a single growing array, split into consecutive ranges that
 * share a mesh. After Clear, call Begin before adding, because Add and AddRange extend the last
 * batch. Both also note whether the batch and the whole list contain outlines.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Per-instance GPU data: a world matrix whose constant last column is replaced by the packed look.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    /// <summary>
    /// The fields must keep the layout of Matrix4x4: each Vector3 takes three elements of a row and
    /// the uint after it the fourth.
    /// </summary>
    public Vector3 Right;
    public uint Tint;
    public Vector3 Up;
    public uint Effects;
    public Vector3 Forward;
    public uint ColorAdjustment;
    public Vector3 Position;
    public uint Outline;
}

/// <summary>The instances of one view, batched by mesh. Reused every frame to avoid allocations.</summary>
internal sealed class InstanceList
{
    private readonly List<Batch> batches = [];
    private Instance[] instances = new Instance[1024];
    private int count;

    public ReadOnlySpan<Instance> Instances => instances.AsSpan(0, count);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);
    public ReadOnlySpan<Instance> LastBatch => Instances[batches[^1].First..];
    public bool HasOutlines { get; private set; }

    public void Clear()
    {
        batches.Clear();
        count = 0;
        HasOutlines = false;
    }

    /// <summary>Starts a batch; the instances added next use this mesh.</summary>
    public void Begin(Mesh mesh)
    {
        // Drops a batch that received no instances, so that it causes no draw call.
        if (batches.Count > 0 && batches[^1].Count == 0) batches.RemoveAt(batches.Count - 1);
        batches.Add(new Batch(mesh, count, 0, false));
    }

    public void Add(in Matrix4x4 world, in PackedLook look)
    {
        ref var instance = ref Extend(1)[0];
        // Copies all 64 bytes at once. The fourth column, constant in a world matrix, is then
        // overwritten with the look.
        instance = Unsafe.BitCast<Matrix4x4, Instance>(world);
        (instance.Tint, instance.Effects, instance.ColorAdjustment, instance.Outline) =
            (look.Tint, look.Effects, look.ColorAdjustment, look.Outline);
        if (IsOutlined(instance)) MarkOutlined();
    }

    public void AddRange(ReadOnlySpan<Instance> items)
    {
        items.CopyTo(Extend(items.Length));
        foreach (ref readonly var item in items)
            if (IsOutlined(item)) MarkOutlined();
    }

    /// <summary>
    /// The top byte decides: 0xFF000000 is outlined, 0x00FFFFFF is not.
    /// </summary>
    private static bool IsOutlined(in Instance instance) => instance.Outline >> 24 != 0;

    // Returns space for more instances of the last batch.
    private Span<Instance> Extend(int added)
    {
        // Growing from 1024 to hold 1100 instances allocates 2048. It replaces the array, so spans
        // taken earlier still refer to the old one.
        if (count + added > instances.Length)
            Array.Resize(ref instances, (int)BitOperations.RoundUpToPowerOf2((uint)(count + added)));
        count += added;
        // The span gives access to the stored struct; the list's indexer would return a copy.
        CollectionsMarshal.AsSpan(batches)[^1].Count += added;
        return instances.AsSpan(count - added, added);
    }

    private void MarkOutlined() => CollectionsMarshal.AsSpan(batches)[^1].HasOutline = HasOutlines = true;

    public record struct Batch(Mesh Mesh, int First, int Count, bool HasOutline);
}
