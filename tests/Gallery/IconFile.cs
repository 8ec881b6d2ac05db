/*
 * Writes an icon file in three parts: a header, one directory entry for each size, and then the
 * PNG data. Each entry holds the length and position of its picture, so the pictures are encoded
 * before the entries are written, and follow in the same order.
 */
using SkiaSharp;
using Skirmish.Engine.Device;

namespace Skirmish.Gallery;

/// <summary>The .ico format of Windows, with a PNG for each size.</summary>
internal static class IconFile
{
    /// <summary>
    /// The type matters: BinaryWriter writes a short as two bytes, which is the width of these
    /// fields.
    /// </summary>
    private const short Type = 1, ColorPlanes = 1, BitsPerPixel = 32;

    private static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, 96, 256];

    public static void Write(WindowIcon icon, string path)
    {
        using var file = new BinaryWriter(File.Create(path));
        file.Write((short)0);
        file.Write(Type);
        file.Write((short)sizes.Length);
        var pictures = sizes.Select(size => Encode(icon, size)).ToArray();
        // The first picture follows the header of 6 bytes and the entries of 16 bytes each: 6 + 16
        // * 9 = 150.
        var offset = 6 + 16 * sizes.Length;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            // 256 is stored as 0.
            file.Write((byte)size);
            file.Write((byte)size);
            // Covers two fields of one byte each, the number of palette colours and a reserved
            // one.
            file.Write((short)0);
            file.Write(ColorPlanes);
            file.Write(BitsPerPixel);
            file.Write(picture.Length);
            file.Write(offset);
            offset += picture.Length;
        }
        foreach (var picture in pictures) file.Write(picture);
    }

    private static byte[] Encode(WindowIcon icon, int size)
    {
        using var bitmap = icon.Draw(size);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
