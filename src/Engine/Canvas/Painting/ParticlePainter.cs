/*
 * Collects all living particles of a system into a batch and draws them together. For each one,
 * Paint adds the cell of its shape, a transform from that cell to pixels, and its color; Flush
 * then draws them with the sheet. DrawShapes makes the sheet at the first Paint, and later calls
 * reuse it.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

/// <summary>Draws a particle system on a canvas with one draw call, from a sprite sheet of the particle shapes.</summary>
internal sealed class ParticlePainter
{
    private const int CellSize = 64;

    private readonly SpriteBatch batch = new();
    private SKImage? shapes;

    public void Paint(SKCanvas canvas, Particles particles, Matrix3x2 toPixels)
    {
        var (simulation, (toWorld, scale)) = (particles.Simulation, particles.SimulationSpace);
        var source = SKRect.Create((int)simulation.Style.Shape * CellSize, 0, CellSize, CellSize);
        // The length of the transformed x axis is the scale, whatever the rotation. At 100 pixels
        // per unit, a particle of size 0.32 covers 32 pixels, so its cell is scaled by 0.5.
        var pixelsPerUnit = new Vector2(toPixels.M11, toPixels.M12).Length() * scale;
        foreach (ref readonly var particle in simulation.Alive)
        {
            var world = Vector3.Transform(particle.Position, toWorld);
            var center = Vector2.Transform(new Vector2(world.X, world.Y), toPixels);
            var transform = SKRotationScaleMatrix.Create(
                simulation.Size(particle) * pixelsPerUnit / CellSize, -particle.Rotation * MathF.PI / 180,
                center.X, center.Y, CellSize / 2f, CellSize / 2f);
            batch.Add(source, transform, simulation.Color(particle));
        }
        batch.Flush(canvas, shapes ??= DrawShapes(), simulation.Style.IsAdditive ? SKBlendMode.Plus : SKBlendMode.SrcOver);
    }

    /// <summary>A row of white shapes in the order of <see cref="ParticleShape"/>.</summary>
    private static SKImage DrawShapes()
    {
        // A radius of 30 leaves 2 pixels free on each side, which keeps neighboring cells apart.
        const float center = CellSize / 2f, radius = center - 2;
        using var surface = SKSurface.Create(new SKImageInfo(CellSize * Enum.GetValues<ParticleShape>().Length, CellSize));
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var canvas = surface.Canvas;
        canvas.DrawRect(SKRect.Create(center - radius, center - radius, 2 * radius, 2 * radius), white);

        Next();
        canvas.DrawCircle(center, center, radius, white);

        Next();
        white.Shader = SKShader.CreateRadialGradient(new SKPoint(center, center), radius,
            [SKColors.White, SKColors.White.WithAlpha(166), SKColors.White.WithAlpha(30), SKColors.White.WithAlpha(0)],
            [0, 0.5f, 0.85f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(center, center, radius, white);
        // Otherwise the ring and the star would be drawn with the gradient too.
        white.Shader = null;

        Next();
        white.Style = SKPaintStyle.Stroke;
        white.StrokeWidth = radius / 4;
        // The line of 7.5 is centered at 26.25, so its outer edge is again at 30.
        canvas.DrawCircle(center, center, radius * 7 / 8, white);
        white.Style = SKPaintStyle.Fill;

        Next();
        // These coordinates are written for a cell of 64 and do not follow CellSize.
        using var star = SKPath.ParseSvgPathData("M32 2Q32 32 62 32Q32 32 32 62Q32 32 2 32Q32 32 32 2Z");
        canvas.DrawPath(star, white);
        return surface.Snapshot();

        // The moves add up, so the drawing order decides the cell, and must match the enum values
        // that Paint multiplies by CellSize.
        void Next() => canvas.Translate(CellSize, 0);
    }
}
