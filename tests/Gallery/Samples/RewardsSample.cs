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

/// What a chest held, and more of it on offer.
internal static class RewardsSample
{
    [Template("Samples/Rewards")]
    private static void Rewards(CanvasRoot page) => page.Has(Page(VioletRoom,
        Glow(Top(480).Sized(1600, 1300), Violet.Top, 0.5f),
        Shine(Top(460).Sized(1300, 1300), Warm),
        Footing(Top(730).Sized(760, 150)),
        Art("OpenEpicChest", Top(506).Sized(720, 510)),
        Art("Coin", Top(350, -350).Sized(104, 104)).Tilted(20),
        Art("Diamond", Top(540, -430).Sized(96, 96)).Tilted(24),
        Art("Token", Top(340, 380).Sized(100, 100)).Tilted(-18),
        Art("Coin", Top(540, 430).Sized(80, 80)).Tilted(-30),
        Sparkles(Top(450).Sized(720, 420), 7, 84),
        TitleRibbon(Scarlet, Top(140).Sized(900, 180), "EPIC CHEST"),
        TokenCard(Rarities[3], Cell(0), Unit(Units.Storm), "x4").Has(Tag(Scarlet, TopLeft(46, 18).Sized(124, 48), "NEW").Tilted(18)),
        TokenCard(Rarities[2], Cell(1), Unit(Units.Hovercraft), "x8"),
        TokenCard(Rarities[1], Cell(2), Unit(Units.Helicopter), "x12"),
        TokenCard(Rarities[0], Cell(3), Unit(Units.Tank), "x16"),
        RewardCard(Goods, Cell(4), "Coins1", "2 400"),
        RewardCard(Goods, Cell(5), "Diamonds1", "30"),
        RewardCard(Goods, Cell(6), "Spark", "5"),
        RewardCard(Goods, Cell(7), "RareKey", "1"),
        Framed(Top(1582).Sized(1000, 370),
            TokenCard(Rarities[3], Left(150, -8).Sized(200, 224), Unit(Units.Storm), "x2"),
            RewardCard(Goods, Left(376, -8).Sized(200, 224), "Coins1", "1 200"),
            Push(Gold, Medium, Right(262, 56).Sized(430, 0), "FREE", "Ad"),
            Push(Green, Compact, Right(262, -74).Sized(430, 0), "20", "Diamond"),
            Tag(Violet, Top(0).Sized(480, 68), "EXTRA REWARDS", Usual)),
        Text(Strong, Top(1842), "Tap to continue").Colored(Color.Hex("#D6CCFF"))));

    private static Place Cell(int index) => Top(922 + index / 4 * 280, index % 4 * 254 - 381).Sized(228, 252);
}
