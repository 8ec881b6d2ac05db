namespace Skirmish.Engine.Rendering;

/// Four small numbers in the space of one, as the graphics card unpacks them by itself.
internal static class FourBytes
{
    /// Each from 0 to 1.
    public static uint Of(Vector4 parts)
    {
        var bytes = Vector4.Clamp(parts, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    public static uint Of(Color color) => Of(new Vector4(color.R, color.G, color.B, color.A));

    /// Each from -1 to 1.
    public static uint OfDirection(Vector3 way) => Signed(way.X) | Signed(way.Y) << 8 | Signed(way.Z) << 16;

    private static uint Signed(float part) => (byte)(sbyte)MathF.Round(part * 127);
}
