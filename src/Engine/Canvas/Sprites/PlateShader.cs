/*
 * Computes a whole plate per pixel in a runtime shader, from the distance to its rounded outline.
 * Plate.Paint moves the canvas to the plate's corner, gets a paint from here and fills the plate's
 * bounds with it. Shaders are cached by plate, size, tint and scale, while opacity is left to the
 * paint. That one paint is reused, so a caller must draw with it before asking for the next.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>
/// Paints a plate with its highlights, border and shadow in one draw call, because a screen has dozens of plates.
/// </summary>
internal sealed class PlateShader
{
    /// <summary>
    /// Plate.Bounds uses these too, so the rectangle that is drawn grows with the shadow that the
    /// shader computes.
    /// </summary>
    public const int ShadowOffset = 7, ShadowBlur = 18;
    private const int MaxCachedShaders = 500;

    /// <summary>
    /// Colors are premultiplied from the third line of main on, so the shadow only has to add alpha
    /// to come out black. For a 200 x 100 plate with radius 20, signedDistance is -50 at the center
    /// and 0 in the middle of the top edge, where coverage is one half.
    /// </summary>
    private static readonly string source = $$"""
        const float shadowOffset = {{ShadowOffset}}, shadowBlur = {{ShadowBlur}};
        uniform float2 size;
        uniform float radius, pixel, edge, shadow, border, lip, gloss;
        uniform float4 top, bottom, borderColor;

        // Signed distance to the rounded rectangle, negative inside.
        float signedDistance(float2 point) {
            float2 corner = abs(point - size / 2) - size / 2 + radius;
            return min(max(corner.x, corner.y), 0) + length(max(corner, 0)) - radius;
        }

        float coverage(float distance) { return saturate(0.5 - distance / pixel); }

        half4 main(float2 point) {
            float distance = signedDistance(point);
            float height = saturate(point.y / size.y);
            float4 color = mix(top, bottom, height);
            color.rgb *= color.a;
            float light = edge * (1 - height) * coverage(abs(distance + 3) - 2);
            float shine = coverage(distance + 7) * coverage(point.y - (size.y - lip) / 2);
            light += gloss * shine * (1 - height);
            color = color * (1 - light) + light;
            float3 lipColor = bottom.rgb * (0.42 + 0.36 * bottom.rgb) * color.a;
            if (lip > 0) color.rgb = mix(lipColor, color.rgb, coverage(signedDistance(point + float2(0, lip))));

            float surface = coverage(distance), withBorder = coverage(distance - border);
            color = color * surface + float4(borderColor.rgb, 1) * borderColor.a * (withBorder - surface);
            float shadowDistance = signedDistance(point - float2(0, shadowOffset)) - border;
            color.a += shadow * (1 - smoothstep(-shadowBlur, shadowBlur, shadowDistance)) * (1 - withBorder);
            return half4(color);
        }
        """;

    private static readonly HostLocal<PlateShader> shared = new(() => new PlateShader());

    /// <summary>
    /// The builder keeps its uniforms between builds, so CreateShader must set every one, or a
    /// plate would inherit a value from the plate before it.
    /// </summary>
    private readonly SKRuntimeShaderBuilder builder = SKRuntimeEffect.BuildShader(source);
    private readonly Dictionary<Key, SKShader> shaders = [];
    private readonly SKPaint paint = new() { IsDither = true };

    /// <summary>Alpha is not part of the key; the paint applies it.</summary>
    private readonly record struct Key(Plate Plate, SKSize Size, Tint Tint, float Pixel);

    public static PlateShader Shared => shared.Value;

    /// <summary>The plate's top left corner must be at the canvas origin.</summary>
    public SKPaint Paint(Plate plate, SKSize size, Tint tint, float pixelsPerUnit)
    {
        // The antialiasing width is quantized so that a scaling control can reuse its shader.
        var key = new Key(plate, size, tint with { Color = tint.Color.WithAlpha(1) },
            1 / MathF.Max(MathF.Round(pixelsPerUnit * 8) / 8, 0.125f));
        // Scales of 1.22 and 1.28 both round to 1.25, a pixel of 0.8 units, and so share an entry.
        if (!shaders.TryGetValue(key, out var shader))
        {
            // Sizes that keep changing, as in an animation, would otherwise grow the cache without
            // limit. Plates still in use get a new shader at their next paint.
            if (shaders.Count == MaxCachedShaders) shaders.Clear();
            shaders[key] = shader = CreateShader(key);
        }
        paint.Shader = shader;
        // With a shader set, only the alpha of this color counts, so a fading plate keeps its
        // shader.
        paint.Color = Color.Black.WithAlpha(tint.Color.A);
        return paint;
    }

    private SKShader CreateShader(Key key)
    {
        var (plate, size, tint, pixel) = key;
        var uniforms = builder.Uniforms;
        uniforms["size"] = size;
        // A bar of 200 x 40 with radius 36 gets 20, which makes its ends semicircles.
        uniforms["radius"] = Math.Min(plate.Radius, Math.Min(size.Width, size.Height) / 2);
        uniforms["pixel"] = pixel;
        uniforms["edge"] = plate.EdgeHighlight;
        uniforms["shadow"] = plate.ShadowOpacity;
        uniforms["lip"] = plate.LipHeight;
        uniforms["gloss"] = plate.Gloss;
        uniforms["border"] = plate.BorderWidth;
        // The tint goes in before the shader adds white highlights and derives the lip color.
        // Tinting the finished pixels would look different, which is what Plate.IsTintMultiplied
        // reports.
        uniforms["top"] = ToArray(tint.Apply(plate.Top));
        uniforms["bottom"] = ToArray(tint.Apply(plate.Bottom));
        uniforms["borderColor"] = ToArray(tint.Apply(plate.BorderColor));
        return builder.Build();
    }

    private static float[] ToArray(Color color) => [color.R, color.G, color.B, color.A];
}
