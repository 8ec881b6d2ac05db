/*
 * OnUpdate looks for the running battle and tells the subclass through Follow when a new one
 * begins. Paint then asks the subclass for lines in world coordinates and projects them through
 * the main camera.
 */
using SkiaSharp;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;

namespace Skirmish.Debug.Overlay;

/// <summary>Draws lines on the ground of the current auto-battle.</summary>
public abstract class AutoBattleLines : Graphic
{
    private const float Height = 0.2f, Width = 3;

    private EcsManager? battle;

    protected override void OnUpdate()
    {
        var current = Host.Current.Scenes.Find<AutoBattlerManager>()?.EcsManager;
        // Compared by reference, so Follow runs once for each battle. When the battle is gone the
        // field becomes null and Paint draws nothing.
        if (current == battle) return;
        battle = current;
        if (battle != null) Follow(battle);
    }

    /// <summary>Called at the start of each battle.</summary>
    protected virtual void Follow(EcsManager started) { }

    protected abstract IEnumerable<(Vector3 From, Vector3 To, Color Color)> GetLines(EcsManager current);

    protected override void Paint(SKCanvas canvas)
    {
        if (battle == null || Camera.Main is not { } camera) return;
        using var paint = new SKPaint { StrokeWidth = Width, IsAntialias = true };
        foreach (var (from, to, color) in GetLines(battle))
        {
            paint.Color = color;
            canvas.DrawLine(ToCanvas(from), ToCanvas(to), paint);
        }

        SKPoint ToCanvas(Vector3 world)
        {
            // Replaces the height of each point, so lines stay level whatever the units' own
            // height.
            var pixel = camera.WorldToScreen(world with { Y = Height });
            var local = Transform.FromScreen(new Vector2(pixel.X, pixel.Y)) - Transform.Rect.Min;
            // Skia counts Y downwards, so it is flipped: with a height of 100, a local Y of 30 is
            // drawn at 70.
            return new SKPoint(local.X, Size.Y - local.Y);
        }
    }
}
