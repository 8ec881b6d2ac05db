/*
 * Builds the relic summon offer as a popup, a shop card and a menu button. Popup and shop card are
 * wrapped with AsView and mark their texts, images and buttons with roles, so the code that fills
 * them finds the controls by role instead of by field. The timers, the progress bar and the spark
 * counter are the exceptions, kept in fields of the component. The shop card also carries a second
 * placement for the wide layout.
 */
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Screens;
using Skirmish.Templates.Shop;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

internal static class RelicSummonScreens
{
    /// <summary>
    /// The whole tree is one expression, and its result becomes screen.view; timerView is set on
    /// the way through the out argument. A role must be unique for its purpose within the view:
    /// Description is the benefit line here, while MainDescription is the text above it.
    /// </summary>
    [Template("Layouts/RelicSummonOfferLayout")]
    private static void Popup(RelicSummonOfferLayout screen) => screen.view = screen.Overlay().AsView(
        Dialog(Red, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Purple, Box(ContentWidth, 780),
                    Glow(Bottom(120).Sized(1300, 800), Relic.Bottom, 0.9f),
                    Hero(EmptyImage().As(ImageRole.Icon), Center(0, -30).Sized(680, 560), PinkLight),
                    Art("Spark", TopLeft(110, 230).Sized(150, 150)).Tilted(14).Floating(),
                    Art("Spark", TopRight(100, 280).Sized(104, 104)).Tilted(-18).Floating(1.3f),
                    Art("Spark", BottomLeft(90, 130).Sized(84, 84)).Tilted(-10).Floating(1.9f),
                    Text(Title.On(Purple), Top(70).Sized(800, 100)).As(TextRole.Name),
                    Chip("Power", Text().As(TextRole.CombatPower), Large).At(BottomRight(140, 100)).WithWidth(220))
                .Has(Countdown(out screen.timerView).At(Bottom(0))),
            Group(Box(ContentWidth, 100), Text(Large, Stretch(0, 30, 0, 0)).As(TextRole.MainDescription)),
            Benefit(Art("Spark"), Text().As(TextRole.Description), height: 160),
            MainButton(Text().As(TextRole.Action)).As(ButtonRole.Buy)));

    /// <summary>
    /// Every Wide call gives the placement used in the wide layout, next to the normal one set by
    /// At or Sized. When a part is moved or resized, both have to be adjusted.
    /// </summary>
    [Template("Shop/Offers/RelicSummonShopOffer")]
    private static void ShopCard(RelicSummonShopOffer card)
    {
        // Built first because the inset panel below places it by reading the field. Its text has
        // the Progress role.
        card.progressBar = ProgressBar(Relic, text: Text().As(TextRole.Progress), height: 56);
        // The normal card is 1000 by 650, while the wide one takes its size from StoreCards, so it
        // matches the other offers that use those constants.
        card.view = card.At(Box(1000, 650)).Wide(Box(StoreCards.BlockWidth, StoreCards.OfferHeight)).AsView(
            Showcase(Sunset, Stretch(),
                Glow(TopLeft(200, 260).Sized(1100, 900), Violet.Bottom, 0.8f),
                Hero(EmptyImage().As(ImageRole.Icon), TopLeft(230, 250).Sized(410, 330), PinkLight)
                    .Wide(TopLeft(180, 190).Sized(330, 280)),
                Art("Spark", TopLeft(410, 130).Sized(70, 70)).Tilted(-14).Floating().Wide(TopLeft(326, 110).Sized(60, 60)),
                Text(Heading.On(Sunset), TopRight(320, 60).Sized(440, 76)).As(TextRole.Header)
                    .Wide(TopRight(490, 48).Sized(290, 64)),
                Panel(Inset, TopRight(280, 230).Sized(500, 240),
                        Text(Medium, Stretch(20, 12, 20, 92)).As(TextRole.Description).Wide(Stretch(16, 6, 16, 62)),
                        card.progressBar.At(Bottom(52)).WithWidth(450).Wide(Bottom(36).Sized(560, 48)))
                    .Wide(TopRight(328, 166).Sized(616, 156))),
            Countdown(out card.timerView, 310).At(TopLeft(196, 58)).Wide(BottomLeft(180, 48).Sized(290, 64)),
            HelpButton().At(TopRight(56, 58)).As(ButtonRole.Info).Wide(TopRight(52, 48)),
            card.sparksCounter = TopPanel.Currency("Spark", 270).At(TopRight(165, 404)).Wide(TopRight(210, 48).Sized(230, 64)),
            Row(SummonButton(Green).As(InnerComponentRole.BuyButton), SummonButton(Gold).As(InnerComponentRole.Unknown))
                .At(Bottom(112).Sized(940, 168)).Wide(BottomRight(328, 88).Sized(616, 136)));
    }

    [Template("MenuButtons/RelicSummonButton")]
    private static void MenuButton(PlainOfferButton button) =>
        button.AsSideButton(Red, "Spark", Localize("relic_summon_button"), button.timerView = SideTimer())
            .Explained("explain_summon");

    /// <summary>
    /// The Buy role sits on the inner button, so both summon buttons share it; the caller tells
    /// them apart by the InnerComponentRole it puts on the returned group. Two buttons of 458 fill
    /// 916 of the 940 row, and two wide ones of 296 fill 592 of 616, leaving 24 in both cases.
    /// </summary>
    private static Control SummonButton(Plate color) => Group(Box(458, 168),
        TwoLineButton(color, Text().As(TextRole.Description), Text().As(TextRole.Price), "Spark").At(Stretch())
            .As(ButtonRole.Buy)).Wide(Box(296, 136));
}
