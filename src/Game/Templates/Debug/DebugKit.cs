using Skirmish.Debug.Overlay;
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
        Good = DebugColors.Good, Warning = DebugColors.Warning, Error = DebugColors.Error;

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

    public static Button TextButton(string text, Color? color = null) =>
        Flat(color ?? Raised).Has(Caption(text, Stretch(14, 0, 14, 0), align: TextAlign.Center));

    public static Button IconButton(string icon) =>
        Flat(Raised).At(Box(LineHeight, LineHeight)).Has(UiKit.Icon(icon, Center().Sized(36, 36), Bright));

    public static TextField SearchField(string placeholder, string icon = "Magnify", bool isMasked = false)
    {
        var field = new TextField
        {
            Label = Caption("", Stretch(56, 0, 16, 0)),
            Placeholder = Caption(placeholder, Stretch(56, 0, 16, 0), Muted),
            IsMasked = isMasked,
        };
        return field.At(Box(300, LineHeight))
            .Has(Face(Back, Raised), field.Label, field.Placeholder, UiKit.Icon(icon, Left(32).Sized(34, 34), Muted));
    }

    /// <summary>Fills the parent with parts that are drawn at <see cref="CompactScale"/> in a wide window.</summary>
    public static Control Compact(params ReadOnlySpan<Component> parts) =>
        UiKit.Group(Stretch(), parts).Wide(UiKit.Shrunk(CompactScale), CompactScale);

    /// <summary>A name with its value in an <see cref="Overlay"/>.</summary>
    public static Control Value(string name, string value, Color? color = null) =>
        UiKit.Group(Box(300, 40), Caption(name, Stretch(), Muted), Caption(value, Stretch(), color, TextAlign.Right));

    public static Button Flat(Color color) => new Button { HasPressAnimation = false }.At(Stretch()).Has(Face(color));

    /// <summary>A background that lights up under the pointer.</summary>
    public static Image Face(Color color, Color? border = null)
    {
        var plate = new Plate(Color.White) { Radius = 8, BorderWidth = border == null ? 0 : 2, BorderColor = border ?? color };
        var face = new Image { Sprite = plate }.At(Stretch());
        return face.With(new ControlStateWatcher(state =>
            face.Color = state is ControlState.Hovered or ControlState.Pressed ? Hover : color));
    }

    public static Control Switch(Color color, float knobX) => UiKit.Group(Right(46).Sized(60, 32),
        Fill(color, Stretch(), 16), Fill(Color.White, Center(knobX).Sized(26, 26), 13));
}
