/*
 * Turns interpolated SVG path data into Skia paths and draws or clips with them. Paths are passed
 * as FormattableString, so that Parse can format their numbers with the invariant culture; a
 * decimal comma would be read as a separator.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>Fills and strokes SVG path data. It allocates, so use it for pictures that are drawn once.</summary>
internal static class VectorDrawing
{
    public static void Fill(this SKCanvas canvas, FormattableString path, Color color) =>
        Draw(canvas, path, new SKPaint { Color = color });

    /// <summary>Disposes the gradient.</summary>
    public static void Fill(this SKCanvas canvas, FormattableString path, SKShader gradient)
    {
        using (gradient) Draw(canvas, path, new SKPaint { Shader = gradient, IsDither = true });
    }

    /// <summary>
    /// The stroke is centered on the path, so half of its width falls outside the shape.
    /// </summary>
    public static void Stroke(this SKCanvas canvas, FormattableString path, Color color, float width) => Draw(canvas, path,
        new SKPaint { Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round });

    /// <summary>
    /// The clip lasts until the caller restores the canvas.
    /// </summary>
    public static void Clip(this SKCanvas canvas, FormattableString path)
    {
        using var parsed = Parse(path);
        canvas.ClipPath(parsed, antialias: true);
    }

    /// <summary>
    /// Fill disposes the gradient it is given, so create one for each call.
    /// </summary>
    public static SKShader Vertical(float fromY, float toY, Color top, Color bottom) =>
        SKShader.CreateLinearGradient(new SKPoint(0, fromY), new SKPoint(0, toY), [top, bottom], SKShaderTileMode.Clamp);

    /// <summary>White, centered at (radius, radius), with evenly spaced alpha stops from the center outwards.</summary>
    public static SKShader Radial(float radius, params float[] alphas) => SKShader.CreateRadialGradient(
        new SKPoint(radius, radius), radius,
        Array.ConvertAll(alphas, alpha => (SKColor)Color.White.WithAlpha(alpha)), SKShaderTileMode.Clamp);

    /// <summary>
    /// Takes over the paint and disposes it, so callers must pass a new one.
    /// </summary>
    private static void Draw(SKCanvas canvas, FormattableString path, SKPaint paint)
    {
        using var parsed = Parse(path);
        paint.IsAntialias = true;
        using (paint) canvas.DrawPath(parsed, paint);
    }

    private static SKPath Parse(FormattableString path) =>
        SKPath.ParseSvgPathData(FormattableString.Invariant(path)) ?? throw new FormatException($"Invalid path data: {path}");
}
