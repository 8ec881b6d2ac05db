using SkiaSharp;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Signs;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// Sorts, lays out, hit-tests and draws all active canvases. They share one world space, in which a world unit is 100 units of
/// the narrow page and a point maps to the same pixel on every canvas.
/// </summary>
public sealed class CanvasList
{
    /// <summary>The page of a narrow window. It also defines the cameras' framing, in any window.</summary>
    public static readonly Vector2 PageSize = new(1080, 1920);

    /// <summary>The page of a wide window.</summary>
    public static readonly Vector2 WidePageSize = new(2040, 1240);

    internal const float PageUnitsPerWorldUnit = 100;
    private const float WideAspect = 1.2f;

    /// <summary>In frames.</summary>
    private const int RedrawInterval = 30;

    private readonly List<DrawOrder> drawOrders = [];
    private readonly List<WideArrangement> arrangements = [];
    private readonly List<WindowCover> covers = [];
    private readonly TreePainter painter = new();
    private readonly Action<SKCanvas> paint, paintPage;
    private Vector2 lastWindowSize;

    internal CanvasList()
    {
        paint = Paint;
        paintPage = canvas => Host.Current.Display.GetResource<CanvasPainter>().Page.Paint(canvas, painter);
    }

    /// <summary>In pixels.</summary>
    public Vector2 WindowSize => new(Host.Current.Display.Width, Host.Current.Display.Height);

    /// <summary>The part of the window that no notch or system bar covers, in pixels. On a desktop, the whole window.</summary>
    public Rect SafeArea => new(Vector2.Zero, WindowSize);

    /// <summary>Whether screens use <see cref="WidePageSize"/> and arrange their parts side by side.</summary>
    public bool IsWide => WindowSize.X > WindowSize.Y * WideAspect;

    /// <summary>Pixels per unit of the narrow page, for the world and its signs.</summary>
    public float PixelsPerUnit => PixelsPerUnitFor(PageSize);

    /// <summary>The active canvases.</summary>
    public IEnumerable<CanvasRoot> Roots => drawOrders.OfType<CanvasRoot>();

    internal LayoutQueue LayoutQueue { get; } = new();
    internal SignList Signs { get; } = new();

    /// <summary>Transforms canvas world x and y to window pixels.</summary>
    internal Matrix3x2 ToPixels
    {
        get
        {
            var scale = PixelsPerUnit * PageUnitsPerWorldUnit;
            return new Matrix3x2(scale, 0, 0, -scale, WindowSize.X / 2, WindowSize.Y / 2);
        }
    }

    /// <summary>Converts a canvas world position to window pixels.</summary>
    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(new Vector2(world.X, world.Y), ToPixels);

    /// <summary>Returns the topmost object at a pixel that receives pointer input, or null.</summary>
    public SceneObject? HitTestAt(Vector2 pixels)
    {
        Sort();
        for (var i = drawOrders.Count - 1; i >= 0; i--)
            if (HitTest.Find(drawOrders[i], pixels) is { } hit) return hit;
        return null;
    }

    /// <summary>Draws the signs, then the canvases from back to front, at the display's size.</summary>
    public void Paint(SKCanvas canvas)
    {
        Sort();
        var first = FindCoveringCanvas();
        if (first < 0) Signs.Paint(canvas, painter);
        AddSteps(Math.Max(first, 0));
        painter.Paint(canvas);
    }

    internal void Add(DrawOrder drawOrder) => drawOrders.Add(drawOrder);
    internal void Remove(DrawOrder drawOrder) => drawOrders.Remove(drawOrder);
    internal void Add(WindowCover cover) => covers.Add(cover);
    internal void Remove(WindowCover cover) => covers.Remove(cover);
    internal void Add(WideArrangement arrangement) => arrangements.Add(arrangement);
    internal void Remove(WideArrangement arrangement) => arrangements.Remove(arrangement);

    internal void Layout()
    {
        if (WindowSize != lastWindowSize)
        {
            foreach (var drawOrder in drawOrders)
                if (drawOrder is CanvasRoot canvas) canvas.FitToWindow();
            foreach (var arrangement in arrangements.ToArray()) Host.Current.Log.RunGuarded(arrangement.Update);
        }
        lastWindowSize = WindowSize;
        LayoutQueue.Rebuild();
    }

    internal void Draw() => Host.Current.Display.GetResource<CanvasPainter>().Draw(paint);

    /// <summary>
    /// Draws the frame if a page fills the window, in which case the world is not needed. An unchanged page stays in the window.
    /// It is still drawn again from time to time, because a window manager may discard it.
    /// </summary>
    internal bool TryDrawPage()
    {
        Sort();
        var display = Host.Current.Display;
        var first = FindCoveringCanvas();
        var painters = display.GetResource<CanvasPainter>();
        if (first < 0)
        {
            painters.Page.Clear();
            return false;
        }
        AddSteps(first);
        if (!painters.Page.Update(painter.Steps) && !display.NeedsFrame && Frames.Count % RedrawInterval != 0) return true;
        display.BeginFrame();
        painters.Draw(paintPage);
        display.EndFrame();
        return true;
    }

    /// <summary>Pixels per unit for a canvas with the given reference size.</summary>
    internal float PixelsPerUnitFor(Vector2 referenceSize) =>
        Math.Min(WindowSize.X / referenceSize.X, WindowSize.Y / referenceSize.Y);

    /// <summary>World units per unit for a canvas with the given reference size.</summary>
    internal float WorldScaleFor(Vector2 referenceSize) =>
        PixelsPerUnitFor(referenceSize) / PixelsPerUnit / PageUnitsPerWorldUnit;

    private void AddSteps(int first)
    {
        painter.Clear();
        for (var i = first; i < drawOrders.Count; i++) painter.Add(drawOrders[i], ToPixels);
    }

    // The index of the frontmost canvas that fills the window, or -1. The canvases must be sorted.
    private int FindCoveringCanvas()
    {
        var index = -1;
        foreach (var cover in covers)
            if (cover.IsCovering && cover.Canvas is { } canvas) index = Math.Max(index, drawOrders.IndexOf(canvas));
        return index;
    }

    // Insertion sort: it is stable, and the list is nearly always sorted already.
    private void Sort()
    {
        for (var i = 1; i < drawOrders.Count; i++)
            for (var j = i; j > 0 && DrawOrder.Compare(drawOrders[j - 1], drawOrders[j]) > 0; j--)
                (drawOrders[j - 1], drawOrders[j]) = (drawOrders[j], drawOrders[j - 1]);
    }
}
