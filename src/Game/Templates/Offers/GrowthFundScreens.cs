/*
 * Builds the interface of the growth fund offer: the main screen, one step of its list, the pop-up
 * and the menu button. Each method receives a view and fills it, creating the controls and storing
 * them in the view's fields within the same expression. The path in a Template attribute names the
 * result, and Screen uses the path of Step to fetch the row for its list. Values that change, such
 * as prices and counts, are left as empty texts and images here.
 */
using Skirmish.Framework.Tweening;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Screens;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

internal static class GrowthFundScreens
{
    /// <summary>
    /// Picture names for the rewards, from a single diamond to the largest pile. Their order is
    /// kept in rewardSprites, so inserting a name shifts the ones after it.
    /// </summary>
    private static readonly string[] rewardPictures =
        ["Diamond", "Diamond", "Diamonds1", "Diamonds1", "Diamonds1", "Diamonds2", "Diamonds2", "Diamonds2", "Diamonds3"];

    [Template("Layouts/GrowthFundOfferLayout")]
    private static void Screen(GrowthFundOfferLayout screen)
    {
        screen.profitTextColor = Yellow;
        screen.buyButtonAudioKey = "coin";
        screen.rewardSprites = [.. rewardPictures.Select(RewardCards.Loot)];
        // The path has to be the same as in the Template attribute of Step.
        screen.rowTemplate = Host.Current.Assets.Get<GrowthFundOfferCeilView>("Items/GrowthFundStep");
        // Assignments inside the arguments both place a control and hand it to the view. BuyButton
        // supplies two fields at once, the price view as its result and the button through out.
        // The bought panel plays its pop each time it is enabled, growing from 0.6 in 0.35
        // seconds.
        screen.OverlayWithBalance().Has(
            Dialog(Teal, screen.growthFundText = Text(), screen.closeButton = CloseButton(),
                Showcase(Lagoon, Box(ContentWidth, 400),
                    Hero("Vault", Left(230, 6).Sized(330, 350), Cyan),
                    Art("Diamonds2", BottomLeft(84, 84).Sized(150, 140)),
                    Art("Diamonds1", BottomLeft(380, 64).Sized(150, 110)),
                    screen.superValueText = Text(Large.On(Lagoon), TopRight(230, 104).Sized(410, 180)),
                    Panel(Inset, BottomRight(226, 104).Sized(390, 164),
                        screen.totalGainsText = Text(Medium, Top(38).Sized(360, 48)).Colored(Cream),
                        Amount("Diamond", screen.totalRewardCountText = Text(), Title).At(Bottom(58).Sized(360, 100)))),
                screen.list = ScrollList(Box(920, 856)),
                Group(Box(ContentWidth, 168),
                    screen.priceView = OfferItems.BuyButton(out screen.buyButton),
                    screen.offerBoughtIcon = Panel(Inset, Box(640, 140),
                            Amount("Check", screen.activatedText = Text(), Heading with { Color = Positive }).At(Stretch(16)))
                        .With(TimelinePresets.Pop(from: 0.6f, seconds: 0.35).PlayOnEnable()))));
        // Must come after the tree above, because screen.list is assigned while that is built. The
        // content object is expected to have a Control.
        screen.ceilsParent = screen.list.Content.Object.GetComponent<Control>()!;
    }

    [Template("Items/GrowthFundStep")]
    private static void Step(GrowthFundOfferCeilView step)
    {
        // Shrinks the check mark from double to normal size in a quarter of a second, like a
        // stamp. IsOnEnable is false, so showing a row that is already done does not play it; the
        // step gets it through claimAnimations to start it itself.
        var stamp = new ScaleTweener
        {
            startValue = new Vector3(2),
            endValue = Vector3.One,
            duration = 0.25f,
            animationCurve = new Curve(new(0, 0), new(1, 1)),
            isLoop = false,
            IsOnEnable = false,
        };
        step.claimAnimations = [stamp];
        step.claimButtonAudioKey = "reward";
        // The claim button and the check mark occupy the same place on the right. The button is
        // hidden in the Done state and the mark is visible only then, so they never overlap. The
        // tweener attached to the mark is the same object as in claimAnimations.
        step.At(Box(ContentWidth, 180)).Has(step.row = ListRow(
            RowPicture(step.iconImage = EmptyImage()),
            RowText(step.rewardCountText = Text(), Left(400, 46).Sized(440, 72)),
            RowText(step.completeLevelText = Text(), Left(400, -4).Sized(440, 40), Small),
            step.levelsCompletedCount = RowProgress().At(Left(390, -48).Sized(420, 38)),
            step.claimButton = CompactButton(Green, step.claimText = Text(), step.lockImage = Art("Lock"))
                .At(Right(144, 4)).HiddenIn(RowState.Done),
            Art("Check", Right(144, 4).Sized(104, 96)).With(stamp).VisibleIn(RowState.Done)).At(Stretch()));
    }

    /// <summary>
    /// Has gives back the view it was called on, which lets the sound key be set at the end of the
    /// one expression.
    /// </summary>
    [Template("Layouts/GrowthFundPopUpLayout")]
    private static void Popup(GrowthFundPopUpLayout screen) => screen.OverlayWithBalance().Has(
        Dialog(Teal, screen.purchaseFundText = Text(), screen.closeButton = CloseButton(),
            Showcase(Lagoon, Box(ContentWidth, 540),
                Hero("Diamonds3", Center(0, 50).Sized(460, 380), Cyan),
                Art("Vault", BottomLeft(130, 150).Sized(220, 240)),
                Art("Diamonds2", BottomRight(130, 130).Sized(200, 190)),
                screen.rewardCountText = Text(Title.On(Lagoon), Bottom(70).Sized(400, 100))),
            Paragraph(screen.growthFundPopUpDescription = Text()),
            screen.priceView = OfferItems.BuyButton(out screen.buyButton))).buyButtonAudioKey = "coin";

    /// <summary>
    /// The badge is stored in the view while the arguments of AsSideButton are evaluated, so it
    /// already exists when Explained reads it to attach the second explanation.
    /// </summary>
    [Template("MenuButtons/GrowthFundOfferButton")]
    private static void MenuButton(GrowthFundOfferButton button) =>
        button.AsSideButton(Teal, "Vault", button.headerText = Text(), button.notification = Badge())
            .Explained("explain_fund", button.notification, "explain_reward_notice");
}
