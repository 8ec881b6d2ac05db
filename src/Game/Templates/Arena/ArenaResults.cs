/*
 * Builds the screen that follows a fight and the popup that hands out the rewards for a place.
 * Result puts the win and the loss into one tree and lets the ResultWin and ResultLose states
 * choose what is visible; ResultSide, Climb and WinButtons supply its parts, and the column in
 * Climb is filled with Arena/Step rows. PlaceRewards relies on PlaceStates instead. Both also set
 * fields on their layouts, such as colours and the row distance, which must agree with the tree
 * built beside them.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Arena.ArenaParts;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The end of a fight, of a day and of a season.</summary>
internal static class ArenaResults
{
    /// <summary>
    /// Their sum, 112 + 14 = 126, is the distance from one step to the next. Result passes it to
    /// the layout as rowDistance, while Climb and Step use the two constants to size the rows, so a
    /// move of three places covers 378 units.
    /// </summary>
    private const float StepHeight = 112, StepSpacing = 14;

    /// <summary>Both sides, the player's move past his neighbours, and the rewards.</summary>
    [Template("Layouts/ArenaResultLayout")]
    private static void Result(ArenaResultLayout screen)
    {
        (screen.CurrencyCounters, screen.CanCounterOpenShop) =
            (CounterType.Soft | CounterType.Hard | CounterType.ArenaCoins, false);
        screen.openAudioKey = "";
        screen.closeAudioKey = "";
        screen.rewardsViewData = RewardLooks;
        // Positive and Worse are also the colours that ResultSide and Step give to a win and a
        // loss; keep them the same.
        screen.upColor = Positive;
        screen.downColor = Worse;
        screen.sameColor = Color.White;
        screen.rowDistance = StepHeight + StepSpacing;
        // The states belong to the root because the groups added below are shown or hidden by
        // them. The control group starts at alpha 0 and this method does not raise it, so the
        // finished tree is still invisible.
        screen.view = screen.At(Stretch()).With(new ControlGroup { Alpha = 0 })
            .AsView().WithStates(StateRole.ResultWin, StateRole.ResultLose);
        // The dimmer and the glows come first so that the sides, the steps and the buttons are
        // drawn over them. In a wide window the sides and rewards take the left half, the climb
        // and the buttons the right. Cancels is set on Claim, visible in a win, and on Close,
        // visible in a loss, so each outcome shows exactly one such button.
        screen.Has(
            Dim(),
            Group(Stretch(),
                Glow(Top(500).Sized(2200, 1800), Indigo.Bottom, 0.9f),
                Rays(Top(260).Sized(2000, 2000), Cyan, 0.7f).Wide(LeftHalf(220)),
                Confetti(Top(330).Sized(1060, 620)).Wide(LeftHalf(220)),
                Ribbon(Red, Text().As(TextRole.ColumnHeader1), 980, 200).At(Top(230)).Wide(LeftHalf(440))
                    .With(TimelinePresets.Pop(from: 0.7f, seconds: 0.35).PlayOnEnable())).VisibleIn(StateRole.ResultWin),
            Group(Stretch(),
                Glow(Top(500).Sized(2000, 1600), Red.Bottom, 0.45f),
                Ribbon(Grey, Text().As(TextRole.ColumnHeader2), 980, 200).At(Top(230)).Wide(LeftHalf(440)))
                .VisibleIn(StateRole.ResultLose),
            Versus(Top(510).Sized(1024, 356), ResultSide(Blue, -1).As(InnerComponentRole.Player),
                    ResultSide(Red, 1).As(InnerComponentRole.Enemy))
                .Wide(LeftHalf(110), 0.94f),
            Climb().Wide(RightHalf(190), 0.94f),
            WinButtons().VisibleIn(StateRole.ResultWin),
            MainButton(Text().As(TextRole.CloseText)).As(ButtonRole.Close).Cancels().At(Top(1560)).Wide(RightHalf(-270))
                .VisibleIn(StateRole.ResultLose),
            Row(Button(Blue, Text().As(TextRole.GarageButton)).As(ButtonRole.GarageButton).WithWidth(300),
                    Button(Grey, Text().As(TextRole.Claim)).As(ButtonRole.Claim).Cancels().WithWidth(300)
                        .VisibleIn(StateRole.ResultWin),
                    Button(Blue, Text().As(TextRole.ShopButton)).As(ButtonRole.ShopButton).WithWidth(300))
                .At(Top(1830)).Wide(RightHalf(-450)));
    }

    /// <summary>
    /// The ad and the crown occupy the same spot on the button, so they are alternatives: with both
    /// objects active one would cover the other.
    /// </summary>
    private static Control WinButtons() => Group(Stretch(),
        new Row { Spacing = 24 }.At(Top(1496).Sized(1040, 176)).Wide(LeftHalf(-300), 1.2f)
            .OfItems("Arena/RewardCard").As(ContainerRole.Container),
        MainButton(Text().As(TextRole.Buy), EmptyImage()).As(ButtonRole.Buy).At(Top(1680)).Wide(RightHalf(-270))
            .Has(Art("Ad", Left(100).Sized(100, 100)).As(ObjectRole.Ads),
                Art("Crown", Left(100).Sized(100, 100)).As(ObjectRole.Vip)));

    [Template("Layouts/ArenaRewardPopupLayout")]
    private static void PlaceRewards(ArenaRewardPopupLayout screen)
    {
        screen.rewardsViewData = RewardLooks;
        screen.placeNumberColor = Yellow;
        // The crown lies outside Place and follows the states of the root, while the badge inside
        // Place follows its own view. Both need the same place set, or a first-place crown could
        // sit on another badge. The ribbon is added after the frame so that it overlaps the
        // frame's upper edge.
        screen.view = screen.Overlay(CounterType.Hard | CounterType.ArenaCoins).AsView(
            Celebration("Trophy", WarmLight),
            Frame(Top(1290).Sized(920, 740),
                Text(Large, Top(104).Sized(800, 60)).As(TextRole.ColumnHeader1),
                Group(Top(284).Sized(170, 170),
                    Rays(Box(760, 760), Cream, 0.7f),
                    Place(170, isOnRow: false),
                    Art("Crown", Top(-18).Sized(116, 92)).VisibleIn(StateRole.ArenaFirstPlace)),
                new Row { Spacing = 20 }.At(Bottom(224).Sized(860, 252)).OfItems("Arena/PlaceRewardCard")
                    .As(ContainerRole.Container),
                Text(Medium, Bottom(60).Sized(800, 50)).Colored(Muted).As(TextRole.ColumnHeader2)).Wide(RightHalf(20)),
            Ribbon(Violet, Text().As(TextRole.Header), 1060, 220).At(Top(850)).Wide(RightHalf(430), 0.96f),
            MainButton(Text().As(TextRole.PlaceText)).As(ButtonRole.Rewards).Cancels().At(Top(1784)).Wide(RightHalf(-476)))
            .WithStates(PlaceStates);
    }

    /// <summary>
    /// Turns a side from ArenaParts into a view with its own win and loss states, apart from those
    /// of the screen. The Cost text can thus be in the Positive colour for one side and in Worse
    /// for the other.
    /// </summary>
    private static Control ResultSide(Plate color, int direction)
    {
        var side = Side(color, direction, TextRole.Rank, Text(Heading).As(TextRole.Cost)
            .ColorIn((StateRole.ResultWin, Positive), (StateRole.ResultLose, Worse)));
        // Called for its effect on side, which the caller still has to tag with the Player or
        // Enemy role.
        side.AsView().WithStates(StateRole.ResultLose, StateRole.ResultWin);
        return side;
    }

    /// <summary>
    /// The view for the steps is 540 high, enough for four rows: 4 * 112 + 3 * 14 = 490. A fifth
    /// would bring that to 616.
    /// </summary>
    private static Image Climb() => Frame(Top(1050).Sized(1000, 690),
        Row(Text(Heading).Colored(Muted).As(TextRole.Rank), Text(Heading).Colored(Muted).As(TextRole.PlaceText),
            Icon("ArrowRightBold", Box(70, 70)).As(ImageRole.ArenaPlaceIcon),
            Text(Title).Colored(Yellow).As(TextRole.NewPlaceText)).At(Top(84).Sized(800, 100)),
        View(Top(404).Sized(1040, 540),
            new Column { Spacing = StepSpacing }.At(Stretch()).OfItems("Arena/Step").As(ContainerRole.Container))
            .As(InnerComponentRole.Body));

    /// <summary>
    /// The player's step grows by 7 percent, about 8 units of height, which is less than the
    /// spacing of 14. Each other place state sets the scale back to 1, so a step that stops being
    /// the player's returns to normal size. The small view on the right has separate states for the
    /// change in rank; Idle shows neither arrow nor number.
    /// </summary>
    [Template("Arena/Step")]
    private static void Step(StatefulComponent view) => view.At(Box(930, StepHeight)).WithStates(PlaceStates).Has(MemberRow(
        Place().At(Left(66)),
        Face(96).At(Left(176)),
        Username(Left(430).Sized(360, 54)).AlignLeft(),
        Points().At(Right(270).Sized(200, 60)),
        View(Right(90).Sized(150, 70),
                Art("Up", Left(36).Sized(52, 60)).VisibleIn(StateRole.ResultWin),
                Icon("ArrowDownBold", Left(36).Sized(52, 52), Worse).VisibleIn(StateRole.ResultLose),
                Text(Heading, Right(50).Sized(80, 60)).As(TextRole.Rank).HiddenIn(StateRole.Idle)
                    .ColorIn((StateRole.ResultWin, Positive), (StateRole.ResultLose, Worse)))
            .WithStates(StateRole.Idle, StateRole.ResultWin, StateRole.ResultLose).As(InnerComponentRole.Inner1)).At(Stretch())
        .As(ObjectRole.Point)
        .OnState((StateRole state) => view.Scaled(state == StateRole.ArenaPlayerPlace ? 1.07f : 1), PlaceStates));
}
