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

/// An offer that comes up over the menu.
internal static class OfferSample
{
    [Template("Samples/Offer")]
    private static void Scene(Scene scene) => scene.Has(new Battlefield("Samples/OfferPage"));

    [Template("Samples/OfferPage")]
    private static void Offer(CanvasRoot page) => page.Has(Dialog(Scarlet, "STARTER PACK", Top(980).Sized(980, 1560),
        Showcase(Sunset, Top(430).Sized(900, 660),
            Honeycomb(Whole(), 0.07f),
            Shine(Middle(0, 10).Sized(1300, 1300), Warm),
            Art("Token", TopLeft(190, 150).Sized(150, 150)).Tilted(16),
            Art("Coin", TopLeft(90, 290).Sized(84, 84)).Tilted(-20),
            Art("Diamond", TopLeft(76, 80).Sized(76, 76)).Tilted(22),
            Footing(Bottom(100).Sized(1100, 220)),
            Art("EpicChest", BottomRight(170, 250).Sized(300, 280)),
            Art(Unit(Units.Storm), Middle(-20, -14).Sized(560, 520)),
            Art("Coins2", BottomLeft(140, 130).Sized(270, 220)),
            Art("Diamonds1", BottomRight(150, 100).Sized(230, 160)),
            Sparkles(Middle(-20, 110).Sized(380, 340), 6, 80)),
        Profit(TopRight(150, 240).Sized(260, 260), "450%", "VALUE"),
        TimeLeft(Top(762).Sized(400, 68), "Ends in 23h 14m"),
        Text(Usual with { Size = 40 }, Top(858).Sized(880, 60), "Get <color=#FFD65A>Storm</color> and a strong start for your army!"),
        Panel(Well, Top(1066).Sized(900, 300),
            TokenCard(Rarities[3], Cell(0), Unit(Units.Storm), "x20"),
            RewardCard(Goods, Cell(1), "Coins2", "5 000"),
            RewardCard(Goods, Cell(2), "Diamonds1", "300"),
            RewardCard(Rarities[3], Cell(3), "EpicChest", "x1")),
        OldPrice(Top(1274), "$8.99", Large),
        Glow(Bottom(136).Sized(940, 300), Warm, 0.2f),
        ButtonRow(Push(Gold, Main, Middle(), "$1.99"))));

    private static Place Cell(int index) => Middle(index * 218 - 327).Sized(196, 248);
}
