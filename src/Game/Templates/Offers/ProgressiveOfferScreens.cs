/*
 * Builds the progressive offer: the popup with its scrolling list, the template of one step, and
 * the menu button. The popup creates the list and then a delegate that holds the list together
 * with the row template "Items/ProgressiveStep". A step has the states Locked, Active and Claimed,
 * which control its row look, its arrow and whether its price area takes clicks. Cards and prices
 * are not built here; the step offers containers and view tables for them.
 */
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

internal static class ProgressiveOfferScreens
{
    /// <summary>
    /// Height passed to AsCell for a step. The scaled reward cards have to stay below it: 252 *
    /// 0.69 is about 174.
    /// </summary>
    private const float RowHeight = 216;

    private static AssetCatalog Assets => Host.Current.Assets;

    [Template("Layouts/ProgressiveOfferLayout")]
    private static void Screen(ProgressiveOfferLayout screen)
    {
        screen.onOfferBought = "reward";
        screen.tweenType = UpdatedScroller.TweenType.EaseInOutQuad;
        // The scroll settings wait 0.4 and then move for another 0.4, about 0.8 together.
        screen.beforeScrollTime = 0.4f;
        screen.tweenTime = 0.4f;
        screen.component = screen.OverlayWithBalance().AsView(
            Dialog(Pink, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Showcase(Indigo, Box(ContentWidth, 380),
                        Art("Coins2", BottomLeft(110, 100).Sized(200, 170)),
                        Art("EpicKey", BottomRight(100, 120).Sized(150, 170)).Tilted(-14),
                        Hero("Gift", Center(0, 10).Sized(320, 320), PinkLight),
                        Art("BlueGift", Center(-220, -70).Sized(190, 190)).Tilted(8),
                        Art("Diamonds1", Center(215, -90).Sized(200, 150)),
                        Art("Token", TopLeft(130, 90).Sized(110, 110)).Tilted(16).Floating(),
                        Art("Diamond", TopRight(170, 80).Sized(84, 84)).Tilted(-18).Floating(1.3f))
                    .Has(Countdown(out screen.timerView).At(Bottom(0))),
                Group(Box(ContentWidth, 64), Text(Medium, Stretch(0, 18, 0, 0), Localize("progressive_offer_description"))),
                screen.updatedScroller = RecyclingList(Box(940, 940), spacing: 28)));
        // Comes after the dialog is built, because updatedScroller is assigned inside that
        // expression; created earlier, the delegate would receive an unset list. With attaches the
        // delegate to the screen.
        screen.With(screen.progressiveOfferUpdatedScrollerDelegate = new ProgressiveOfferUpdatedScrollerDelegate
        {
            updatedScroller = screen.updatedScroller,
            rowTemplate = Assets.Get<ProgressiveOfferChild>("Items/ProgressiveStep"),
        });
    }

    [Template("Items/ProgressiveStep")]
    private static void Step(ProgressiveOfferChild step)
    {
        (step.priceViews, step.rewardViews) = (Assets.Get<PriceViews>("PriceViews"), Assets.Get<RewardViews>("RewardViews"));
        // Sized for full-size cards and then scaled down, so 724 by 252 takes up about 500 by 174
        // of the row.
        var cards = new Row { Spacing = 20, Alignment = new Vector2(0, 0.5f) }.At(Left(342, 4).Sized(724, 252)).Scaled(0.69f);
        // Groups the price area's controls so that one switch turns their pointer input on or off.
        var clicks = new ControlGroup();
        // The price area lies inside lockedButton. While the step is locked the group ignores the
        // pointer, which leaves the click to that button; in the other states the price controls
        // take it. Scaled by 0.64, 400 by 120 becomes 256 by about 77 and fits the 256 by 80
        // button.
        var price = Row().At(Box(400, 120)).Scaled(0.64f).With(new ContainerView(), clicks)
            .OnState(state => clicks.ReceivesPointer = state != StateRole.Locked, StateRole.Locked);
        // Locked has no entry in the row mapping, while Active maps to Claimable and Claimed to
        // Done. The arrow is the "Up" art turned by 180 to point down the list, and it is grey
        // while the step is locked.
        step.AsCell(RowHeight).WithStates(StateRole.Locked, StateRole.Active, StateRole.Claimed).Has(
            ListRow(
                    cards.With(new ContainerView()).As(ContainerRole.Container),
                    step.lockedButton = new Button().At(Right(146, 4).Sized(256, 80)).Has(price.As(ContainerRole.Buttons)))
                .At(Stretch(20, 0, 32, 0))
                .StateIn((StateRole.Active, RowState.Claimable), (StateRole.Claimed, RowState.Done)),
            LevelBadge(Violet, Text().As(TextRole.Level), size: 84).At(Left(68, 4)),
            step.arrow = Art("Up", BottomRight(178, -8).Sized(64, 64)).Tilted(180).GreyIn(StateRole.Locked));
    }

    /// <summary>
    /// The badge gets an explanation of its own besides the button's. It can be passed to Explained
    /// because AsSideButton's arguments have assigned notification by then.
    /// </summary>
    [Template("MenuButtons/ProgressiveOfferButton")]
    private static void MenuButton(ProgressiveOfferButton button) => button.AsSideButton(
            Pink, "Gift", Localize("progressive_offer_button"), button.notification = Badge(), button.timerView = SideTimer())
        .Explained("explain_gift_trail", button.notification, "explain_reward_notice");
}
