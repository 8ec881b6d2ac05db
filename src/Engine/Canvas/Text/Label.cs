using SkiaSharp;
using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Canvas.Text;

/// A text in its rectangle. It shrinks before it overflows, and shows by an ellipsis what does not fit even then.
public sealed class Label : Graphic, IMeasured
{
    /// Nothing on a page is smaller, unless it is asked for.
    private const float SmallestReadable = 26;

    private readonly ShapedText shaped = new();
    private readonly TextLines lines;
    private readonly (float Width, float Length)[] wishes = [(float.NaN, 0), (float.NaN, 0)];
    private TextInk? ink;
    private Vector2 inkSize;
    private int fontsVersion = -1;

    public Label() => lines = new TextLines(shaped);

    /// May hold tags: `b i u sup`, `color=red`, `color=#RRGGBB`, `size=40`, `size=75%` and `material=name`.
    public string Text
    {
        get;
        set => Reshape(ref field, value);
    } = "";

    /// Off, tags are shown as they stand: for what players write.
    public bool HasTags
    {
        get;
        set => Reshape(ref field, value);
    } = true;

    public Font Font
    {
        get => field ??= Host.Current.Fonts.Black;
        set => Reshape(ref field, value);
    }

    /// The size of the letters where they have room.
    public float FontSize
    {
        get;
        set => Reshape(ref field, value);
    } = 36;

    /// How small the letters may become to fit.
    public float LeastFontSize
    {
        get;
        set => Refit(ref field, value);
    } = SmallestReadable;

    /// Off, a line ends only where the text says so.
    public bool IsWrapped
    {
        get;
        set => Refit(ref field, value);
    } = true;

    /// The distance of lines, as a part of the usual one.
    public float LineSpacing
    {
        get;
        set => Refit(ref field, value);
    } = 1;

    public TextAlign Align
    {
        get;
        set => Refit(ref field, value);
    } = TextAlign.Center;

    public TextStand Stand { get; set; } = TextStand.Middle;

    public TextOutline? Outline { get; set; }

    /// The size of the letters as they are drawn in the rectangle of the moment.
    public float DrawnFontSize
    {
        get
        {
            Prepare();
            return FontSize * lines.Scale;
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

    /// The room that the text takes in its full size, in lines not wider than this.
    public Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        Shape();
        ink = null;
        lines.Fit(new Vector2(width, float.PositiveInfinity), 1);
        return new Vector2(lines.Width, lines.Height);
    }

    public Wish WishFor(Axis axis)
    {
        // Measuring costs the picture that is drawn, so that a neighbour's new text is no reason for it.
        var width = axis == Axis.Horizontal ? float.PositiveInfinity : Size.X;
        ref var wish = ref wishes[(int)axis];
        if (wish.Width != width) wish = (width, PreferredSize(width)[(int)axis]);
        return new Wish(0, wish.Length);
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        Prepare();
        var isLayered = Outline != null && Color.A < 1;
        if (isLayered) canvas.SaveLayer(SKRect.Inflate(SKRect.Create(Size.X, Size.Y), FontSize, FontSize), Brush.Shared.Layer(Color.A));

        // An outline hangs low; the letters rise so that both together are in the middle.
        var lift = Stand == TextStand.Middle && Outline != null ? Outline.Drop * FontSize : 0;
        canvas.Translate(0, (Size.Y - (lines.Height + 2 * lift) * lines.Scale) * ((int)Stand / 2f));
        canvas.Scale(lines.Scale);
        var fading = Color.White.WithAlpha(isLayered ? 1 : Color.A);
        ink!.Draw(canvas, Color.WithAlpha(1), Outline, new Tint(fading, Material?[Tint.Luminance] ?? 0));
        if (isLayered) canvas.Restore();
    }

    private void Prepare()
    {
        if (ink != null && inkSize == Size && fontsVersion == Host.Current.Fonts.Version) return;
        Shape();
        inkSize = Size;
        // A rectangle without a width is a place to write at, not a room to fit in.
        var room = new Vector2(inkSize.X > 0 ? inkSize.X : float.PositiveInfinity, inkSize.Y > 0 ? inkSize.Y : float.PositiveInfinity);
        lines.Fit(room, Math.Min(LeastFontSize / FontSize, 1));
        lines.Cut(room);
        ink = new TextInk(shaped, lines, inkSize.X / lines.Scale, Align);
    }

    private void Shape()
    {
        lines.Spacing = LineSpacing;
        lines.IsUnbroken = !IsWrapped;
        var fonts = Host.Current.Fonts;
        if (fontsVersion == fonts.Version) return;
        shaped.Read(Text, new TextStyle(Font, FontSize), HasTags, fonts);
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
        ink = null;
        wishes[0] = wishes[1] = (float.NaN, 0);
        if (HasObject) Transform.MarkLayout();
    }
}
