/*
 * Draws debug lines for unit paths onto a 2D canvas. Paint finds the auto-battle's world and the
 * main camera and gives up if either is missing or the world is destroyed. GetLines then yields
 * world-space segments lazily while Paint projects and strokes them one by one, so the world is
 * read during drawing.
 */
using SkiaSharp;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.Debug.Overlay;

/// <summary>Draws the paths of the auto-battle's units on the ground, with a cross at each point.</summary>
public sealed class DrawPathSystem : Graphic
{
    private const float Height = 0.2f, CrossRadius = 0.1f, Width = 3;

    private static readonly Color[] debugPathColors =
        [Color.Hex("#4C9DFF"), Color.Hex("#FF7468"), Color.Hex("#63D68B"), Color.Hex("#F2BE4A"), Color.Hex("#C7A2FF")];

    protected override void Paint(SKCanvas canvas)
    {
        if (Host.Current.Scenes.Find<AutoBattlerManager>()?.EcsManager.World is not { IsDestroyed: false } world
            || Camera.Main is not { } camera)
            return;
        using var paint = new SKPaint { StrokeWidth = Width, IsAntialias = true };
        foreach (var (from, to, color) in GetLines(world))
        {
            paint.Color = color;
            canvas.DrawLine(ToCanvas(from), ToCanvas(to), paint);
        }

        SKPoint ToCanvas(Vector3 point)
        {
            var pixel = camera.WorldToScreen(point);
            var local = Transform.FromScreen(new Vector2(pixel.X, pixel.Y)) - Transform.Rect.Min;
            // World-to-screen Y grows upwards here and canvas Y grows downwards, hence the flip:
            // with a height of 100, a local Y of 30 is drawn at 70.
            return new SKPoint(local.X, Size.Y - local.Y);
        }
    }

    private static IEnumerable<(Vector3 From, Vector3 To, Color Color)> GetLines(World world)
    {
        var paths = world.GetPool<PathComponent>();
        var colors = world.GetPool<DrawPathColorComponent>();
        var number = 0;
        foreach (var entity in world.With<PathComponent>().ToFilter())
        {
            if (paths.Get(entity).Value is not { } points) continue;
            // The counter advances only for paths without a colour of their own, so the sixth such
            // path takes the first palette colour again.
            var color = colors.Has(entity) ? colors.Get(entity).Value : debugPathColors[number++ % debugPathColors.Length];
            // Each pass yields a segment and the cross at its start: 3 points give 2 segments and
            // 2 crosses, and fewer than 2 points give nothing.
            for (var i = 0; i + 1 < points.Count; i++)
            {
                var point = ToWorld(points[i]);
                yield return (point, ToWorld(points[i + 1]), color);
                yield return (point - CrossRadius * Vector3.UnitX, point + CrossRadius * Vector3.UnitX, color);
                yield return (point - CrossRadius * Vector3.UnitZ, point + CrossRadius * Vector3.UnitZ, color);
            }
        }
    }

    private static Vector3 ToWorld(Vector2 point) => new(point.X, Height, point.Y);
}
