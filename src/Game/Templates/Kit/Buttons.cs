using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Pictures;
using static Skirmish.Templates.Kit.Prizes;

namespace Skirmish.Templates.Kit;

/// One of the three sizes of buttons. A place with a size of its own changes the width alone.
public sealed record ButtonSize(float Width, float Height, TextLook Look)
{
    public static readonly ButtonSize Main = new(640, 168, Grand), Medium = new(400, 120, Large with { Size = 50 }), Compact = new(240, 84, Usual with { Size = 40 });

    public float Lip => MathF.Round(Height / 11);
}

/// Thick and glossy, unlike anything that cannot be pressed. Gold or the main size once on a screen.
public static class Buttons
{
    /// With words, and before them the picture of a currency or of an ad.
    public static Button Push(Plate color, ButtonSize size, Place place, string words, Subject? picture = null) =>
        Blank(color, size, place, Amount(picture, words, size.Look.On(color), Whole(16, 0, 16, 0)));

    /// With what it does, and below that what it costs or gives.
    public static Button PushWithPrice(Plate color, Place place, string words, Subject currency, string price) =>
        Blank(color, ButtonSize.Main, place,
            Text(Large.On(color), Top(44).Sized(440, 70), words),
            Amount(currency, price, Strong.On(color), Bottom(42).Sized(440, 60)));

    public static Button Disabled(ButtonSize size, Place place, string words)
    {
        var button = Blank(Locked, size, place, Text(size.Look with { Color = Color.Hex("#B4BCD2") }, text: words));
        button.Object.Get<Image>()!.Sprite = Face(Locked, size.Height, size.Lip / 2) with { Gloss = 0, Edge = 0.12f, Shadow = 0 };
        return button.With(new ControlGroup { IsInteractable = false });
    }

    public static Button Blank(Plate color, ButtonSize size, Place place, params ReadOnlySpan<Component> parts) =>
        Press(Face(color, size.Height, size.Lip), place.Sized(place.Size?.X ?? size.Width, size.Height),
            Decor.Group(Whole(0, size.Lip / 2, 0, size.Lip), parts));

    public static Button Square(Plate color, Place place, string icon, float side = 88) => Press(Face(color, side, 8), place.Sized(side, side),
        Icon(icon, Middle(0, 0).Sized(side * 0.68f, side * 0.68f), color.Bottom.Times(0.45f)),
        Icon(icon, Middle(0, 4).Sized(side * 0.68f, side * 0.68f)));

    public static Button Close(Place place) => Square(Scarlet, place, "CloseThick", 92);

    public static Button Help(Place place) => Square(Blue, place, "HelpCircle", 68);

    /// There is something to take here.
    public static Image Notice(Place place, string count = "!") =>
        Panel(new Plate(Color.Hex("#FF5A50"), Alarm) { BorderWidth = 4, Radius = 30 }, place.Sized(46, 46), Text(Count, Whole(-4), count));

    private static Plate Face(Plate color, float height, float lip) => color.Solid(lip) with { Radius = height * 0.27f, Gloss = 0.2f, Edge = 0.55f };
}
