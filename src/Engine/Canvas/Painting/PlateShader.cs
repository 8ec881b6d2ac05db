/*
 * Computes a plate's fill, light, border and shadow for each pixel in a Skia shader. Paint looks
 * the shader up by plate, size, tint and pixel size; on a miss, Make fills the uniforms and builds
 * one. The same paint is handed out every time, so it must be drawn with before the next call
 * changes it.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// Paints a whole plate with its edge, border and shadow in one go: a page has dozens, and orders are what a graphics card
/// is slow with.
internal sealed class PlateShader
{
    /// <summary>
    /// The shadow ends 18 units outside the border of a plate moved down by 7: 25 below the border,
    /// 11 above. Program repeats both numbers, so change them together.
    /// </summary>
    public const float ShadowDrop = 7, ShadowReach = 18;
    private const int MostKept = 500;

    /// <summary>
    /// Colours are premultiplied from the first step on. A distance becomes opacity across one
    /// pixel: 0.5 on the outline, 0 from half a pixel outside. The border is the difference of two
    /// such coverages; the shadow adds only alpha, and only outside the border.
    /// </summary>
    private const string Program = """
        const float shadowDrop = 7, shadowReach = 18;
        uniform float2 size;
        uniform float radius, pixel, edge, shadow, border, lip, gloss;
        uniform float4 top, bottom, borderColor;

        // How far a point lies outside the rounded rectangle; below 0 it is inside.
        float outside(float2 point) {
            float2 corner = abs(point - size / 2) - size / 2 + radius;
            return min(max(corner.x, corner.y), 0) + length(max(corner, 0)) - radius;
        }

        float covered(float distance) { return saturate(0.5 - distance / pixel); }

        half4 main(float2 point) {
            float distance = outside(point);
            float height = saturate(point.y / size.y);
            float4 color = mix(top, bottom, height);
            color.rgb *= color.a;
            float light = edge * (1 - height) * covered(abs(distance + 3) - 2);
            float shine = covered(distance + 7) * covered(point.y - (size.y - lip) / 2);
            light += gloss * shine * (1 - height);
            color = color * (1 - light) + light;
            if (lip > 0) color.rgb = mix(bottom.rgb * (0.42 + 0.36 * bottom.rgb) * color.a, color.rgb, covered(outside(point + float2(0, lip))));

            float surface = covered(distance), whole = covered(distance - border);
            color = color * surface + float4(borderColor.rgb, 1) * borderColor.a * (whole - surface);
            float depth = outside(point - float2(0, shadowDrop)) - border;
            color.a += shadow * (1 - smoothstep(-shadowReach, shadowReach, depth)) * (1 - whole);
            return half4(color);
        }
        """;

    private static readonly HostLocal<PlateShader> shared = new(() => new PlateShader());

    private readonly SKRuntimeShaderBuilder builder = SKRuntimeEffect.BuildShader(Program);
    private readonly Dictionary<Key, SKShader> known = [];
    private readonly SKPaint paint = new() { IsDither = true };

    /// All that the colours of a plate depend on. Fading is up to the paint.
    private readonly record struct Key(Plate Plate, SKSize Size, Tint Tint, float Pixel);

    public static PlateShader Shared => shared.Value;

    /// For a plate whose upper left corner is the origin.
    public SKPaint Paint(Plate plate, SKSize size, Tint tint, float pixelsPerUnit)
    {
        // Edges may be a little softer or harder; a control that grows keeps its shader for a while.
        var key = new Key(plate, size, tint with { Color = tint.Color.WithAlpha(1) }, 1 / MathF.Max(MathF.Round(pixelsPerUnit * 8) / 8, 0.125f));
        // At 1.3 pixels per unit the key holds 1 / 1.25 = 0.8; the floor of 0.125 keeps a tiny
        // scale from dividing by zero.
        if (!known.TryGetValue(key, out var shader))
        {
            if (known.Count == MostKept) known.Clear();
            known[key] = shader = Make(key);
        }
        paint.Shader = shader;
        // With a shader set, Skia takes only the alpha from this colour, so fading needs no new
        // shader.
        paint.Color = Color.Black.WithAlpha(tint.Color.A);
        return paint;
    }

    private SKShader Make(Key key)
    {
        var (plate, size, tint, pixel) = key;
        // The builder is reused: a uniform not set here would keep the previous plate's value.
        var values = builder.Uniforms;
        values["size"] = size;
        // A radius of 30 on a plate of 40 by 20 becomes 10, half the shorter side.
        values["radius"] = Math.Min(plate.Radius, Math.Min(size.Width, size.Height) / 2);
        values["pixel"] = pixel;
        values["edge"] = plate.Edge;
        values["shadow"] = plate.Shadow;
        values["lip"] = plate.Lip;
        values["gloss"] = plate.Gloss;
        values["border"] = plate.BorderWidth;
        values["top"] = Parts(tint.Of(plate.Top));
        values["bottom"] = Parts(tint.Of(plate.Bottom));
        values["borderColor"] = Parts(tint.Of(plate.BorderColor));
        return builder.Build();
    }

    private static float[] Parts(Color color) => [color.R, color.G, color.B, color.A];
}
