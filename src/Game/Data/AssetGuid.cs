/*
 * Converts between Guid and two 64-bit halves, using the same byte order both ways so that a round
 * trip keeps the value.
 */
using System.Buffers.Binary;

namespace Skirmish.Data;

/// <summary>A 128-bit asset key. The catalog lists the asset under its text, which is 32 hexadecimal digits.</summary>
public readonly record struct AssetGuid(ulong Low, ulong High)
{
    public static AssetGuid NewGuid() => From(Guid.NewGuid());

    public static AssetGuid From(Guid guid)
    {
        Span<byte> bytes = stackalloc byte[16];
        guid.TryWriteBytes(bytes);
        // The Guid 00112233-4455-6677-8899-aabbccddeeff gives Low 0x6677445500112233 and High
        // 0xffeeddccbbaa9988, because Guid stores its first three groups in little-endian order.
        return new AssetGuid(
            BinaryPrimitives.ReadUInt64LittleEndian(bytes), BinaryPrimitives.ReadUInt64LittleEndian(bytes[8..]));
    }

    public Guid ToGuid()
    {
        Span<byte> bytes = stackalloc byte[16];
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, Low);
        BinaryPrimitives.WriteUInt64LittleEndian(bytes[8..], High);
        return new Guid(bytes);
    }

    public override string ToString() => ToGuid().ToString("N");
}
