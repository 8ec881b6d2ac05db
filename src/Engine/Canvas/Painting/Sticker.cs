using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Makes a portrait read on any surface: a dark line around it, crisp edges and vivid colours.
public static class Sticker
{
    private const int Steps = 24;
    private const float Crispness = 0.55f;

    /// The free pixels that a sticker has around its portrait.
    public static int Margin(float line) => (int)MathF.Ceiling(line * 1.6f);

    public static SKImage Of(SKImage portrait, Color ink, float line)
    {
        var margin = Margin(line);
        using var surface = SKSurface.Create(new SKImageInfo(portrait.Width + 2 * margin, portrait.Height + 2 * margin));
        var canvas = surface.Canvas;
        canvas.Translate(margin, margin);

        using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(ink, SKBlendMode.SrcIn) };
        for (var i = 0; i < Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Steps);
            Draw(cos * line, sin * line * (sin > 0 ? 1.5f : 1), dark);
        }

        // More than the picture less its blur: creases grow darker, ridges and the rim lighter.
        using var blur = SKImageFilter.CreateBlur(line * 0.8f, line * 0.8f);
        using var crisp = SKImageFilter.CreateArithmetic(0, 1 + Crispness, -Crispness, 0, true, blur, null);
        using var vivid = SKColorFilter.CreateColorMatrix([1.2f, -0.02f, 0, 0, -0.04f, -0.01f, 1.17f, 0, 0, -0.04f, 0, -0.02f, 1.19f, 0, -0.03f, 0, 0, 0, 1, 0]);
        using var light = new SKPaint { ImageFilter = crisp, ColorFilter = vivid };
        Draw(0, 0, light);
        return surface.Snapshot();

        void Draw(float x, float y, SKPaint? paint) => canvas.DrawImage(portrait, x, y, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
