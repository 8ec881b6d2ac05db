using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>Outlines, sharpens and saturates a portrait so that it stands out on any background.</summary>
public static class Sticker
{
    private const int OutlineSamples = 24;
    private const float Sharpening = 0.55f;

    /// <summary>The outline is this many times thicker at the bottom, like a drop shadow.</summary>
    private const float BottomThickness = 1.5f;

    private static ReadOnlySpan<float> VividColorMatrix =>
    [
        1.2f, -0.02f, 0, 0, -0.04f,
        -0.01f, 1.17f, 0, 0, -0.04f,
        0, -0.02f, 1.19f, 0, -0.03f,
        0, 0, 0, 1, 0,
    ];

    /// <summary>The pixels added on each side of the portrait.</summary>
    public static int Margin(float outlineWidth) => (int)MathF.Ceiling(outlineWidth * (BottomThickness + 0.1f));

    public static SKImage Create(SKImage portrait, Color outlineColor, float outlineWidth)
    {
        var margin = Margin(outlineWidth);
        var size = new SKImageInfo(portrait.Width + 2 * margin, portrait.Height + 2 * margin);
        // The filters take almost half a second for a large picture on the CPU. Headless portraits are blank and skip them.
        if (Host.Current.Display is Window window) return window.GetResource<CanvasPainter>().DrawOffscreen(size, Draw);
        using var surface = SKSurface.Create(size);
        if (!IsBlank(portrait)) Draw(surface.Canvas);
        return surface.Snapshot();

        void Draw(SKCanvas canvas)
        {
            canvas.Translate(margin, margin);
            DrawOutline(canvas, portrait, outlineColor, outlineWidth);
            DrawSharpened(canvas, portrait, blurRadius: outlineWidth * 0.8f);
        }
    }

    private static bool IsBlank(SKImage image)
    {
        using var pixels = image.PeekPixels();
        return pixels != null && !pixels.GetPixelSpan().ContainsAnyExcept((byte)0);
    }

    private static void DrawOutline(SKCanvas canvas, SKImage portrait, Color color, float width)
    {
        using var silhouette = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = silhouette };
        for (var i = 0; i < OutlineSamples; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / OutlineSamples);
            var (x, y) = (cos * width, sin * width * (sin > 0 ? BottomThickness : 1));
            canvas.DrawImage(portrait, x, y, new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
    }

    // An unsharp mask.
    private static void DrawSharpened(SKCanvas canvas, SKImage portrait, float blurRadius)
    {
        using var blur = SKImageFilter.CreateBlur(blurRadius, blurRadius);
        using var sharpen = SKImageFilter.CreateArithmetic(0, 1 + Sharpening, -Sharpening, 0, true, blur, null);
        using var vivid = SKColorFilter.CreateColorMatrix(VividColorMatrix);
        using var paint = new SKPaint { ImageFilter = sharpen, ColorFilter = vivid };
        canvas.DrawImage(portrait, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
