/*
 * Builds the mock ad display: a banner along the bottom edge and a dimmed panel with a title and
 * three buttons. The banner is a sibling of the panel, not its child, so either can be shown
 * without the other; both are stored in MockAds.
 */
using Skirmish.Framework;
using Skirmish.Publisher.Mocks;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Publisher;

internal static class MockAdsTemplate
{
    [Template("Publisher/MockAds.prefab")]
    private static void Ads(MockAds ads) => ads.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(
        ads.banner = Panel(Grey, AlongBottom(140), Text("Banner")),
        ads.panel = Group(Stretch(),
            Dim(),
            Frame(Box(980, 980),
                ads.titleText = Text(Title, Top(140).Sized(ContentWidth, 120)),
                ads.completeButton = Button(Green, "Complete").At(Center(0, 60)),
                ads.breakButton = Button(Grey, "Break").At(Center(0, -120)),
                ads.closeButton = Button(Red, "X").At(Bottom(150))))));
}
