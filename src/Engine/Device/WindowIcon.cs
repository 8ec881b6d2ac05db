/*
 * Draws layered SVG paths into a bitmap of a chosen size, and hands a 96-pixel version to raylib
 * as the window's icon.
 */
using Raylib_cs;
using SkiaSharp;
using Color = Skirmish.Engine.Rendering.Color;

namespace Skirmish.Engine.Device;

/// <summary>A window icon made of filled SVG paths on a square of 24 units, bottom layer first.</summary>
public sealed class WindowIcon(params (string Path, Color Color)[] layers)
{
    private const int Units = 24, Pixels = 96;

    public SKBitmap Draw(int pixels)
    {
        // RGBA bytes with straight alpha match the format that Apply declares to raylib. The
        // caller must dispose of the bitmap.
        var bitmap = new SKBitmap(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // At 96 pixels, each of the 24 units covers 4.
        canvas.Scale((float)pixels / Units);
        foreach (var (data, color) in layers)
        {
            using var path = SKPath.ParseSvgPathData(data);
            using var paint = new SKPaint { IsAntialias = true, ColorF = new SKColorF(color.R, color.G, color.B, color.A) };
            canvas.DrawPath(path, paint);
        }
        return bitmap;
    }

    internal unsafe void Apply()
    {
        // Raylib gets a bare pointer into this bitmap, which must therefore outlive the call.
        using var bitmap = Draw(Pixels);
        Raylib.SetWindowIcon(new Raylib_cs.Image
        {
            Data = (void*)bitmap.GetPixels(),
            Width = Pixels,
            Height = Pixels,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        });
    }
}
