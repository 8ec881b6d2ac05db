using SkiaSharp;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>Draws rich text. Text that does not fit is wrapped, then shrunk, then truncated with an ellipsis.</summary>
public sealed class Label : Graphic, ILayoutElement
{
    private const float DefaultMinFontSize = 26;

    private readonly ShapedText shaped = new();
    private readonly TextLines lines;
    private readonly (float Width, float Length)[] measureCache = [(float.NaN, 0), (float.NaN, 0)];
    private TextBlobs? blobs;
    private Vector2 blobsArea;
    private int fontsVersion = -1;

    public Label() => lines = new TextLines(shaped);

    /// <summary>
    /// Supports the tags <c>b</c>, <c>i</c>, <c>u</c>, <c>sup</c>, <c>color=red</c>, <c>color=#RRGGBB</c>, <c>size=40</c>,
    /// <c>size=75%</c> and <c>material=name</c>.
    /// </summary>
    public string Text
    {
        get;
        set => Reshape(ref field, value);
    } = "";

    /// <summary><see cref="Text"/> without its tags.</summary>
    public string PlainText
    {
        get
        {
            Shape();
            return shaped.PlainText;
        }
    }

    /// <summary>If false, tags are displayed literally. Turn it off for text that players enter.</summary>
    public bool IsRichText
    {
        get;
        set => Reshape(ref field, value);
    } = true;

    /// <summary>Draws <see cref="Text"/> in upper case. Not for text with tags.</summary>
    public bool IsUpperCase
    {
        get;
        set => Reshape(ref field, value);
    }

    public Font Font
    {
        get => field ??= Host.Current.Fonts.Black;
        set => Reshape(ref field, value);
    }

    /// <summary>The font size before any shrinking, in page units.</summary>
    public float FontSize
    {
        get;
        set => Reshape(ref field, value);
    } = 36;

    /// <summary>The smallest size to which the text shrinks to fit.</summary>
    public float MinFontSize
    {
        get;
        set => Refit(ref field, value);
    } = DefaultMinFontSize;

    /// <summary>If false, lines break only at line feeds.</summary>
    public bool IsWrapped
    {
        get;
        set => Refit(ref field, value);
    } = true;

    public TextAlign Align
    {
        get;
        set => Refit(ref field, value);
    } = TextAlign.Center;

    public VerticalTextAlign VerticalAlign { get; set; } = VerticalTextAlign.Middle;

    public TextOutline? Outline { get; set; }

    /// <summary>The colour behind selected text, or null.</summary>
    public Color? Highlight { get; set; }

    /// <summary>The font size after shrinking to the current rectangle.</summary>
    public float DrawnFontSize
    {
        get
        {
            Prepare();
            return FontSize * lines.Scale;
        }
    }

    /// <summary>Whether part of the text is replaced by an ellipsis because it does not fit.</summary>
    public bool IsTruncated
    {
        get
        {
            Prepare();
            return lines.Lines.Exists(static line => line.IsTruncated);
        }
    }

    public int LineCount
    {
        get
        {
            Prepare();
            return lines.Lines.Count;
        }
    }

    /// <summary>The size of the text at its full font size, wrapped at the given width.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        Shape();
        blobs = null;
        lines.Fit(new Vector2(width, float.PositiveInfinity), 1);
        return new Vector2(lines.Width, lines.Height);
    }

    public LayoutSize GetLayoutSize(Axis axis)
    {
        // Cached, because measuring discards the glyph blobs and a sibling's change must not rebuild them.
        var width = axis == Axis.Horizontal ? float.PositiveInfinity : Size.X;
        ref var cached = ref measureCache[(int)axis];
        if (cached.Width != width) cached = (width, PreferredSize(width)[(int)axis]);
        return new LayoutSize(0, cached.Length);
    }

    // Text can overflow a rectangle that is too low or has no width. The margin covers outlines, accents and italics.
    protected internal override SKRect PaintBounds
    {
        get
        {
            Prepare();
            var text = new Vector2(lines.Width, lines.Height) * lines.Scale;
            if (lines.Lines is [.., { IsTruncated: true }]) text.X = Math.Max(text.X, Size.X);
            var corner = (Size - text) * new Vector2((int)Align, (int)VerticalAlign) / 2;
            var margin = text.Y / Math.Max(lines.Lines.Count, 1) * (0.25f + (Outline?.Width / 2 + Outline?.OffsetY ?? 0));
            return SKRect.Inflate(SKRect.Create(corner.X, corner.Y, text.X, text.Y), margin, margin);
        }
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        Prepare();
        var needsLayer = Outline != null && Color.A < 1;
        if (needsLayer)
            canvas.SaveLayer(SKRect.Inflate(SKRect.Create(Size.X, Size.Y), FontSize, FontSize), PaintCache.Shared.Layer(Color.A));

        // The outline is offset downwards. Raise the text so that both together are centred.
        var lift = VerticalAlign == VerticalTextAlign.Middle && Outline != null ? Outline.OffsetY * FontSize : 0;
        canvas.Translate(0, (Size.Y - (lines.Height + 2 * lift) * lines.Scale) * ((int)VerticalAlign / 2f));
        canvas.Scale(lines.Scale);
        if (Highlight is { } highlight) PaintHighlight(canvas, highlight);
        var fade = Color.White.WithAlpha(needsLayer ? 1 : Color.A);
        blobs!.Draw(canvas, Color.WithAlpha(1), Outline, new Tint(fade, Material?[Tint.DesaturationKey] ?? 0));
        if (needsLayer) canvas.Restore();
    }

    private void PaintHighlight(SKCanvas canvas, Color highlight)
    {
        var area = Size.X / lines.Scale;
        var width = Math.Min(lines.Width, area);
        canvas.DrawRect((area - width) * ((int)Align / 2f), 0, width, lines.Height, PaintCache.Shared.Fill(highlight));
    }

    private void Prepare()
    {
        if (blobs != null && blobsArea == Size && fontsVersion == Host.Current.Fonts.Version) return;
        Shape();
        blobsArea = Size;
        // A width or height of zero means unlimited.
        var area = new Vector2(
            blobsArea.X > 0 ? blobsArea.X : float.PositiveInfinity,
            blobsArea.Y > 0 ? blobsArea.Y : float.PositiveInfinity);
        lines.Fit(area, Math.Min(MinFontSize / FontSize, 1));
        lines.Truncate(area);
        // Longer texts along an edge read better as a block.
        if (Align == TextAlign.Center || lines.Lines.Count == 2) lines.Balance();
        blobs = new TextBlobs(shaped, lines, blobsArea.X / lines.Scale, Align);
    }

    private void Shape()
    {
        lines.IsWrapDisabled = !IsWrapped;
        var fonts = Host.Current.Fonts;
        if (fontsVersion == fonts.Version) return;
        shaped.SetText(IsUpperCase ? Text.ToUpperInvariant() : Text, new TextStyle(Font, FontSize), IsRichText, fonts);
        fontsVersion = fonts.Version;
    }

    private void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        fontsVersion = -1;
        Refit(ref field, value);
    }

    private void Refit<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        blobs = null;
        measureCache[0] = measureCache[1] = (float.NaN, 0);
        if (IsAttached) Transform.MarkLayoutDirty();
    }
}
