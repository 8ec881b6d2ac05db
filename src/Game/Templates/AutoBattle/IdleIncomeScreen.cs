/*
 * Builds the dialog that shows the idle income and lets the player claim it or speed it up. Screen
 * composes it from top to bottom: the showcase, the progress, the rewards and a row with two
 * buttons. The helpers that take the layout also write to its fields while they build their
 * controls, so each must run once for a layout, or the fields would point to the controls of the
 * last call. The dialog switches between Active and Complete, while the two buttons have a Claimed
 * state of their own that greys them.
 */
using Skirmish.Templates.Kit;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The income collected since the last claim, over the entry screen.</summary>
internal static class IdleIncomeScreen
{
    [Template("Layouts/IdleIncomeLayout")]
    private static void Screen(IdleIncomeLayout screen)
    {
        screen.prefabs = Host.Current.Assets.Get<RewardViews>("RewardViews");
        screen.priceViews = Host.Current.Assets.Get<PriceViews>("PriceViews");
        // The price view is assigned inside the row, so the field and the tree hold the same
        // object. The two buttons are 428 and 448 wide, 876 together, and the rest of ContentWidth
        // is left for the gap.
        screen.component = screen.Overlay(CounterType.EventCoins | CounterType.Soft).AsView(
                Dialog(Teal, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                    Showcase(Lagoon, Box(ContentWidth, 470),
                        Hero("CoinCart", Center(0, 20).Sized(520, 380), Cream).As(ObjectRole.Unknown),
                        LevelBadge(Blue, Text().As(TextRole.Header1), size: 130).At(TopLeft(94, 90)),
                        Text(Small, TopLeft(94, 172).Sized(180, 40), Localize("idle_income_level")),
                        Amount("Star", Text().As(TextRole.Reward), Large).At(Bottom(44))),
                    Progress(screen),
                    Rewards(),
                    Row((screen.priceView = SpeedUp(screen)).As(InnerComponentRole.Unknown), Claim()).At(Box(ContentWidth, 176))))
            .WithStates(StateRole.Active, StateRole.Complete);
    }

    // The notification belongs to the screen, the rest of the button to the nested view.
    private static Control Claim() => Group(Box(448, 168),
            View(Stretch(), MainButton(Text().As(TextRole.Action).GreyIn(StateRole.Claimed))
                    .GreySurfaceIn(StateRole.Claimed).WithWidth(448))
                .WithStates(StateRole.Idle, StateRole.Claimed).As(InnerComponentRole.ActionButton),
            Badge().As(ObjectRole.Notification))
        .As(ButtonRole.Claim);

    /// <summary>
    /// The timer on the left and the clock chip on the right share the line above the bar. The
    /// layout is passed on only because ProgressBar stores the bar's fill in it.
    /// </summary>
    private static Control Progress(IdleIncomeLayout screen) => Group(Box(ContentWidth, 120),
        Text(Medium, Top(20).Sized(ContentWidth, 46)).AlignLeft().As(TextRole.Timer),
        Chip("Clock", Text().As(TextRole.Description), Small).At(TopRight(144, 22)).WithWidth(288),
        ProgressBar(screen));

    private static Control ProgressBar(IdleIncomeLayout screen)
    {
        // The qualifier is needed because this method has the same name as the kit's. The bare
        // name would find only the method of this class, which has no such parameters, and the
        // call would not compile.
        var bar = UiKit.ProgressBar(Green, text: Text().As(TextRole.Progress), height: 60);
        // The layout gets just the fill to move; the text on the bar is reached by its role
        // instead.
        screen.progressImage = bar.Fill;
        return bar.At(Bottom(30)).WithWidth(ContentWidth - 6);
    }

    /// <summary>
    /// The error text and the row of rewards cover the same area. The row starts empty and is
    /// marked by its container role, so the rewards have to be added at run time.
    /// </summary>
    private static Control Rewards() => Group(Box(ContentWidth, 256),
        Text(Large, Stretch(40, 0, 40, 0)).As(TextRole.Error),
        Row().At(Stretch()).With(new ContainerView()).As(ContainerRole.Container));

    /// <summary>
    /// Fills two owners at once: the returned view gets its own component, while the controls for
    /// the other price go to fields of the layout. That is why a method that makes a price view
    /// needs the screen.
    /// </summary>
    private static RewardedVideoPriceView SpeedUp(IdleIncomeLayout screen)
    {
        var view = new RewardedVideoPriceView().At(Box(428, 120));
        // The picture itself stays empty and carries two pictures in the same place, one for ads
        // and one for VIP, which their roles tell apart.
        var picture = EmptyImage();
        picture.Has(Art("Ad", Stretch()).GreyIn(StateRole.Claimed).As(ObjectRole.Ads),
            Art("Crown", Stretch()).GreyIn(StateRole.Claimed).As(ObjectRole.Vip));
        // The group for the other price lies over the buy button and covers all of it. Its inner
        // group is left empty here, and only the pill with the time is added on the top edge.
        view.component = view.AsView(
                Button(Blue, Text().As(TextRole.Text).GreyIn(StateRole.Claimed), picture).At(Stretch()).As(ButtonRole.Buy)
                    .RequiringFocus().GreySurfaceIn(StateRole.Claimed),
                screen.otherPrice = Group(Stretch(), screen.otherPriceButton = Group(Stretch()),
                    CountPill(Teal, screen.otherPriceTime = Text(), width: 250).At(Top(-12))),
                CountPill(Violet, Text().As(TextRole.Attempts)).At(Bottom(-12)),
                Badge().As(ObjectRole.Notification))
            .WithStates(StateRole.Active, StateRole.Claimed);
        return view;
    }
}
