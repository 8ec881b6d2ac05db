using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Buttons;
using static Skirmish.Templates.Kit.ButtonSize;
using static Skirmish.Templates.Kit.Decor;
using static Skirmish.Templates.Kit.Frames;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Pictures;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Prizes;

namespace Skirmish.Gallery.Samples;

/// The shop: an offer, chests, and packs of both currencies.
internal static class ShopSample
{
    private static readonly Plate Lagoon = Goods with { Top = Color.Hex("#30B4DC"), Bottom = Color.Hex("#1A5CB0") };

    [Template("Samples/Shop")]
    private static void Shop(CanvasRoot page) => page.Has(Page(BlueRoom,
        Scenery(-920, "Coins3", "Coin"),
        Scenery(920, "Diamonds3", "Diamond"),
        Offer(Top(368).Sized(1000, 300)),
        Section(Blue, Top(564).Sized(1000, 64), "CHESTS"),
        Chest(Rarities[2], -256, "RareChest", "RARE CHEST", "12 tokens", Push(Green, Compact, BottomRight(130, 66).Sized(220, 0), "FREE", "Ad"))
            .Has(Notice(BottomRight(24, 106))),
        Chest(Rarities[3], 256, "EpicChest", "EPIC CHEST", "40 tokens", Push(Green, Compact, BottomRight(130, 66).Sized(220, 0), "240", "Diamond")),
        Section(Blue, Top(914).Sized(1000, 64), "DIAMONDS"),
        Pack(Goods, Top(1120, -341), "Diamonds1", 0, "100", "$0.99"),
        Pack(Goods, Top(1120), "Diamonds2", 1, "300", "$2.49"),
        Pack(Goods, Top(1120, 341), "Diamonds3", 2, "1 200", "$7.99"),
        Section(Blue, Top(1322).Sized(1000, 64), "COINS"),
        Pack(Lagoon, Top(1524, -341), "Coins1", 0, "1 000", "40", "Diamond"),
        Pack(Lagoon, Top(1524), "Coins2", 1, "5 000", "180", "Diamond"),
        Pack(Lagoon, Top(1524, 341), "Coins3", 2, "20 000", "600", "Diamond"),
        Adorn(new Pattern(Ornaments.Awning(Color.Hex("#F0503C"), Color.Hex("#FFF6E6")), 180), AlongTop(96, 124)),
        TopBar(),
        Header(),
        BottomBar(196),
        MenuTab(-350, "WoodChest", "SHOP", isChosen: true),
        MenuTab(0, "Swords", "BATTLE", isChosen: false),
        MenuTab(350, Unit(Units.Tank), "GARAGE", isChosen: false)));

    public static Control Header() => Counters("7", 0.6f, "12 480", "345");

    // Seen only in a wide window, and a little darker than the page.
    private static Control Scenery(float x, Subject hoard, Subject piece) => Group(Bottom(190, x).Sized(0, 0),
        new Mask().In(Middle(Math.Sign(x) * 348, 240).Sized(1400, 1300), 0, 0).Has(Shine(Middle(Math.Sign(x) * -348).Sized(1300, 1300), Cool, 0.6f)),
        Art(hoard, Middle(0, 190).Sized(600, 420)).Colored(Color.Hex("#DCD0E0")),
        Art(piece, Middle(-150, 580).Sized(130, 130)).Colored(Color.Hex("#DCD0E0")).Tilted(20),
        Art(piece, Middle(150, 800).Sized(104, 104)).Colored(Color.Hex("#C4B8D8")).Tilted(-24),
        Art(piece, Middle(-60, 1080).Sized(80, 80)).Colored(Color.Hex("#A8A0CC")).Tilted(12),
        Sparkles(Middle(0, 560).Sized(560, 800), 7, 60));

    private static Image Offer(Place place) => Showcase(Sunset, place,
            Honeycomb(Whole(), 0.07f),
            Shine(Left(190).Sized(900, 900), Warm, 0.9f),
            Footing(BottomLeft(190, 40).Sized(420, 90)))
        .Has(
            Art(Unit(Units.Storm), Left(160, 14).Sized(290, 280)),
            Art("Coins1", BottomLeft(290, 70).Sized(140, 110)),
            Sparkles(Left(170, 30).Sized(330, 230), 4),
            Text(Large.On(Sunset), TopLeft(600, 48).Sized(440, 70), "STARTER PACK").ToTheLeft(),
            Amount("Coin", "5 000", Usual, TopLeft(456, 114).Sized(170, 50)),
            Amount("Diamond", "300", Usual, TopLeft(620, 114).Sized(140, 50)),
            Amount("Token", "20", Usual, TopLeft(752, 114).Sized(120, 50)),
            TimeLeft(BottomLeft(516, 80).Sized(240, 60), "23h 14m"),
            Push(Gold, Medium, BottomRight(178, 84).Sized(310, 0), "$1.99"),
            Profit(TopRight(76, 62).Sized(180, 180), "450%", "VALUE"));

    private static Image Chest(Plate rarity, float x, Subject chest, string name, string contents, Button price) =>
        Showcase(rarity, Top(738, x).Sized(488, 256),
            Shine(Left(124, -10).Sized(520, 520), Color.White, 0.42f),
            Footing(BottomLeft(124, 30).Sized(280, 70)))
        .Has(
            Art(chest, Left(122, 2).Sized(216, 204)),
            Text(Usual.On(rarity), TopRight(132, 46).Sized(240, 56), name),
            Amount("Token", contents, Note.On(rarity), TopRight(132, 104).Sized(230, 44)),
            price);

    // The more there is in it, the larger its picture.
    private static Image Pack(Plate color, Place place, Subject pile, int rank, string amount, string price, Subject? currency = null) =>
        Showcase(color, place.Sized(318, 312),
            Shine(Top(100).Sized(460, 460), currency == null ? Gem : Cream, 0.45f + rank * 0.12f, rays: 0.12f + rank * 0.12f),
            Adorn(new Plate(Ink.WithAlpha(0), Ink.WithAlpha(0.4f)) { Radius = 0 }, Bottom(80).Sized(318, 160)))
        .Has(
            Art(pile, Top(92 - rank * 5).Sized(170 + rank * 58, 128 + rank * 26)),
            Sparkles(Top(90).Sized(270, 140), 2 + rank, 46),
            Text(Strong with { Size = 48 }, Top(182).Sized(300, 64), amount),
            Push(Green, Compact, Bottom(56).Sized(286, 0), price, currency));
}
