using System.Runtime.Intrinsics;

namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Packs four normalized values into 32 bits, for vertex attributes.</summary>
internal static class Byte4
{
    /// <summary>Components are clamped to [0, 1].</summary>
    public static uint Pack(Vector4 values)
    {
        var scaled = Vector4.ClampNative(values, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        var bytes = Vector128.ConvertToInt32Native(scaled.AsVector128()).AsUInt32();
        return bytes[0] | bytes[1] << 8 | bytes[2] << 16 | bytes[3] << 24;
    }

    public static uint Pack(Color color) => Pack(new Vector4(color.R, color.G, color.B, color.A));

    /// <summary>Packs signed bytes; components must be in [-1, 1].</summary>
    public static uint PackSigned(Vector3 direction) =>
        ToSignedByte(direction.X) | ToSignedByte(direction.Y) << 8 | ToSignedByte(direction.Z) << 16;

    private static uint ToSignedByte(float value) => (byte)(sbyte)MathF.Round(value * 127);
}
