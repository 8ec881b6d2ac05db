using Raylib_cs;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>A vertex buffer that is filled again for every view and grows when needed.</summary>
internal sealed unsafe class InstanceBuffer<T> : IDisposable where T : unmanaged
{
    private int capacity;

    /// <summary>Zero until the first upload.</summary>
    public uint Id { get; private set; }

    /// <summary>Returns whether a larger buffer has replaced the old one, which invalidates bindings to it.</summary>
    public bool Upload(ReadOnlySpan<T> items)
    {
        var mustGrow = items.Length > capacity;
        if (mustGrow)
        {
            Dispose();
            capacity = (int)BitOperations.RoundUpToPowerOf2((uint)items.Length);
            Id = Rlgl.LoadVertexBuffer(null, capacity * sizeof(T), true);
        }
        fixed (T* data = items) Rlgl.UpdateVertexBuffer(Id, data, items.Length * sizeof(T), 0);
        return mustGrow;
    }

    public void Dispose()
    {
        if (Id != 0) Rlgl.UnloadVertexBuffer(Id);
    }
}
