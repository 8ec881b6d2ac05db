/*
 * Builds the VIP offer as a popup, a shop card, a small shortcut and a menu button, along with the
 * periodic rewards dialog and its item. Most views are wrapped with AsView, and their controls are
 * found by role. Popup and shop card show the same two plans through Plan, which picks its
 * arrangement from the height it is given. The rewards dialog names its item template by key, and
 * that string has to match the template declared below it.
 */
using Skirmish.Data;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Shop;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

internal static class VipScreens
{
    /// <summary>
    /// The two plans are distinguished by the roles BuyButton and Unknown on their outer image,
    /// since both contain the same inner roles. The "ends soon" tag has an object role, which lets
    /// the view address it as a whole. The countdown carries a header label of its own, placed
    /// above its top edge.
    /// </summary>
    [Template("Layouts/VipOfferLayout")]
    private static void Popup(VipOfferLayout screen)
    {
        screen.boughtAudioKey = "level_up";
        screen.view = screen.Overlay().AsView(Dialog(Violet, Localize("vip_offer_header"), CloseButton().As(ButtonRole.Close),
            Showcase(Purple, Box(ContentWidth, 560),
                    Hero("Crown", Center(0, 24).Sized(480, 400), WarmLight),
                    Art("Diamonds3", BottomRight(140, 130).Sized(250, 220)),
                    Art("Coins2", BottomLeft(130, 120).Sized(230, 200)),
                    Art("Diamond", TopLeft(110, 130).Sized(96, 96)).Tilted(20).Floating(),
                    Art("Coin", TopRight(110, 170).Sized(84, 84)).Tilted(-20).Floating(1.3f))
                .Has(Tag(Red, Localize("vip_offer_ends_soon")).WithWidth(300).At(TopRight(130, 60)).Tilted(-8)
                    .As(ObjectRole.Unknown))
                .Has(Countdown(out screen.timerView, 380).At(Bottom(0))
                    .Has(Text(Small.On(Purple), Top(-24).Sized(400, 40)).As(TextRole.TimerHeader))),
            Group(Box(ContentWidth, 80), Text(Medium, Stretch(0, 24, 0, 0)).As(TextRole.Description)),
            Benefit(Art("Ad"), Text().As(TextRole.ColumnHeader1)),
            Benefit(Art("Diamonds1"), Text().As(TextRole.ColumnHeader2)),
            Row(Plan(Indigo, Green, 400).As(InnerComponentRole.BuyButton),
                Plan(Sunset, Gold, 400, "Diamonds3").As(InnerComponentRole.Unknown))));
    }

    /// <summary>
    /// Uses the same roles as the popup for the header, the benefits and the plans, but has no
    /// timer or description. Plans are built at height 270, which selects the low arrangement. Two
    /// of them take 876 of the 940 wide row. The wide layout keeps the row at 940 by 270 and passes
    /// 0.68 with the placement instead of building smaller plans.
    /// </summary>
    [Template("Shop/Offers/VipShopOffer")]
    private static void ShopCard(VipShopOffer card) =>
        card.view = card.At(Box(1000, 650)).Wide(Box(StoreCards.BlockWidth, StoreCards.OfferHeight)).AsView(
            Showcase(Purple, Stretch(),
                Hero("Crown", TopLeft(190, 190).Sized(290, 250), WarmLight).Wide(TopLeft(172, 166).Sized(270, 230)),
                Text(Heading.On(Purple), TopRight(330, 56).Sized(600, 76)).As(TextRole.Header)
                    .Wide(BottomLeft(172, 66).Sized(310, 76)),
                Benefit(Art("Ad"), Text().As(TextRole.ColumnHeader1), 600, 100).At(TopRight(330, 160))
                    .Wide(TopRight(330, 62).Sized(630, 92)),
                Benefit(Art("Diamonds1"), Text().As(TextRole.ColumnHeader2), 600, 100).At(TopRight(330, 272))
                    .Wide(TopRight(330, 164).Sized(630, 92))),
            Row(Plan(Indigo, Green, 270).As(InnerComponentRole.BuyButton),
                    Plan(Sunset, Gold, 270, "Diamonds3").As(InnerComponentRole.Unknown)).At(Bottom(170).Sized(940, 270))
                .Wide(BottomRight(330, 108).Sized(940, 270), 0.68f));

    /// <summary>
    /// The pop animation starts from 0.3, lasts 0.4 seconds and plays whenever the object is
    /// enabled, so hiding and showing the button repeats it. The click target has the Info role,
    /// not Buy.
    /// </summary>
    [Template("VipButton")]
    private static void ResultButton(VipOfferButton button) => button.view = button.At(Box(150, 150))
        .With(TimelinePresets.Pop(from: 0.3f, seconds: 0.4).PlayOnEnable())
        .AsView(Shortcut(Violet, "Crown", Text().As(TextRole.Description)).As(ButtonRole.Info));

    /// <summary>
    /// Takes its text from a key in Constants and, unlike the relic summon button, sets no timer on
    /// the shared PlainOfferButton.
    /// </summary>
    [Template("MenuButtons/VipMenuButton")]
    private static void MenuButton(PlainOfferButton button) =>
        button.AsSideButton(Violet, "Crown", Localize(Constants.Localization.VIP_OFFER_BUTTON_TEXT)).Explained("explain_vip");

    [Template("Layouts/PeriodicRewardsLayout")]
    private static void DailyRewards(PeriodicRewardsLayout screen)
    {
        // This is the general "RewardsViewData" table, not the "OfferRewardsViewData" one used by
        // the offer reward cards. Both have the same type, so swapping the keys would still
        // compile.
        screen.rewardsViewData = Host.Current.Assets.Get<RewardsViewData>("RewardsViewData");
        screen.openAudioKey = "reward";
        // Null takes the place of the close button, so the main button is the dialog's only
        // button; it has the Rewards role and is marked with Cancels. The container row starts
        // without items and knows their template by the key "Items/PeriodicReward".
        screen.view = screen.OverlayWithBalance().AsView(Dialog(Violet, Text().As(TextRole.Header), null,
            Showcase(Purple, Box(ContentWidth, 480),
                Confetti(Stretch(), 26),
                Hero("OpenEpicChest", Center(0, -20).Sized(420, 380), WarmLight),
                Art("Crown", TopRight(170, 120).Sized(190, 160)).Tilted(-16).Floating()),
            Text(Large, Box(ContentWidth, 70)).As(TextRole.Description),
            Panel(Inset, Box(ContentWidth, 300), Row().OfItems("Items/PeriodicReward").As(ContainerRole.Container)),
            MainButton(Text().As(TextRole.PlaceText)).As(ButtonRole.Rewards).Cancels()));
    }

    /// <summary>
    /// A plain stateful item without fields: its icon and text are reached by role, and Active is
    /// the one state it declares.
    /// </summary>
    [Template("Items/PeriodicReward")]
    private static void DailyReward(StatefulComponent item) => item.At(Box(228, 252)).WithStates(StateRole.Active)
        .Has(RewardCard(Indigo, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description)));

    // A tall card has its picture below the duration, a low one beside it.
    private static Image Plan(Plate color, Plate button, float height, string picture = "Diamonds2")
    {
        // The popup's 400 is tall and the shop card's 270 is low. A height of exactly 300 counts
        // as low.
        var isTall = height > 300;
        // Picture and text must change together: the low card moves the picture to the top left
        // and, further down, the text to the top right, so they share one line above the button.
        var place = isTall ? Top(170).Sized(210, 160) : TopLeft(92, 70).Sized(136, 108);
        // The crown is part of the picture group, so it moves with it, and its object role lets
        // the view address it separately. The buy button keeps its width and bottom position at
        // either height.
        return Showcase(color, Box(438, height),
                Group(place, Rays(Box(420, 420), Cream, 0.6f), Art(picture, Stretch()),
                    Art("Crown", TopRight(8, 16).Sized(64, 54)).Tilted(-12).As(ObjectRole.Unknown)),
                Text(Heading.On(color), isTall ? Top(52).Sized(400, 72) : TopRight(138, 72).Sized(226, 60))
                    .As(TextRole.Description))
            .Has(Button(button, Text().As(TextRole.Price)).RequiringFocus().WithWidth(390).At(Bottom(80)).As(ButtonRole.Buy));
    }
}
