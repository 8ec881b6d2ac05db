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

    private const float WideAspect = 1.2f;
    private const float PageUnitsPerWorldUnit = 100;

    private readonly List<DrawOrder> drawOrders = [];
    private readonly List<WideArrangement> arrangements = [];
    private readonly TreePainter painter = new();
    private readonly Action<SKCanvas> paint;
    private Vector2 lastWindowSize;

    internal CanvasList() => paint = Paint;

    /// <summary>In pixels.</summary>
    public Vector2 WindowSize => new(Host.Current.Display.Width, Host.Current.Display.Height);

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
    public SceneObject? HitTestAt(Vector2 pixels) => HitTestWithLayer(pixels).Target;

    /// <summary>A miss has the lowest possible layer, because the world is behind every canvas.</summary>
    internal (SceneObject? Target, int Layer) HitTestWithLayer(Vector2 pixels)
    {
        Sort();
        for (var i = drawOrders.Count - 1; i >= 0; i--)
            if (HitTest.Find(drawOrders[i], pixels) is { } hit) return (hit, drawOrders[i].EffectiveLayer);
        return (null, int.MinValue);
    }

    /// <summary>Draws the signs, then the canvases from back to front, at the display's size.</summary>
    public void Paint(SKCanvas canvas)
    {
        Signs.Paint(canvas, painter);
        Sort();
        foreach (var drawOrder in drawOrders) painter.Paint(canvas, drawOrder, ToPixels);
        canvas.ResetMatrix();
    }

    internal void Add(DrawOrder drawOrder) => drawOrders.Add(drawOrder);
    internal void Remove(DrawOrder drawOrder) => drawOrders.Remove(drawOrder);
    internal void Add(WideArrangement arrangement) => arrangements.Add(arrangement);
    internal void Remove(WideArrangement arrangement) => arrangements.Remove(arrangement);

    internal void Layout()
    {
        if (WindowSize != lastWindowSize)
        {
            foreach (var drawOrder in drawOrders)
                if (drawOrder is CanvasRoot canvas) canvas.FitToWindow();
            foreach (var arrangement in arrangements.ToArray()) arrangement.Update();
        }
        lastWindowSize = WindowSize;
        LayoutQueue.Rebuild();
    }

    internal void Draw() => Host.Current.Display.GetResource<CanvasPainter>().Draw(paint);

    /// <summary>Pixels per unit for a canvas with the given reference size.</summary>
    internal float PixelsPerUnitFor(Vector2 referenceSize) =>
        Math.Min(WindowSize.X / referenceSize.X, WindowSize.Y / referenceSize.Y);

    /// <summary>World units per unit for a canvas with the given reference size.</summary>
    internal float WorldScaleFor(Vector2 referenceSize) =>
        PixelsPerUnitFor(referenceSize) / PixelsPerUnit / PageUnitsPerWorldUnit;

    // Insertion sort: it is stable, and the list is nearly always sorted already.
    private void Sort()
    {
        for (var i = 1; i < drawOrders.Count; i++)
            for (var j = i; j > 0 && DrawOrder.Compare(drawOrders[j - 1], drawOrders[j]) > 0; j--)
                (drawOrders[j - 1], drawOrders[j]) = (drawOrders[j], drawOrders[j - 1]);
    }
}
