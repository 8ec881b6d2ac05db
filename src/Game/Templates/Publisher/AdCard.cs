/*
 * Builds the card that shows a placeholder ad with a countdown, a wait text and buttons to break
 * off or complete it. Card makes the tree and stores in the AdCard the controls that change while
 * the ad runs; RandomAd supplies the picture, chosen anew each time a card is built.
 */
using Skirmish.Framework;
using Skirmish.Publisher.Ads;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Publisher;

internal static class AdCardTemplate
{
    [Template("Publisher/AdCard.prefab")]
    private static void Card(AdCard card)
    {
        var countdown = ProgressBar(Blue, text: card.secondsLabel = Text(), height: 60);
        // The card gets only the moving fill of the bar, while the label inside it was stored as
        // secondsLabel on the line before.
        card.progressBar = countdown.Fill;
        // The ad is 880 high and centred 480 below the top, so it covers 40 to 920 of the 1280.
        // The countdown, centred 300 above the bottom, covers 950 to 1010.
        card.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(
            Dim(),
            Frame(Box(980, 1280),
                RandomAd().At(Top(480)),
                countdown.At(Bottom(300)).WithWidth(ContentWidth),
                card.waitText = Text(Large, Bottom(150).Sized(ContentWidth, 70), Localize("ad_wait")).Colored(Muted),
                card.skipButton = Button(Grey, Localize("ad_break")).At(Bottom(170))
                    .Has(Text(Small, Bottom(-40).Sized(ContentWidth, 44), Localize("ad_break_hint"))),
                card.closeButton = MainButton(Localize("ad_complete")).At(Bottom(150))
                    .With(TimelinePresets.Pulse(from: 0.95f).PlayOnEnable()),
                TimelinePresets.Pop().PlayOnEnable())));
    }

    // Placeholder ads for fictional products.
    private static Image RandomAd()
    {
        var (color, icon, textKey) = Host.Current.Random.Pick<(Plate, string, string)>(
        [
            (Violet, "Helicopter", "ad_spot_rotors"),
            (Teal, "CarWash", "ad_spot_wash"),
            (Orange, "Sofa", "ad_spot_movers"),
            (Blue, "Ferry", "ad_spot_hotel"),
            (Pink, "Umbrella", "ad_spot_umbrella"),
        ]);
        return Showcase(color, Box(ContentWidth, 880),
            Text(Medium.On(color), Top(56).Sized(820, 56), Localize("ad_caption")),
            Hero(Emblem(Night, icon, size: 380), Top(330).Sized(380, 380), color.Top),
            Text(Title.On(color), Bottom(150).Sized(820, 240), Localize(textKey)));
    }
}
