/*
 * Lays out a chest-opening result from fixed content: the chest with loose coins around it, a
 * title ribbon, a grid of rewards and a framed row of extra rewards. There is no state and no
 * handler, so the template is a pure description of the page. Sections sit at fixed distances from
 * the top, so a taller one means moving those below it.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class RewardsSample
{
    /// <summary>
    /// Eight cards in four columns give two rows. The cards in the frame get an explicit 200 by 224
    /// box, because there they stand in a row beside a column of buttons.
    /// </summary>
    [Template("Samples/Rewards")]
    private static void Rewards(CanvasRoot page) => page.Has(Page(VioletPage,
        Glow(Top(480).Sized(1600, 1300), Violet.Top, 0.5f),
        Hero("OpenEpicChest", Top(506).Sized(720, 510), WarmLight),
        Art("Coin", Top(350, -350).Sized(104, 104)).Tilted(20),
        Art("Diamond", Top(540, -430).Sized(96, 96)).Tilted(24),
        Art("Token", Top(340, 380).Sized(100, 100)).Tilted(-18),
        Art("Coin", Top(540, 430).Sized(80, 80)).Tilted(-30),
        Ribbon(Red, "EPIC CHEST", 900, 180),
        Grid(4,
            RewardCard(Epic, Artwork.Unit("Conductor"), "x4", "Token")
                .Has(Tag(Red, "NEW", Small).At(TopLeft(50, 18)).WithWidth(136).Tilted(18)),
            RewardCard(Rare, Artwork.Unit("Hovercraft"), "x8", "Token"),
            RewardCard(Uncommon, Artwork.Unit("Helicopter"), "x12", "Token"),
            RewardCard(Common, Artwork.Unit("Tank"), "x16", "Token"),
            RewardCard(Indigo, "Coins1", "2 400"),
            RewardCard(Indigo, "Diamonds1", "30"),
            RewardCard(Indigo, "Spark", "5"),
            RewardCard(Indigo, "RareKey", "1")).At(Top(1062)),
        Frame(Top(1582).Sized(1000, 370),
            Row(
                RewardCard(Epic, Artwork.Unit("Conductor"), "x2", "Token").At(Box(200, 224)),
                RewardCard(Indigo, "Coins1", "1 200").At(Box(200, 224)),
                Column(Button(Gold, "FREE", "Ad"), CompactButton(Green, "20", "Diamond").WithWidth(400))).At(Stretch()),
            Tag(Violet, "EXTRA REWARDS").At(Top(0)).WithWidth(480)),
        Text(Large, Top(1842), "Tap to continue")));
}
