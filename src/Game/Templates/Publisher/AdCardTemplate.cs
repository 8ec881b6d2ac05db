/*
 * Builds the card that shows a placeholder ad, with one arrangement for tall windows and another
 * for wide ones. Card stores in the AdCard the controls that change during the ad, and each Wide
 * call gives the place a control takes in a wide window. RandomAd picks the advertised product
 * when the card is built.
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
        card.progressBar = countdown.Fill;
        // The wait text and both buttons share one area in either arrangement, so they overlap if
        // shown together. In the wide frame of 1900, the controls are centred 460 from the right
        // edge; at a width of 820 they span 50 to 870 from it, which leaves the left side to the
        // ad.
        card.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(
            Dim(),
            Frame(Box(980, 1280),
                RandomAd().At(Top(480)).Wide(Left(490)),
                countdown.At(Bottom(300)).WithWidth(ContentWidth).Wide(Right(460, 130).Sized(820, 60)),
                card.waitText = Text(Large, Bottom(150).Sized(ContentWidth, 70), Localize("ad_wait")).Colored(Muted)
                    .Wide(Right(460, -60).Sized(820, 70)),
                card.skipButton = Button(Grey, Localize("ad_skip")).RequiringFocus().At(Bottom(170)).Wide(Right(460, -60))
                    .Has(Text(Small, Bottom(-40).Sized(ContentWidth, 44), Localize("ad_skip_hint"))),
                card.closeButton = MainButton(Localize("ad_collect")).At(Bottom(150)).Wide(Right(460, -60))
                    .With(TimelinePresets.Pulse(from: 0.95f).PlayOnEnable()),
                TimelinePresets.Pop().PlayOnEnable()).Wide(Box(1900, 980))));
    }

    // Placeholder ads for fictional products.
    private static Image RandomAd()
    {
        // Colour, icon and text key are picked as one tuple, so they match.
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
