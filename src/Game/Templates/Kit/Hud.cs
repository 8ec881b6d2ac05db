using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Kit;

/// What surrounds the page: counters, shortcuts and tabs of the menu, bars and abilities of a battle.
public static class Hud
{
    /// The player's level beside the picture.
    public static Button LevelPlate(Place place, Image face, Label level) => Press(Bar, place.Sized(190, 100),
        Panel(new Plate(Coin) { Radius = 18 }, Left(50).Sized(76, 76), face.In(Whole(6), 0, 0)),
        level.In(Whole(100, 0, 16, 0), 0, 0));

    /// An amount of a currency, and the way to more of it.
    public static Image Counter(Place place, Image currency, Label amount, Button more) => Panel(Bar with { Radius = 36 }, place.Sized(250, 72),
        currency.In(Left(44).Sized(64, 64), 0, 0),
        amount.ToTheLeft().In(Whole(80, 0, 64, 0), 0, 0),
        more);

    public static Button More() => Press(new Plate(Color.Hex("#5DCB58")) { Radius = 14 }, Right(32).Sized(44, 52),
        Icon("PlusThick", Whole(4)));

    /// A square button at the page's side with a few words below.
    public static Button Shortcut(Plate surface, Place place, Image icon, Label words, params ReadOnlySpan<Component> parts) =>
        Press(surface, place.Sized(140, 140),
            icon.In(Top(62).Sized(92, 92), 0, 0),
            Panel(new Plate(Color.Hex("#141B30EA")) { Radius = 18 }, Bottom(8).Sized(128, 40), words.In(Whole(8, 0, 8, 0), 0, 0)))
        .Has(parts);

    /// A number that asks for attention, in the corner of what it is about.
    public static Image Badge(Label count) => Panel(new Plate(Alarm) { BorderWidth = 4, Radius = 22 }, TopRight(8, 10).Sized(44, 44), count);

    public static Button Ability(Plate surface, Place place, Image icon, params ReadOnlySpan<Component> price) =>
        Press(surface, place.Sized(220, 220), icon.In(Top(92).Sized(124, 124), 0, 0)).Has(price);

    /// An amount with its coin, as wide as both are.
    public static Control Price(Label amount) => new Row { Spacing = 4 }.In(Bottom(42).Sized(200, 50), 0, 0).Has(
        Icon("CircleMultiple", Middle().Sized(40, 40), Cream),
        amount);

    /// The bar at the bottom of the menu.
    public static Image Tabs(params ReadOnlySpan<Component> tabs) => Panel(Bar with { Radius = 40 }, AlongBottom(220), tabs);

    /// A tab of the menu. The chosen one stands out.
    public static Button Tab(float x, Image icon, Label name, bool isChosen)
    {
        var tab = new Button().In(Top(110, x).Sized(338, 228), 0, 0);
        if (!isChosen) name.Outline = null;
        if (isChosen) tab.Has(Panel(Blue with { Radius = 44 }, Top(86).Sized(338, 228)));
        return tab.Has(
            icon.Colored(isChosen ? Color.White : Faded).In(isChosen ? Top(50).Sized(118, 118) : Top(74).Sized(98, 98), 0, 0),
            name.Colored(isChosen ? Color.White : Faded).In(Top(159).Sized(300, 60), 0, 0));
    }

    /// What goes on in the battle: a title, and below it who owns how much.
    public static Image BattleBar(Label title, params ReadOnlySpan<Component> shares) => Panel(Bar, Top(100).Sized(1000, 120).AtWindow(),
        title.In(Top(38).Sized(700, 60), 0, 0),
        Panel(new Plate(Ink) { Radius = 14 }, Top(86).Sized(900, 28),
            new Mask { Radius = 10 }.In(Whole(4), 0, 0).Has(new Row { Stretches = true, Spacing = -1 }.Has(shares))));

    /// A part of that bar, as wide as its weight among the others.
    public static Image Share(Color owner, float weight) =>
        new Image { Color = owner }.With(new Sizing { FlexibleWidth = weight });
}
