/*
 * Builds the battle pass offer dialogs and the card used in the last chance dialog. Controls are
 * tagged with roles, and AsView gathers them into the view that the screen receives, so moving a
 * control is harmless while changing its role breaks the link. The last chance dialog names the
 * card's template as the item of its row, which is how LastChanceCard comes into play.
 */
using Skirmish.Templates.Kit;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Events;

internal static class BattlePassOffers
{
    /// <summary>
    /// The two previews look the same and differ in role: one is for all rewards, the other for the
    /// current ones. The badge ignores the layout because the preview's column would otherwise
    /// place it as a further row; its negative offset lifts it above the preview's top edge. The
    /// input blocker comes last, so it lies over the dialog once it is activated.
    /// </summary>
    [Template("Layouts/BattlePassColumnOfferLayout")]
    private static void ColumnOffer(BattlePassColumnOfferLayout screen) => screen.view = screen.Overlay().AsView(
        Dialog(Violet, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Purple, Box(ContentWidth, 290),
                    Hero(EmptyImage().As(ImageRole.Icon), Box(280, 240), WarmLight),
                    Art("Coins3", BottomLeft(150, 90).Sized(270, 210)),
                    Art("Diamond", TopLeft(240, 60).Sized(70, 70)).Tilted(18),
                    Art("Token", TopRight(270, 70).Sized(84, 84)).Tilted(-16))
                .As(ImageRole.Background),
            Preview().Has(ValueBadge(Text().As(TextRole.BonusPower), 240).At(TopRight(110, -130)).IgnoreLayout())
                .As(InnerComponentRole.AllRewardsPreview),
            Preview().As(InnerComponentRole.CurrentRewardsPreview),
            MainButton(Text().As(TextRole.Cost)).RequiringFocus().As(ButtonRole.Buy)),
        InputBlocker().As(ObjectRole.InputBlocker).Inactive());

    [Template("Layouts/LastChanceBattlePassLayout")]
    private static void LastChance(LastChanceBattlePassLayout screen) => screen.component = screen.Overlay().AsView(
        Dialog(Red, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Group(Box(ContentWidth, 170),
                Text(Heading with { Color = Yellow }, Top(36).Sized(ContentWidth, 72)).As(TextRole.Header1),
                Text(Medium, Stretch(20, 76, 20, 0)).As(TextRole.Description)).AcrossColumns(),
            Row().OfItems("BattlePass/LastChanceColumn").As(ContainerRole.Container).AcrossColumns()),
        PointingHand().As(InnerComponentRole.TutorialHand));

    /// <summary>
    /// Each card loads the shared price and reward views itself and assigns them before its own
    /// view is built.
    /// </summary>
    [Template("BattlePass/LastChanceColumn")]
    private static void LastChanceCard(BattlePassLastChanceColumn card)
    {
        card.priceViews = Host.Current.Assets.Get<PriceViews>("PriceViews");
        card.rewardViews = Host.Current.Assets.Get<RewardViews>("RewardViews");
        // The card is tall in a narrow window and broad in a wide one, so its parts carry two
        // places. The rewards go from two columns to four while their area halves from 720 to 360,
        // so about as many cells fit: four rows of two or two rows of four.
        card.component = card.At(Box(438, 1210)).Wide(Box(900, 730)).AsView(
            Panel(Inset, Stretch()).As(ImageRole.Background),
            Showcase(Purple, Top(125).Sized(438, 250),
                    Hero(EmptyImage().As(ImageRole.Icon), Top(96).Sized(200, 160), WarmLight).Wide(Center(-220)),
                    Text(Large, Bottom(36).Sized(410, 60)).As(TextRole.Header).Wide(Center(80)))
                .Wide(Top(90).Sized(900, 180)).As(ImageRole.Frame),
            Grid(2, 186, 162).At(Top(630).Sized(410, 720)).With(new ContainerView()).As(ContainerRole.Container)
                .Wide(Top(375).Sized(860, 360)).WhenWide((grid, isWide) => grid.Columns = isWide ? 4 : 2),
            Text(Small, Bottom(178).Sized(410, 76)).As(TextRole.Description).Wide(Bottom(160).Sized(860, 50)),
            new ContainerView().At(Bottom(80).Sized(400, 120)).As(ContainerRole.Buttons),
            ValueBadge(Text().As(TextRole.Profit), 190).At(TopRight(50, 60)));
    }

    private static Image ValueBadge(Label value, float size) =>
        ProfitBadge(value, Localize("bp_offer_value"), size).As(ObjectRole.Unknown);

    /// <summary>
    /// The box is given no height of its own; the column stacks the header and the grid, and the
    /// override fixes the width so that the number of rewards does not change it.
    /// </summary>
    private static Image Preview() => Panel(Inset, Box(ContentWidth, 0),
            Text(Medium with { Color = Yellow }, Box(640, 50)).As(TextRole.Header),
            Grid(4, 196, 156).OfItems("BattlePass/Reward").As(ContainerRole.Container))
        .With(new Column { Spacing = 12, Padding = 16 }, new LayoutOverride { Width = ContentWidth });
}
