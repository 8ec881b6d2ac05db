using Skirmish.Engine.Input;
using Skirmish.Publisher;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

/// <summary>
/// The controls and patterns that screens are built from; see docs/screens.md. Containers and decorations take a
/// <see cref="Place"/>. Every other pattern has a default size, which <see cref="At"/> and <see cref="WithWidth"/> change.
/// </summary>
public static partial class UiKit
{
    public static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);

    /// <summary>A label for a pattern, which sets its style.</summary>
    public static Label Text(string text = "") => Text(Medium, text);

    public static Label Text(TextPreset preset, string text) => Text(preset, null, text);

    public static Label Text(TextPreset preset, Place? place = null, string text = "") =>
        new Label { Text = text }.Styled(preset).At(Box(960, preset.Size * 1.3f)).At(place ?? Center());

    public static Image Panel(Sprite surface, Place place, params ReadOnlySpan<Component> parts) =>
        new Image { Sprite = surface }.At(place).Has(parts);

    public static Control Group(Place place, params ReadOnlySpan<Component> parts) => new Control().At(place).Has(parts);

    /// <summary>An image that draws nothing until code sets its sprite.</summary>
    public static Image EmptyImage(Place? place = null) => CreateImage(new Plate(Color.Clear), place);

    /// <summary>A flat glyph by its Material icon name, for small controls and stats.</summary>
    public static Image Icon(string name, Place? place = null, Color? color = null) =>
        CreateImage(new Icon(name), place).Colored(color ?? Color.White);

    /// <summary>An outlined picture of a model, rendered at the size that the image ends up with.</summary>
    public static Image Art(Artwork artwork, Place? place = null) =>
        CreateImage(null, place).With(new SizedSprite((size, scale) => artwork.Render(size, scale)));

    public static T At<T>(this T control, Place place) where T : Control
    {
        place.ApplyTo(control.Transform);
        return control;
    }

    public static T WithWidth<T>(this T control, float width) where T : Control
    {
        control.Transform.Size = control.Size with { X = width };
        return control;
    }

    /// <summary>Rotates counter-clockwise.</summary>
    public static T Tilted<T>(this T control, float degrees) where T : Control => control.Rotated(0, 0, degrees);

    public static T Colored<T>(this T graphic, Color color) where T : Graphic
    {
        graphic.Color = color;
        return graphic;
    }

    public static Label AlignLeft(this Label label)
    {
        label.Align = TextAlign.Left;
        return label;
    }

    /// <summary>The key presses the control whenever the pointer could.</summary>
    public static T OnKey<T>(this T control, Key key) where T : InteractiveControl
    {
        control.ShortcutKey = key;
        return control;
    }

    /// <summary>Escape presses the control, and Enter if the main button costs money or starts an ad.</summary>
    public static T Cancels<T>(this T control) where T : InteractiveControl
    {
        control.IsCancel = true;
        return control;
    }

    /// <summary>
    /// For a button that costs money, starts an ad or forfeits a reward: Enter presses it only while it has the white frame.
    /// </summary>
    public static T RequiringFocus<T>(this T control) where T : InteractiveControl
    {
        control.RequiresFocus = true;
        return control;
    }

    public static T Disabled<T>(this T control) where T : InteractiveControl
    {
        control.IsInteractable = false;
        return control;
    }

    private static Image CreateImage(Sprite? sprite, Place? place) =>
        new Image { Sprite = sprite, ReceivesPointer = false }.At(Box(96, 96)).At(place ?? Center());

    public static T Greyed<T>(this T graphic) where T : Graphic
    {
        graphic.SetGreyscale(true);
        return graphic;
    }

    private static void SetGreyscale(this Graphic graphic, bool isGrey) =>
        graphic.OwnMaterial[Tint.DesaturationKey] = isGrey ? 1 : 0;

    internal static Label Styled(this Label label, TextPreset preset)
    {
        label.FontSize = preset.Size;
        label.MinFontSize = Math.Min(preset.Size, MinFontSize);
        label.Outline = preset.Outline;
        label.IsUpperCase = preset.IsUpperCase;
        return label.Colored(preset.Color);
    }
}
