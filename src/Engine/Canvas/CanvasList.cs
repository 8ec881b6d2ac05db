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
    private readonly TreePainter painter = new();
    private readonly Action<SKCanvas> paint;
    private Vector2 fittedSize;

    internal CanvasList() => paint = Paint;

    /// In pixels.
    public Vector2 WindowSize => new(Host.Current.Display.Width, Host.Current.Display.Height);

    /// How many pixels a unit of the page has.
    public float PixelsPerUnit => PixelsFor(PageSize);

    internal Layouts Layouts { get; } = new();
    internal SignList Signs { get; } = new();

    /// From the world's x and y, as canvases use them, to pixels of the window.
    internal Matrix3x2 ToPixels
    {
        get
        {
            var scale = PixelsPerUnit * PageUnitsPerWorldUnit;
            return new Matrix3x2(scale, 0, 0, -scale, WindowSize.X / 2, WindowSize.Y / 2);
        }
    }

    /// Where a point of a canvas lies in the window, in pixels.
    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(new Vector2(world.X, world.Y), ToPixels);

    /// The point on all canvases that lies under a pixel.
    public Vector3 ToWorld(Vector2 pixels)
    {
        Matrix3x2.Invert(ToPixels, out var toWorld);
        return new Vector3(Vector2.Transform(pixels, toWorld), 0);
    }

    /// The uppermost object under a pixel with a control that receives pointers.
    public SceneObject? Hit(Vector2 pixels) => HitWithLayer(pixels).Target;

    /// <summary>A miss has the lowest possible layer, because the world is behind every canvas.</summary>
    internal (SceneObject? Target, int Layer) HitWithLayer(Vector2 pixels)
    {
        Sort();
        for (var i = sheets.Count - 1; i >= 0; i--)
            if (HitTest.Find(sheets[i], pixels) is { } hit) return (hit, sheets[i].LayerAround);
        return (null, int.MinValue);
    }

    /// Draws everything in its order, for a window of the display's size.
    public void Paint(SKCanvas canvas)
    {
        Signs.Paint(canvas, painter);
        Sort();
        foreach (var sheet in sheets) painter.Paint(canvas, sheet, ToPixels);
        canvas.ResetMatrix();
    }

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

    /// Pixels for a unit of a page of that size.
    internal float PixelsFor(Vector2 page) => Math.Min(WindowSize.X / page.X, WindowSize.Y / page.Y);

    /// Scale of a page's units in the world.
    internal float ScaleOf(Vector2 page) => PixelsFor(page) / PixelsPerUnit / PageUnitsPerWorldUnit;

    // By insertion: they are nearly always in order, and equal ones keep theirs.
    private void Sort()
    {
        for (var i = 1; i < sheets.Count; i++)
            for (var j = i; j > 0 && DrawOrder.Compare(sheets[j - 1], sheets[j]) > 0; j--)
                (sheets[j - 1], sheets[j]) = (sheets[j], sheets[j - 1]);
    }
}
