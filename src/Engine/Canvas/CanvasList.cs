using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas;

/// All canvases, laid out and drawn by their order. They share one space: the same point of the world lies under the
/// same pixel on each of them, and 100 units of the page are 1 of the world.
public sealed class CanvasList
{
    public static readonly Vector2 PageSize = new(1080, 1920);
    private const float PageUnitsPerWorldUnit = 100;

    private readonly List<DrawOrder> sheets = [];
    private readonly Action<SKCanvas> paint;
    private Vector2 fittedSize;

    internal CanvasList() => paint = Paint;

    internal Layouts Layouts { get; } = new();

    /// In pixels.
    public Vector2 WindowSize => new(Host.Current.Display.Width, Host.Current.Display.Height);

    public float PixelsPerWorldUnit => ScaleFor(PageSize) * PageUnitsPerWorldUnit;

    /// From the world's x and y, as canvases use them, to pixels of the window.
    internal Matrix3x2 ToPixels
    {
        get
        {
            var scale = PixelsPerWorldUnit;
            return new Matrix3x2(scale, 0, 0, -scale, WindowSize.X / 2, WindowSize.Y / 2);
        }
    }

    /// Where a point of a canvas lies in the window, in pixels.
    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(new Vector2(world.X, world.Y), ToPixels);

    /// The point on all canvases that lies under a pixel.
    public Vector3 ToWorld(Vector2 pixels)
    {
        var center = (pixels - WindowSize / 2) / PixelsPerWorldUnit;
        return new Vector3(center.X, -center.Y, 0);
    }

    /// Draws everything in its order, for a window of the display's size.
    public void Paint(SKCanvas canvas)
    {
        foreach (var sheet in sheets)
            if (sheet.Object.Transform is RectTransform) Paint(canvas, sheet.Object);
    }

    /// Pixels for a unit of a page of that size.
    internal float ScaleFor(Vector2 page) => Math.Min(WindowSize.X / page.X, WindowSize.Y / page.Y);

    internal void Add(DrawOrder sheet) => sheets.Add(sheet);
    internal void Remove(DrawOrder sheet) => sheets.Remove(sheet);

    internal void Layout()
    {
        if (WindowSize != fittedSize)
            foreach (var sheet in sheets)
                if (sheet is CanvasRoot canvas) canvas.Fit();
        fittedSize = WindowSize;
        Layouts.Rebuild();
    }

    internal void Draw() => Host.Current.Display.Part<CanvasPainter>().Draw(paint);

    private static void Paint(SKCanvas canvas, SceneObject sceneObject)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is Graphic { IsRunning: true } graphic) Paint(canvas, graphic);
        foreach (var child in sceneObject.ChildList)
            if (child.IsActiveItself) Paint(canvas, child);
    }

    private static void Paint(SKCanvas canvas, Graphic graphic)
    {
        var rect = graphic.Transform.Rect;
        var matrix = new Matrix3x2(1, 0, 0, -1, rect.Left, rect.Top) * graphic.Transform.ToPixels;
        canvas.SetMatrix(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
        graphic.Paint(canvas);
    }
}
