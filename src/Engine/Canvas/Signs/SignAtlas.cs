using SkiaSharp;

namespace Skirmish.Engine.Canvas.Signs;

/// <summary>
/// A texture that caches painted graphics, packed in rows. When it runs full, it is cleared at the start of the next frame
/// and refilled with the graphics that are still in use.
/// </summary>
internal sealed class SignAtlas(GRContext? gpu) : IDisposable
{
    private const int Side = 2048, MaxCellSide = 512;

    /// <summary>Transparent pixels around a cell, so that bilinear filtering never reads a neighbor.</summary>
    private const int Padding = 2;

    private readonly Dictionary<(GraphicAppearance, float), Cell> cells = [];
    private SKSurface? surface;
    private SKImage? snapshot;
    private int rowX, rowY, rowHeight;
    private bool isFull;

    /// <summary>Only valid after a cell was returned, and until the next one is painted.</summary>
    public SKImage Image => snapshot ??= surface!.Snapshot();

    public void BeginFrame()
    {
        if (!isFull) return;
        foreach (var cell in cells.Values) cell.Atlas = null;
        cells.Clear();
        ReleaseSnapshot();
        // Pixels left between the new cells would show as lines at their edges.
        surface!.Canvas.Clear();
        rowX = 0;
        rowY = 0;
        rowHeight = 0;
        isFull = false;
    }

    /// <summary>Returns the cell for a graphic drawn at a scale, painting it if needed; null if it does not fit.</summary>
    public Cell? GetCell(Graphic graphic, in GraphicAppearance appearance, float pixelsPerUnit)
    {
        var density = DensityFor(pixelsPerUnit);
        // Comparing with the previous frame's cell is cheaper than hashing.
        if (graphic.AtlasCell is { } last && last.Atlas == this && last.Density == density && last.Appearance == appearance)
            return last;
        if (cells.TryGetValue((appearance, density), out var cell)) return graphic.AtlasCell = cell;
        if (Paint(graphic, appearance, density) is not { } painted) return null;
        return graphic.AtlasCell = cells[(appearance, density)] = painted;
    }

    public void Dispose()
    {
        snapshot?.Dispose();
        surface?.Dispose();
    }

    // Steps of half an octave let a zooming camera reuse cells. Small graphics are supersampled to keep their text sharp.
    private static float DensityFor(float pixelsPerUnit)
    {
        var needed = Math.Max(pixelsPerUnit, Math.Min(pixelsPerUnit, 1) * 1.4f);
        var density = 0.25f;
        while (density < needed * 0.99f) density *= MathF.Sqrt(2);
        return density;
    }

    private Cell? Paint(Graphic graphic, in GraphicAppearance appearance, float density)
    {
        var bounds = TreePainter.BoundsOf(graphic);
        var size = new Vector2(bounds.Width, bounds.Height) * density + new Vector2(2 * Padding + 1);
        if (!(size.X <= MaxCellSide && size.Y <= MaxCellSide) || Allocate((int)size.X, (int)size.Y) is not { } region)
            return null;

        ReleaseSnapshot();
        var info = new SKImageInfo(Side, Side);
        surface ??= gpu == null ? SKSurface.Create(info) : SKSurface.Create(gpu, budgeted: true, info);

        var cell = new Cell(appearance, density, region, new Vector2(bounds.Left, bounds.Top) - new Vector2(Padding / density));
        var canvas = surface.Canvas;
        var color = graphic.Color;
        var saveCount = canvas.Save();
        canvas.ClipRect(region);
        canvas.Clear();
        canvas.Translate(region.Left, region.Top);
        canvas.Scale(density);
        canvas.Translate(-cell.Origin.X, -cell.Origin.Y);
        graphic.Color = appearance.Color;
        TreePainter.PaintOrDisable(canvas, graphic);
        graphic.Color = color;
        canvas.RestoreToCount(saveCount);
        cell.Atlas = this;
        return cell;
    }

    // Call it before drawing on the surface: a live snapshot would make Skia copy the whole texture.
    private void ReleaseSnapshot()
    {
        snapshot?.Dispose();
        snapshot = null;
    }

    private SKRect? Allocate(int width, int height)
    {
        if (rowX + width > Side) (rowX, rowY, rowHeight) = (0, rowY + rowHeight, 0);
        isFull |= rowY + height > Side;
        if (isFull) return null;
        var region = SKRect.Create(rowX, rowY, width, height);
        (rowX, rowHeight) = (rowX + width, Math.Max(rowHeight, height));
        return region;
    }

    internal sealed class Cell(GraphicAppearance appearance, float density, SKRect region, Vector2 origin)
    {
        public readonly GraphicAppearance Appearance = appearance;

        /// <summary>Atlas pixels per page unit.</summary>
        public float Density => density;

        public SKRect Region => region;

        /// <summary>The region's top left corner in the coordinates that the graphic paints in.</summary>
        public Vector2 Origin => origin;

        /// <summary>Null after eviction.</summary>
        public SignAtlas? Atlas { get; set; }
    }
}
