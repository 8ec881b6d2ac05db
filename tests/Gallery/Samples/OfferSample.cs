/*
 * Shows a starter pack offer as a dialog over a level. Scene hands the page's key to
 * LevelBackground, which creates the page and opens the level behind it; Offer draws the dialog
 * from fixed texts and prices.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class OfferSample
{
    [Template("Samples/Offer")]
    private static void Scene(Scene scene) => scene.Has(new LevelBackground("Samples/OfferPage"));

    /// <summary>
    /// The showcase, text and reward panel share ContentWidth, so their edges line up. The badge's
    /// 450% fits the two prices, as 8.99 / 1.99 is about 4.5, but all three are separate texts and
    /// must be changed together. The four cards take 4 x 196 = 784 of the panel's width.
    /// </summary>
    [Template("Samples/OfferPage")]
    private static void Offer(CanvasRoot page) => page.Has(Dialog(Red, "STARTER PACK", CloseButton(),
        Showcase(Sunset, Box(ContentWidth, 660),
                Hero(Artwork.Unit("Conductor"), Center(-20, -14).Sized(560, 520), WarmLight),
                Art("Token", TopLeft(190, 150).Sized(150, 150)).Tilted(16),
                Art("Coin", TopLeft(90, 290).Sized(84, 84)).Tilted(-20),
                Art("Diamond", TopLeft(76, 80).Sized(76, 76)).Tilted(22),
                Art("EpicChest", BottomRight(140, 230).Sized(250, 240)),
                Art("Coins2", BottomLeft(140, 130).Sized(270, 220)),
                Art("Diamonds1", BottomRight(150, 100).Sized(230, 160)))
            .Has(ProfitBadge("450%", "VALUE", size: 260).At(TopRight(110, 140)))
            .Has(TimerChip("Ends in 23h 14m").At(Bottom(0)).WithWidth(400)),
        Group(Box(ContentWidth, 90),
            Text(Medium, Stretch(0, 30, 0, 0), "Get <color=yellow>Storm</color> and a strong start for your army!")),
        Panel(Inset, Box(ContentWidth, 300), Row(
            RewardCard(Epic, Artwork.Unit("Conductor"), "x20", "Token").WithWidth(196),
            RewardCard(Indigo, "Coins2", "5 000").WithWidth(196),
            RewardCard(Indigo, "Diamonds1", "300").WithWidth(196),
            RewardCard(Epic, "EpicChest", "x1").WithWidth(196))),
        OldPrice("$8.99"),
        MainButton("$1.99")));
}
