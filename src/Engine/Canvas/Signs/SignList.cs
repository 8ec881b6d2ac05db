/*
 * Keeps the registered signs and, on each paint, projects them to the screen, drops those out of
 * range and sorts the rest by order, then depth. Each goes into a batch of atlas sprites, and one
 * that the batch refuses is painted directly. Without signs or a main camera, nothing is drawn.
 */
using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Signs;

/// <summary>Draws the signs in the main camera's view, back to front.</summary>
internal sealed class SignList
{
    private readonly List<Sign> signs = [];
    private readonly List<VisibleSign> visible = [];
    private SignBatch? softwareBatch;

    public void Add(Sign sign) => signs.Add(sign);
    public void Remove(Sign sign) => signs.Remove(sign);

    public void Paint(SKCanvas canvas, TreePainter painter)
    {
        if (signs.Count == 0 || Camera.Main is not { } camera) return;
        FindVisible(camera.View);
        var batch = canvas.Context == null
            ? softwareBatch ??= new SignBatch(null)
            : Host.Current.Display.GetResource<CanvasPainter>().Signs;
        batch.BeginFrame();
        foreach (var (sign, position, scale) in visible)
        {
            var signToPixels = new Matrix3x2(scale, 0, 0, -scale, position.X, position.Y);
            if (batch.TryAdd(sign, signToPixels)) continue;
            // The signs batched so far lie behind this one, so they must reach the canvas first.
            batch.Flush(canvas);
            PaintDirectly(canvas, painter, sign, signToPixels);
        }
        batch.Flush(canvas);
        canvas.ResetMatrix();
    }

    private static void PaintDirectly(SKCanvas canvas, TreePainter painter, Sign sign, Matrix3x2 signToPixels)
    {
        // The painter works with world matrices, which must not include the rotation of the sign's parents.
        var rect = sign.Transform;
        // A quaternion and its negative are the same rotation, hence the absolute value. The write
        // changes the sign's transform lastingly.
        if (Math.Abs(Quaternion.Dot(rect.Rotation, Quaternion.Identity)) < 0.99999f) rect.Rotation = Quaternion.Identity;
        // A sign scaled to zero has no inverse and is skipped.
        if (!Matrix3x2.Invert(rect.LocalToCanvasPlane, out var toSign)) return;
        painter.Clear();
        painter.Add(sign.Object, toSign * signToPixels);
        painter.Paint(canvas);
    }

    private void FindVisible(in CameraView view)
    {
        visible.Clear();
        var (window, pagePixelsPerUnit) = (Host.Current.Canvases.WindowSize, Host.Current.Canvases.PixelsPerUnit);
        // Positions may lie a quarter of the window beyond the left, right and lower edges, but
        // not above the upper one: at 1000 pixels width, X runs from -250 to 1250.
        var (min, max) = (new Vector2(-window.X / 4, 0), window * 1.25f);
        foreach (var sign in signs)
        {
            var worldPosition = sign.Transform.Position;
            if (view.Bend.IsBehindHorizon(worldPosition)) continue;
            var position = view.WorldToScreen(worldPosition, window);
            if (position.Z <= 0 || position.X < min.X || position.X > max.X || position.Y < min.Y || position.Y > max.Y) continue;
            var pixelsPerUnit =
                Vector3.Distance(view.WorldToScreen(worldPosition + view.Up, window), position) / CanvasList.PageUnitsPerWorldUnit;
            // With 0.5 projected pixels per unit, a MinScale of 0.75 and 1 page pixel per unit,
            // the sign is drawn at 0.75.
            var scale = Math.Max(pixelsPerUnit, sign.MinScale * pagePixelsPerUnit) * sign.Transform.LocalScale.X;
            visible.Add(new VisibleSign(sign, position, scale));
        }
        visible.Sort(static (a, b) => a.Sign.Order != b.Sign.Order
            ? a.Sign.Order.CompareTo(b.Sign.Order) : b.ScreenPosition.Z.CompareTo(a.ScreenPosition.Z));
    }

    private readonly record struct VisibleSign(Sign Sign, Vector3 ScreenPosition, float Scale);
}
