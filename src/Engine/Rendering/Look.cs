namespace Skirmish.Engine.Rendering;

/// What changes how one thing looks, without another mesh. Models may share a look, and then change together.
public sealed class Look
{
    private PackedLook packed;
    private bool isPacked;

    /// The owner's colour, on the faces that take one; clear for none.
    public Color Tint { get; set => Set(ref field, value); } = Color.Clear;

    /// 1 is whole, 0 is gone.
    public float Dissolve { get; set => Set(ref field, value); } = 1;

    /// From 0 to 1, like all that follow.
    public float Burning { get; set => Set(ref field, value); }
    public float Freezing { get; set => Set(ref field, value); }

    /// White all over, for a hit.
    public float Flash { get; set => Set(ref field, value); }
    public float Grey { get; set => Set(ref field, value); }

    /// Turns all colours around the wheel, 0 to 360.
    public float Hue { get; set => Set(ref field, value); }

    /// 0 to 2, as is the brightness; 1 changes nothing.
    public float Saturation { get; set => Set(ref field, value); } = 1;
    public float Brightness { get; set => Set(ref field, value); } = 1;

    /// Drawn around the silhouette; clear for none.
    public Color Outline { get; set => Set(ref field, value); } = Color.Clear;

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
        isPacked = false;
    }

    private PackedLook Pack() => new(
        FourBytes.Of(Tint),
        FourBytes.Of(new Vector4(Dissolve, Burning, Freezing, Flash)),
        FourBytes.Of(new Vector4(Grey, Hue / 360 - MathF.Floor(Hue / 360), Saturation / 2, Brightness / 2)),
        FourBytes.Of(Outline));
}

/// A look as the graphics card reads it: four bytes each.
internal readonly record struct PackedLook(uint Tint, uint Effects, uint Shift, uint Outline)
{
    private static readonly PackedLook plain = new Look().Packed;

    public static PackedLook Tinted(Color color) => plain with { Tint = FourBytes.Of(color.WithAlpha(1)) };
}
