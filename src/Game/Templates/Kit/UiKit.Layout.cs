using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Pages, dialogs, bars and containers.
public static partial class UiKit
{
    public const float TopBarHeight = 132, BottomBarHeight = 196;

    /// <summary>The scale of both bars in a wide window. Their smallest text stays readable.</summary>
    public const float BarScale = MinWideFontSize / MinFontSize;

    /// <summary>The width available to the content of a dialog.</summary>
    public const float ContentWidth = 900;

    private const float Gap = 24;

    // Bars extend this far beyond the window, which hides their border there.
    private const float Overhang = 20;

    /// <summary>A full-screen background. If a narrow page leaves room beside it, the page is a lit column.</summary>
    public static Control Page(Plate color, params ReadOnlySpan<Component> parts)
    {
        var column = color with { Radius = 0, ShadowOpacity = 0.7f, BorderWidth = 4, BorderColor = Color.White.WithAlpha(0.2f) };
        return Backdrop(color, Decoration(column, Fraction(0.5f, 0, 0.5f, 1).Sized(1128, 40).AtWindow())
            .Wide(Stretch(-20).AtWindow())
            .Has(Honeycomb(Stretch(), PatternColor(color).WithAlpha(0.13f)))).Has(parts);
    }

    /// <summary>Like <see cref="Page"/>, but with full-window rays in place of the centred column.</summary>
    public static Control Stage(Plate color, params ReadOnlySpan<Component> parts) =>
        Backdrop(color, Rays(Center(0, 200).Sized(4400, 4400), color.Top, 0.9f, rayOpacity: 0.45f)).Has(parts);

    /// <summary>A <see cref="Stage"/> whose rays start behind its main picture.</summary>
    public static Control StageAround(Plate color, Place picture, Place widePicture, params ReadOnlySpan<Component> parts)
    {
        var light = Color.Lerp(color.Top, WarmLight, 0.35f);
        return Backdrop(color, Rays(picture.Sized(5200, 5200), light, 0.5f).Wide(widePicture)).Has(parts);
    }

    /// <summary>Darkens the whole window and blocks clicks on everything below.</summary>
    public static Image Dim() => new Image { Color = Color.Hex("#0A0C34C4") }.At(Stretch().AtWindow());

    /// <summary>Invisibly blocks clicks on everything below.</summary>
    public static Image InputBlocker() => Dim().Colored(Color.Clear);

    /// <summary>A popup over a dimmed window. The content is stacked from top to bottom and sets the height.</summary>
    public static Control Dialog(Plate ribbon, LabelSlot title, Button? close, params ReadOnlySpan<Component> content) =>
        Dialog(Ribbon(ribbon, title), close, content);

    public static Control Dialog(Image ribbon, Button? close, params ReadOnlySpan<Component> content)
    {
        var frame = Frame(Box(980, 0))
            .With(new DialogLayout { Spacing = Gap, Padding = new Padding(40, 104, 40, 56) },
                new ContentFitter { Width = true, Height = true })
            .Has(content)
            .Has(ribbon.At(Top(8)).IgnoreLayout());
        if (close != null) frame.Has(close.At(TopRight(30, 20)).IgnoreLayout());
        return Group(Stretch(), Dim(),
                Group(Center(0, -70).Sized(0, 0), frame.With(TimelinePresets.Pop().PlayOnEnable())).Wide(Center(0, -41)))
            .With(new FocusScope());
    }

    /// <summary>The bordered surface of a dialog, for parts that are positioned by hand.</summary>
    public static Image Frame(Place place, params ReadOnlySpan<Component> parts)
    {
        var border = new Plate(Color.Hex("#8FB4F5"), Color.Hex("#4664B4"))
        {
            Radius = 56,
            ShadowOpacity = 0.6f,
            EdgeHighlight = 0.5f
        };
        var inside = Night with
        {
            Radius = 46,
            EdgeHighlight = 0,
            ShadowOpacity = 0,
            BorderWidth = 3,
            BorderColor = OutlineColor
        };
        var pattern = new Mask { Radius = 46 }.At(Stretch()).Has(Honeycomb(Stretch(), CoolLight.WithAlpha(0.11f)));
        return Panel(border.Outlined(10), place, Panel(inside, Stretch(13, 13, 13, 23), pattern).IgnoreLayout()).Has(parts);
    }

    /// <summary>A coloured panel for pictures and light effects, which are clipped at its edge.</summary>
    public static Image Showcase(Plate color, Place place, params ReadOnlySpan<Component> clipped) =>
        Panel(CardSurface(color), place, CardMask().Has(Honeycomb(Stretch(), Color.White.WithAlpha(0.06f))).Has(clipped))
            .With(new ShowcaseMark());

    /// <summary>A showcase across the top of the window.</summary>
    public static Image Banner(Plate color, float height, params ReadOnlySpan<Component> clipped) =>
        Panel(color with { Radius = 0, EdgeHighlight = 0 }, AlongTop(height + 4, -4),
            new Mask().At(Stretch()).Has(Honeycomb(Stretch(), Color.White.WithAlpha(0.08f))).Has(clipped));

    /// <summary>A strip that reaches the window's edges. Its parts stay within the width of the page.</summary>
    public static Image Bar(Place strip, params ReadOnlySpan<Component> parts) =>
        Panel(BarSurface, strip, Group(Fraction(0.5f, 0, 0.5f, 1).Sized(CanvasList.PageSize.X, 0), parts));

    public static Image TopBar(params ReadOnlySpan<Component> parts) =>
        Bar(AlongTop(TopBarHeight + Overhang, -Overhang), Group(Stretch(0, Overhang, 0, 0), parts))
            .Wide(AlongTop(TopBarHeight * BarScale + Overhang, -Overhang));

    /// <summary>In a wide window, its parts stand in the top bar, and the bottom edge is free.</summary>
    public static Image BottomBar(params ReadOnlySpan<Component> parts) =>
        Bar(AlongBottom(BottomBarHeight + Overhang, -Overhang),
                Group(Stretch(0, 0, 0, Overhang), parts).Wide(Stretch(60, 0, 60, 0)))
            .Wide(Top(TopBarHeight * BarScale / 2).Sized(960, TopBarHeight * BarScale).AtWindow())
            .ClearInWide();

    /// <summary>For a <see cref="Bar"/> that stands on another surface in a wide window.</summary>
    public static Image ClearInWide(this Image bar) =>
        bar.WhenWide(isWide => bar.Sprite = isWide ? new Plate(Color.Clear) : BarSurface);

    /// <summary>Centres its parts side by side. In a dialog, put the main button last.</summary>
    public static Row Row(params ReadOnlySpan<Component> parts) => new Row { Spacing = Gap }.At(Box(1000, 200)).Has(parts);

    /// <summary>Stacks its parts and takes their total height.</summary>
    public static Column Column(params ReadOnlySpan<Component> parts) =>
        new Column { Spacing = Gap }.At(Box(1000, 0)).With(new ContentFitter { Height = true }).Has(parts);

    /// <summary>All cells get the size of the first one.</summary>
    public static Grid Grid(int columns, params ReadOnlySpan<Control> cells)
    {
        var grid = new Grid { Columns = columns, Spacing = new Vector2(Gap) }.At(Box(1000, 200));
        if (cells is [var first, ..]) grid.CellSize = first.Size;
        return grid.Has(cells);
    }

    /// <summary>A vertical list. Add rows at run time to <see cref="ScrollView.Content"/>.</summary>
    public static ScrollView ScrollList(Place place, params ReadOnlySpan<Component> rows) =>
        new ScrollView().At(place).Has(new ListLayout { Spacing = 20, Padding = new Padding(0, 16, 0, 16) }
            .At(Stretch()).With(new ContentFitter { Height = true }).Has(rows));

    /// <summary>Excludes a part from the layout of its row, column or dialog, so that it keeps its own place.</summary>
    public static T IgnoreLayout<T>(this T part) where T : Control => part.With(new LayoutOverride { IgnoresLayout = true });

    private static Control Backdrop(Plate color, Control light) => Group(Stretch(),
        Panel(new Plate(color.Top.MultiplyRgb(0.55f), color.Bottom.MultiplyRgb(0.55f)) { Radius = 0 }, Stretch(-4).AtWindow())
            .With(new WindowCover()),
        Glow(Box(3000, 2800), color.Top, 0.35f),
        Honeycomb(Stretch().AtWindow(), PatternColor(color).WithAlpha(0.08f), tileWidth: 832),
        light);

    private static Color PatternColor(Plate page) => page.Top.MultiplyRgb(1.7f);

    internal static Plate CardSurface(Plate color) => color.Outlined(8) with { Radius = 30, EdgeHighlight = 0.5f };

    private static Mask CardMask() => new Mask { Radius = 26 }.At(Stretch(4, 4, 4, 8));
}
