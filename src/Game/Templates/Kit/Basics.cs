using Skirmish.Publisher;

namespace Skirmish.Templates.Kit;

/// What every screen is made of. A part without a place fills what it is in, a text leaves a margin.
public static class Basics
{
    /// The words of a key in the player's language.
    public static string Say(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);

    public static Label Text(TextLook look, Place? place = null, string text = "")
    {
        var label = new Label { FontSize = look.Size, LeastFontSize = Math.Min(look.Size, 30), Color = look.Color, Outline = look.Outline, Text = text };
        return label.In(place ?? Places.Whole(8, 0, 8, 0), 960, look.Size * 1.3f);
    }

    public static Label ToTheLeft(this Label label)
    {
        label.Align = TextAlign.Left;
        return label;
    }

    public static T Colored<T>(this T graphic, Color color) where T : Graphic
    {
        graphic.Color = color;
        return graphic;
    }

    /// Without its colours, as what the player cannot have yet.
    public static T Greyed<T>(this T graphic, bool isGrey = true) where T : Graphic
    {
        if (isGrey) graphic.OwnMaterial[Tint.Luminance] = 1;
        return graphic;
    }

    /// A surface with its parts.
    public static Image Panel(Sprite surface, Place? place, params ReadOnlySpan<Component> parts) =>
        new Image { Sprite = surface }.In(place, 960, 400).Has(parts);

    /// A panel that comes up over a page.
    public static Image Popup(Place place, params ReadOnlySpan<Component> parts) => Panel(Looks.Night, place, parts).With(Motions.Pop().WhenShown());

    /// Darkens all that lies below, out to the window's edges, and keeps fingers from it.
    public static Image Dim() =>
        new Image { Color = Color.Hex("#080C1C8C"), ReceivesPointer = true }.In(Places.Whole().AtWindow(), 0, 0);

    public static Image Icon(string name, Place? place = null, Color? color = null) =>
        new Image { Sprite = new Icon(name), Color = color ?? Color.White }.In(place, 96, 96);

    /// The picture of a model, drawn once.
    public static Image Portrait(string name, Model model, Place? place = null) =>
        Pictures.Art(new Subject(name, () => model, 35, 28), place ?? Places.Middle().Sized(128, 128));

    /// A button: its surface, and what stands on it.
    public static Button Press(Plate surface, Place? place, params ReadOnlySpan<Component> parts) =>
        new Button().With(new Image { Sprite = surface }).In(place, 420, 120).Has(parts);

    /// A bar that fills from the left.
    public static Image Fill(Color color, float part = 1) =>
        new Image { Sprite = new Plate(color), Filling = Filling.Bar, FillAmount = part };

    /// The groove in which a bar fills, with what is written on it.
    public static Image Groove(Place place, Image fill, params ReadOnlySpan<Component> parts) =>
        Panel(Looks.Hollow, place, fill.In(Places.Whole(4), 0, 0)).Has(parts);

    public static T In<T>(this T part, Place? place, float usualWidth, float usualHeight) where T : Control
    {
        if (place == null) part.Transform.DefaultSize = new Vector2(usualWidth, usualHeight);
        place?.Give(part.Transform, usualWidth, usualHeight);
        return part;
    }
}
