using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Sprites;

/// <summary>
/// White rays from the centre of the area, alternately wide and narrow, that fade out at its edge. They are a mesh, because a
/// rotated texture that extends far beyond the window is drawn with smears at some angles.
/// </summary>
public sealed record LightRays : Sprite
{
    private const int Count = 20;
    private const float WideAngle = 0.113f, NarrowAngle = 0.047f, SoftEdge = 0.2f;

    // From the centre to the edge, in equal steps.
    private static readonly float[] opacities = [1, 0.7f, 0.28f, 0];

    private static readonly SKVertices mesh = CreateMesh();

    public LightRays() : base("Rays")
    {
        Size = new Vector2(1024, 1024);
        IsAdditive = true;
    }

    public void Draw(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / 2, area.Height / 2);
        canvas.DrawVertices(mesh, SKBlendMode.Dst, paint);
        canvas.Restore();
    }

    protected internal override void Paint(SKCanvas canvas, SKRect area, Tint tint) =>
        Draw(canvas, area, PaintCache.Shared.Picture(tint, SKBlendMode.Plus));

    private static SKVertices CreateMesh()
    {
        List<SKPoint> points = [];
        List<SKColor> colors = [];
        for (var ray = 0; ray < Count; ray++)
        {
            var (angle, halfAngle) = (MathF.Tau * ray / Count, ray % 2 == 0 ? WideAngle : NarrowAngle);
            for (var ring = 1; ring < opacities.Length; ring++)
            {
                AddQuad(ring, angle - halfAngle, 0, angle - halfAngle * (1 - SoftEdge), 1);
                AddQuad(ring, angle - halfAngle * (1 - SoftEdge), 1, angle + halfAngle * (1 - SoftEdge), 1);
                AddQuad(ring, angle + halfAngle * (1 - SoftEdge), 1, angle + halfAngle, 0);
            }
        }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, [.. points], [.. colors]);

        void AddQuad(int ring, float start, float startOpacity, float end, float endOpacity)
        {
            Add(ring - 1, start, startOpacity);
            Add(ring, start, startOpacity);
            Add(ring, end, endOpacity);
            Add(ring - 1, start, startOpacity);
            Add(ring, end, endOpacity);
            Add(ring - 1, end, endOpacity);
        }

        void Add(int ring, float angle, float opacity)
        {
            var (sin, cos) = MathF.SinCos(angle);
            var radius = ring / (opacities.Length - 1f);
            points.Add(new SKPoint(sin * radius, -cos * radius));
            colors.Add(SKColors.White.WithAlpha((byte)(255 * opacity * opacities[ring])));
        }
    }
}
