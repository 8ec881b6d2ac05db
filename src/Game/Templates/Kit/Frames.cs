using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Buttons;
using static Skirmish.Templates.Kit.Decor;
using static Skirmish.Templates.Kit.Pictures;

namespace Skirmish.Templates.Kit;

/// What holds a screen together. Backgrounds and bars reach the window's edges; all else stays on the page.
public static class Frames
{
    public static readonly Plate
        BlueRoom = new(Color.Hex("#2C4A9A"), Color.Hex("#1A2758")),
        Beam = (Night with { Top = Color.Hex("#30478A"), Radius = 0, Edge = 0.25f }).Solid(6),
        VioletRoom = new(Color.Hex("#4A2A9E"), Color.Hex("#1C1A52"));

    /// A whole page. In a wide window it is a lit column before a darker wall.
    public static Control Page(Plate room, params ReadOnlySpan<Component> parts) => Group(Whole(),
        Panel(new Plate(room.Top.Times(0.55f), room.Bottom.Times(0.55f)) { Radius = 0 }, Whole(-4).AtWindow()),
        Glow(Middle().Sized(3000, 2800), room.Top, 0.35f),
        Honeycomb(Whole().AtWindow(), 0.08f, 832, room.Top.Times(1.7f)),
        Adorn(room with { Radius = 0, Shadow = 0.7f, BorderWidth = 4, BorderColor = Color.White.WithAlpha(0.2f) },
            new Place(new Vector2(0.5f, 0), new Vector2(0.5f, 1), Vector2.Zero, new Vector2(1128, 40)).AtWindow()),
        Honeycomb(Whole(-24, 0, -24, 0), 0.13f, color: room.Top.Times(1.7f))).Has(parts);

    /// Darkens what lies below to a deep blue, which keeps the colours above it clean.
    public static Image Veil(float strength = 0.8f) => Dim().Colored(Color.Hex("#0A0C34").WithAlpha(strength));

    /// A panel over a veil with its title on a ribbon. Its parts begin 100 below its upper edge.
    public static Control Dialog(Plate cloth, string title, Place place, params ReadOnlySpan<Component> parts) => Group(Whole(),
        Veil(),
        Framed(place, parts).Has(TitleRibbon(cloth, Top(8).Sized(800, 160), title), Close(TopRight(30, 20))).With(Motions.Pop().WhenShown()));

    public static Image Framed(Place place, params ReadOnlySpan<Component> parts) =>
        Panel(new Plate(Color.Hex("#8FB4F5"), Color.Hex("#4664B4")).Solid(10) with { Radius = 56, Shadow = 0.6f, Edge = 0.5f }, place,
            Panel(Night with { Radius = 46, Edge = 0, Shadow = 0, BorderWidth = 3, BorderColor = Contour }, Whole(13, 13, 13, 23),
                new Mask { Radius = 46 }.In(Whole(), 0, 0).Has(Honeycomb(Whole(), 0.11f, color: Cool)))).Has(parts);

    /// At the foot of a dialog, the main one to the right.
    public static Control ButtonRow(params ReadOnlySpan<Component> buttons) =>
        new Row { Spacing = 32, KeepsSizes = true }.In(Bottom(136).Sized(900, 168), 0, 0).Has(buttons);

    /// A row of a list: plain, bright when there is something to take, sunk when that is done.
    public static Image ListRow(Claim state, Place place, params ReadOnlySpan<Component> parts) =>
        Panel(state switch { Claim.Ready => Ready, Claim.Ahead => Slab, _ => Well with { Radius = 28 } }, place, parts);

    /// One of the tabs that share a groove.
    public static Button PageTab(Place place, string name, bool isChosen) => isChosen
        ? Blank(Blue, ButtonSize.Compact, place, Text(Strong.On(Blue), text: name))
        : new Button().In(place, 0, 0).Has(Text(Strong, text: name).Colored(Faded));

    public static Image TopBar() => Panel(Beam, AlongTop(152, -20));

    public static Image BottomBar(float height) => Panel(Beam, AlongBottom(height));

    /// The player's level and money.
    public static Control Counters(string level, float experience, string coins, string diamonds) => Group(Top(64).Sized(1080, 100),
        Prizes.Progress(Blue, Left(160).Sized(140, 40), experience),
        Art("Experience", Left(78, 3).Sized(108, 108)).Has(Text(Strong, Middle(0, -8), level)),
        Wallet("Coin", Left(436).Sized(310, 68), coins),
        Wallet("Diamond", Left(774).Sized(270, 68), diamonds),
        Square(Grey, Right(82), "Cog", 84));

    public static Button MenuTab(float x, Subject picture, string name, bool isChosen) => isChosen
        ? Press(Blue.Solid(0) with { Radius = 44, Edge = 0.55f }, Bottom(96, x).Sized(330, 260),
            Glow(Top(80).Sized(300, 200), Color.White, 0.3f),
            Art(picture, Top(82).Sized(180, 134)),
            Text(Strong.On(Blue), Top(180).Sized(300, 60), name))
        : new Button().In(Bottom(100, x).Sized(330, 200), 0, 0).Has(
            Art(picture, Top(74).Sized(150, 112)),
            Text(Usual, Top(158).Sized(300, 50), name).Colored(Faded));

    private static Image Wallet(Subject currency, Place place, string amount) => Panel(Well with { Radius = 22 }, place,
        Art(currency, Left(14).Sized(92, 92)),
        Text(Usual with { Size = 40 }, Whole(62, 0, 68, 0), amount),
        Square(Green, Right(30), "PlusThick", 62));
}
