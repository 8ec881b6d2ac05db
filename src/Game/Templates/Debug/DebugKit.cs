using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>
/// Compact, quiet controls for developer tools: flat, without outlines, in the body font. They look nothing like the game, so
/// that nobody takes one for the other.
/// </summary>
public static class DebugKit
{
    public const float LineHeight = 56, Gap = 8;

    /// <summary>Developer tools are drawn smaller in a wide window, where the page's units are large.</summary>
    public const float CompactScale = 0.76f;

    public static readonly Color
        Back = Color.Hex("#11151E"), Surface = Color.Hex("#1A202D"), Raised = Color.Hex("#283145"), Hover = Color.Hex("#35415C"),
        Line = Color.Hex("#2C3548"), Bright = Color.Hex("#E3E8F4"), Muted = Color.Hex("#8F9AB3"), Accent = Color.Hex("#4C9DFF"),
        Good = Color.Hex("#63D68B"), Warning = Color.Hex("#F2BE4A"), Error = Color.Hex("#FF7468");

    /// <summary>Text colours that tell the tags of a log apart.</summary>
    public static readonly IReadOnlyList<Color> TagColors =
    [
        Color.Hex("#7FB8FF"), Color.Hex("#C7A2FF"), Color.Hex("#6FD9C4"), Color.Hex("#FFB37A"), Color.Hex("#F59AC8"),
        Color.Hex("#B9D36C"),
    ];

    /// <summary>A single line of text.</summary>
    public static Label Caption(
        string text, Place place, Color? color = null, TextAlign align = TextAlign.Left, bool isBold = false) => new Label
        {
            Text = text,
            Font = isBold ? Host.Current.Fonts.Black : Host.Current.Fonts.Medium,
            FontSize = Theme.MinFontSize,
            MinFontSize = Theme.MinFontSize,
            IsWrapped = false,
            Align = align,
            Color = color ?? Bright,
            ReceivesPointer = false,
        }.At(place);

    public static Image Fill(Color color, Place place, float radius = 8) =>
        new Image { Sprite = new Plate(color) { Radius = radius } }.At(place);

    /// <summary>An area that is docked to an edge of the window.</summary>
    public static Image Dock(params ReadOnlySpan<Component> parts) =>
        new Image { Sprite = new Plate(Back) { Radius = 0, BorderWidth = 2, BorderColor = Color.Black } }.Has(parts);

    /// <summary>A panel over the battle that lets the pointer through.</summary>
    public static Image Overlay(params ReadOnlySpan<Component> parts) =>
        new Image { Sprite = new Plate(Back.WithAlpha(0.93f)) { Radius = 12 }, ReceivesPointer = false }.Has(parts);

    public static Button Button(string text, Color? color = null)
    {
        var caption = Caption(text, Stretch(14, 0, 14, 0), color, TextAlign.Center);
        return Flat(Raised, WidthOf(caption) + 28).Has(caption);
    }

    public static Button IconButton(string icon) =>
        Flat(Raised, LineHeight).Has(UiKit.Icon(icon, Center().Sized(36, 36), Bright));

    public static Toggle Toggle(string text, bool isOn)
    {
        var caption = Caption(text, Stretch(16, 0, 92, 0));
        var toggle = new Toggle { OnIndicator = Switch(Accent, 13), OffIndicator = Switch(Line, -13), Value = isOn };
        return toggle.At(Box(WidthOf(caption) + 108, LineHeight))
            .Has(Face(Surface), caption, toggle.OnIndicator, toggle.OffIndicator);
    }

    /// <summary>A value that is typed next to its name.</summary>
    public static TextField Field(string name, string value = "")
    {
        var caption = Caption(name, Stretch(16, 0, 0, 0), Muted);
        var field = new TextField
        {
            Label = Caption("", Stretch(WidthOf(caption) + 32, 0, 16, 0), align: TextAlign.Right),
            Value = value,
        };
        return field.At(Box(WidthOf(caption) + 96, LineHeight)).Has(Face(Back, Raised), caption, field.Label);
    }

    /// <summary>Filters a list while one types.</summary>
    public static TextField SearchField(string placeholder)
    {
        var field = new TextField
        {
            Label = Caption("", Stretch(56, 0, 16, 0)),
            Placeholder = Caption(placeholder, Stretch(56, 0, 16, 0), Muted),
        };
        return field.At(Box(300, LineHeight))
            .Has(Face(Back, Raised), field.Label, field.Placeholder, UiKit.Icon("Magnify", Left(32).Sized(34, 34), Muted));
    }

    /// <summary>A name with the chosen value, which opens a list.</summary>
    public static Button Choice(string name, string value)
    {
        var caption = Caption(name, Stretch(16, 0, 0, 0), Muted);
        var chosen = Caption(value, Stretch(0, 0, 52, 0), align: TextAlign.Right);
        return Flat(Surface, WidthOf(caption) + WidthOf(chosen) + 84)
            .Has(caption, chosen, UiKit.Icon("ChevronDown", Right(28).Sized(32, 32), Muted));
    }

    /// <summary>A value between two arrows.</summary>
    public static Control Selector(string name, string value)
    {
        var caption = Caption(name, Stretch(16, 0, 0, 0), Muted);
        return UiKit.Group(Box(WidthOf(caption) + 340, LineHeight), Fill(Surface, Stretch()), caption,
            Caption(value, Right(154).Sized(190, LineHeight), align: TextAlign.Center),
            IconButton("ChevronLeft").At(Right(280)), IconButton("ChevronRight").At(Right(28)));
    }

    /// <summary>Fills the parent with parts that are drawn at <see cref="CompactScale"/> in a wide window.</summary>
    public static Control Compact(params ReadOnlySpan<Component> parts) =>
        UiKit.Group(Stretch(), parts).Wide(UiKit.Shrunk(CompactScale), CompactScale);

    /// <summary>A titled group. Its grid has as many columns as the widest element allows.</summary>
    public static Control Group(string title, float width, float wideWidth, params Control[] elements)
    {
        const float titleHeight = 48;
        var widest = elements.Max(element => element.Size.X);
        var grid = new Grid { Spacing = new Vector2(Gap), Alignment = new Vector2(0, 1) };
        var group = UiKit.Group(Box(width, 0),
            UiKit.Icon("ChevronDown", TopLeft(14, 24).Sized(30, 30), Muted),
            Caption(title, TopStrip(titleHeight, 24, 36), isBold: true),
            Fill(Line, TopStrip(2, titleHeight), 0),
            grid.At(Stretch(0, titleHeight + Gap, 0, 0)).Has(elements));
        Fit(isWide: false);
        return group.WhenWide(Fit);

        void Fit(bool isWide)
        {
            var available = isWide ? wideWidth : width;
            grid.Columns = Math.Clamp((int)((available + Gap) / (widest + Gap)), 1, 6);
            grid.CellSize = new Vector2((available - (grid.Columns - 1) * Gap) / grid.Columns, LineHeight);
            var lineCount = (elements.Length + grid.Columns - 1) / grid.Columns;
            group.Transform.Size = new Vector2(available, titleHeight + lineCount * (LineHeight + Gap) + 12);
        }
    }

    /// <summary>A line of the list of groups, with the number of its elements that match the search.</summary>
    public static Button NavigationItem(string name, int count, bool isSelected = false) =>
        Flat(isSelected ? Accent.MultiplyRgb(0.45f) : Back, 300, height: 46).Has(
            Caption(name, Stretch(16, 0, 44, 0)), Caption($"{count}", Stretch(0, 0, 16, 0), Muted, TextAlign.Right));

    /// <summary>A filter that is switched on and off.</summary>
    public static Button Chip(string text, Color color, bool isOn = true)
    {
        var caption = Caption(text, Stretch(44, 0, 16, 0), isOn ? Bright : Muted);
        return Flat(isOn ? Raised : Back, WidthOf(caption) + 64, height: 46)
            .Has(Fill(isOn ? color : Line, Left(26).Sized(16, 16)), caption);
    }

    /// <param name="level">The colour of the mark on the left and of a warning's or an error's text.</param>
    public static Control LogLine(string time, Color level, string tag, Color tagColor, string message)
    {
        const float height = 42;
        return UiKit.Group(Box(300, height),
            Fill(level == Error ? Raised : Back, Stretch(), 0), Fill(level, Left(3).Sized(6, height), 0),
            Caption(time, Left(122).Sized(204, height), Muted), Caption(tag, Left(342).Sized(224, height), tagColor),
            Caption(message, Stretch(466, 0, 12, 0), level == Muted ? Bright : level));
    }

    /// <summary>A name with its value in an <see cref="Overlay"/>.</summary>
    public static Control Value(string name, string value, Color? color = null) =>
        UiKit.Group(Box(300, 40), Caption(name, Stretch(), Muted), Caption(value, Stretch(), color, TextAlign.Right));

    private static Button Flat(Color color, float width, float height = LineHeight) =>
        new Button { HasPressAnimation = false }.At(Box(width, height)).Has(Face(color));

    // Lights up under the pointer.
    private static Image Face(Color color, Color? border = null)
    {
        var plate = new Plate(Color.White) { Radius = 8, BorderWidth = border == null ? 0 : 2, BorderColor = border ?? color };
        var face = new Image { Sprite = plate }.At(Stretch());
        return face.With(new ControlStateWatcher(state =>
            face.Color = state is ControlState.Hovered or ControlState.Pressed ? Hover : color));
    }

    private static Control Switch(Color color, float knobX) => UiKit.Group(Right(46).Sized(60, 32),
        Fill(color, Stretch(), 16), Fill(Color.White, Center(knobX).Sized(26, 26), 13));

    private static float WidthOf(Label caption) => MathF.Ceiling(caption.PreferredSize().X);
}
