using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering;

/// <summary>Per-instance shader parameters of a model. Several models can share one instance.</summary>
public sealed class Look
{
    private PackedLook packed;
    private bool isPacked;

    /// <summary>Colors the faces with a <see cref="Paint.TintShare"/> share; transparent means no tint.</summary>
    public Color Tint { get; set => Set(ref field, value); } = Color.Clear;

    /// <summary>1 is fully visible, 0 is fully dissolved.</summary>
    public float Dissolve { get; set => Set(ref field, value); } = 1;

    /// <summary>From 0 to 1, as are <see cref="Freezing"/>, <see cref="Flash"/> and <see cref="Desaturation"/>.</summary>
    public float Burning { get; set => Set(ref field, value); }
    public float Freezing { get; set => Set(ref field, value); }

    /// <summary>A white flash, for hits.</summary>
    public float Flash { get; set => Set(ref field, value); }
    public float Desaturation { get; set => Set(ref field, value); }

    /// <summary>From 0 to 2; 1 is neutral.</summary>
    public float Brightness { get; set => Set(ref field, value); } = 1;

    /// <summary>The silhouette's outline color; transparent means no outline.</summary>
    public Color OutlineColor { get; set => Set(ref field, value); } = Color.Clear;

    /// <summary>Called on the first change after <see cref="Packed"/> was read.</summary>
    internal Action? Changed { get; set; }

    internal ref readonly PackedLook Packed
    {
        get
        {
            if (!isPacked) packed = Pack();
            isPacked = true;
            return ref packed;
        }
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (!isPacked) return;
        isPacked = false;
        Changed?.Invoke();
    }

    private PackedLook Pack() => new(
        Byte4.Pack(Tint),
        Byte4.Pack(new Vector4(Dissolve, Burning, Freezing, Flash)),
        Byte4.Pack(new Vector4(Desaturation, Brightness / 2, 0, 0)),
        Byte4.Pack(OutlineColor));
}

/// <summary>A <see cref="Look"/> packed into four RGBA8 vertex attributes.</summary>
internal readonly record struct PackedLook(uint Tint, uint Effects, uint ColorAdjustment, uint Outline)
{
    private static readonly PackedLook neutral = new Look().Packed;

    public static PackedLook Tinted(Color color) => neutral with { Tint = Byte4.Pack(color.WithAlpha(1)) };
}
