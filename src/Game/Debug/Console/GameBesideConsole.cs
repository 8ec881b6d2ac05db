using Skirmish.Battle.Input;
using Skirmish.Debug.Overlay;
using Skirmish.Framework;

namespace Skirmish.Debug.Console;

/// <summary>
/// While the console is open in a wide window, shows the whole map, the overlays and the messages in the part that the console
/// leaves free.
/// </summary>
public sealed class GameBesideConsole : Component
{
    /// <summary>In page units. The table of the owners leaves it free at the bottom of the window.</summary>
    private const float HudHeight = 240;

    public Control commands = null!, log = null!;

    private readonly HashSet<CanvasRoot> movedCanvases = [];
    private (TouchCamera Camera, View Original, View Moved)? change;

    protected override void OnEnabled() => Frames.Watch(() => Host.Current.Canvases.WindowSize).StartWith(Vector2.Zero)
        .SelectMany(_ => Frames.Every.Take(1)).Subscribe(_ => Arrange()).UntilDisabled(this);

    protected override void OnDisabled()
    {
        Restore();
        foreach (var canvas in movedCanvases.Where(canvas => canvas.IsAlive())) canvas.Transform.LocalPosition = Vector3.Zero;
        movedCanvases.Clear();
    }

    // Overlays can be switched on while the console is open.
    protected override void OnLateUpdate()
    {
        var canvases = Host.Current.Canvases;
        var corner = canvases.IsWide
            ? new Vector2(TopRight(commands).X, TopRight(log).Y - canvases.WindowSize.Y) : Vector2.Zero;
        foreach (var canvas in Host.Current.Scenes.FindAll<CanvasRoot>())
        {
            if (canvas.Layer == CanvasLayers.Messages) Move(canvas, corner / 2);
            else if (canvas.Object.FindInParents<DebugInfoContainerView>() != null) Move(canvas, corner with { Y = 0 });
            else if (canvas.Object.FindInParents<EnemiesStatsDrawer>() != null)
                Move(canvas, corner == Vector2.Zero ? corner : corner + new Vector2(0, HudHeight * canvases.PixelsPerUnit));
        }
    }

    private void Move(CanvasRoot canvas, Vector2 pixels)
    {
        var root = canvas.Transform;
        var distance = (root.FromScreen(pixels) - root.FromScreen(Vector2.Zero)) * root.LocalScale.X;
        root.LocalPosition = new Vector3(distance, 0);
        movedCanvases.Add(canvas);
    }

    private void Arrange()
    {
        Restore();
        var window = Host.Current.Canvases.WindowSize;
        if (!Host.Current.Canvases.IsWide || Host.Current.Scenes.Find<TouchCamera>() is not { } touch) return;
        var (left, bottom) = (TopRight(commands).X, TopRight(log).Y);
        var original = View.Of(touch);
        touch.zoom.zoomMax = touch.camera.FieldOfView *= Math.Max(window.X / (window.X - left), window.Y / bottom);
        var free = new Vector2((left + window.X) / 2, bottom / 2);
        touch.Transform.Position += touch.GroundUnder(window / 2) - touch.GroundUnder(free);
        touch.MinPosition = touch.MaxPosition = touch.Transform.Position;
        change = (touch, original, View.Of(touch));
    }

    private static Vector2 TopRight(Control part) =>
        part.Transform.ToScreen(part.Transform.Rect.Min + part.Transform.Rect.Size);

    // Keeps the view if the level has framed another map since, which changes the limits. The wheel and the intro do not.
    private void Restore()
    {
        if (change is var (camera, original, moved) && camera.IsAlive()
            && (camera.MinPosition, camera.MaxPosition, camera.zoom.zoomMax) == (moved.Min, moved.Max, moved.MaxFieldOfView))
            original.ApplyTo(camera);
        change = null;
    }

    private readonly record struct View(Vector3 Position, Vector3 Min, Vector3 Max, float FieldOfView, float MaxFieldOfView)
    {
        public static View Of(TouchCamera touch) =>
            new(touch.Transform.Position, touch.MinPosition, touch.MaxPosition, touch.camera.FieldOfView, touch.zoom.zoomMax);

        public void ApplyTo(TouchCamera touch)
        {
            touch.Transform.Position = Position;
            touch.MinPosition = Min;
            touch.MaxPosition = Max;
            (touch.camera.FieldOfView, touch.zoom.zoomMax) = (FieldOfView, MaxFieldOfView);
        }
    }
}
