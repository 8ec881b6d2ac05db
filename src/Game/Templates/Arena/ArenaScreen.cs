/*
 * Puts the stadium, with its shortcuts, timers and challenge button, and the ranking on one
 * overlay, and rearranges them when the window is wide. StadiumSide and Leaderboard return
 * controls but also set seasonTimer, dailyTimer and updatedScroller on the layout, so Screen must
 * call both. Build makes the recycled Arena/Member rows as well as the player's fixed row.
 * ColumnTitles repeats the horizontal positions used in Build, and the two have to be edited
 * together.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Arena.ArenaParts;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The arena's main screen. In a wide window the stadium stands beside the leaderboard, else above it.</summary>
internal static class ArenaScreen
{
    /// <summary>
    /// StadiumWidth splits a wide window: the stadium takes 760 units and the leaderboard starts 16
    /// further on, at 776. ListScale shrinks the list there, so a row of 128 takes up 102.4.
    /// </summary>
    private const float StadiumWidth = 760, ListScale = 0.8f, RowHeight = 128;

    // Centres of the columns in a wide window, as fractions of a row's width.
    private const float SquadX = 0.5f, SeasonX = 0.69f;

    /// <summary>
    /// In a wide window the backdrop's picture is centred at 760 / 2 = 380 from the left and 470
    /// down, behind the middle of the stadium that StadiumSide places there.
    /// </summary>
    [Template("Layouts/ArenaLayout")]
    private static void Screen(ArenaLayout screen) =>
        screen.view = screen.Overlay(CounterType.ArenaCoins | CounterType.Hard).AsView(
            StageAround(WinePage, Top(500, -120), widePicture: TopLeft(StadiumWidth / 2, 470).AtWindow(),
                StadiumSide(screen),
                Leaderboard(screen),
                TopBar(),
                HelpButton().As(ButtonRole.Info).At(TopLeft(76, 222)).Wide(TopLeft(64, 154).AtWindow()),
                CloseButton().As(ButtonRole.Close).At(TopRight(80, 222)).Wide(TopRight(56, 47).AtWindow(), 0.8f)));

    [Template("Arena/Member")]
    private static void Member(ArenaMemberPlaceCell cell) => Build(cell);

    /// <summary>
    /// Fills the cell it is given and returns it, so Member can ignore the result while Leaderboard
    /// goes on to place a new cell.
    /// </summary>
    private static ArenaMemberPlaceCell Build(ArenaMemberPlaceCell cell)
    {
        cell.rewardsViewData = RewardLooks;
        // Inner1 stands under the daily title and Inner2 under the season title, which only a wide
        // window has, so a narrow row shows the daily reward alone. The Profile button is last and
        // covers the whole row; a control that needs clicks of its own would have to come after
        // it.
        cell.AsCell(RowHeight).WithStates(PlaceStates).Has(MemberRow(
            Place().At(Left(66)),
            Face(108).At(Left(182)),
            Username(Left(430, 24).Sized(340, 54)).AlignLeft().Wide(Left(402, 24).Sized(284, 54)),
            Power().StartingLeft().At(Left(332, -28).Sized(150, 50)),
            Squad().StartingLeft().At(Anchor(SquadX, 0.5f)).OnlyInWide(),
            Group(Anchor(SeasonX, 0.5f).Sized(140, 60), Reward(InnerComponentRole.Inner2)).OnlyInWide(),
            Reward(InnerComponentRole.Inner1).At(Right(290)).Wide(Right(320)),
            Points().StartingLeft().At(Right(116).Sized(190, 70)),
            new Button().As(ButtonRole.Profile).At(Stretch()).Has(HoverHighlight())).At(Stretch(ListMargin, 0, ListMargin, 0)));
        return cell;
    }

    /// <summary>
    /// Both rewards of a row use the same Icon and Description roles inside, so the role given to
    /// this view is what keeps them apart.
    /// </summary>
    private static StatefulComponent Reward(InnerComponentRole cycle) =>
        View(Box(140, 60), Amount(EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description)).StartingLeft().At(Stretch()))
            .As(cycle);

    /// <summary>
    /// In a narrow window the stadium and the timers stand 120 left of centre, which leaves the
    /// right edge to the two shortcuts. In a wide one the whole group is confined to the left
    /// column, the offset is dropped and the shortcuts move below, side by side at -95 and 95.
    /// </summary>
    private static Control StadiumSide(ArenaLayout screen) => Group(Stretch(),
            Glow(Top(500, -120).Sized(1400, 1000), WarmLight, 0.5f).Wide(Top(470)),
            Shadow(Top(700, -120).Sized(900, 200)).Wide(Top(670)),
            Art(Stadium.Duel).At(Top(500, -120).Sized(Stadium.DuelSize.X, Stadium.DuelSize.Y)).Wide(Top(470)),
            Ribbon(Red, Text().As(TextRole.Header), width: 700, height: 150).At(Top(222)).Wide(Top(186), 0.8f),
            Shortcut(Violet, "Gift", Localize("arena_rewards_button")).As(ButtonRole.Rewards)
                .Explained("explain_arena_rewards")
                .Has(Tag(Red, Localize("new_units_header"), Small).At(TopLeft(24, 14)).WithWidth(130).As(ObjectRole.Notification))
                .At(TopRight(112, 386)).Wide(Top(900, -95), 0.88f),
            View(TopRight(112, 566).Sized(150, 150), Shortcut(Pink, "RareChest", Localize("arena_shop_button"))
                    .As(ButtonRole.ShopButton).Explained("explain_arena_coins").Has(Badge().As(ObjectRole.Notification)))
                .As(InnerComponentRole.BuyButton).Wide(Top(900, 95), 0.88f),
            Row(Timer(Text().As(TextRole.TimerHeader), out screen.seasonTimer),
                Timer(Text(Localize("arena_daily_timer_header")), out screen.dailyTimer)).At(Top(806, -120)).Wide(Top(766),
                0.95f),
            MainButton(Text().As(TextRole.Challenge), "Swords").As(ButtonRole.Challenge)
                .Has(View(Stretch(),
                        CountPill(Red, Text().As(TextRole.Notification), width: 92).At(TopRight(42, 26))
                            .GreyIn(StateRole.Disabled))
                    .WithStates(StateRole.Active, StateRole.Disabled).As(InnerComponentRole.Unknown))
                .At(Bottom(114)).Wide(Bottom(130)))
        .Wide(AlongLeft(StadiumWidth));

    /// <summary>
    /// The new label is both shown in the chip and given to the TimerView, which is attached to the
    /// chip and also handed out for the layout to keep.
    /// </summary>
    private static Control Timer(Label caption, out TimerView timer)
    {
        var time = Text();
        timer = new TimerView { timeText = time, isCompact = true };
        return Group(Box(350, 104),
            caption.Styled(Small).At(Top(18).Sized(350, 40)).Colored(Cream),
            TimerChip(time).At(Bottom(30)).WithWidth(270).With(timer));
    }

    private static Control Leaderboard(ArenaLayout screen)
    {
        // The side insets are 14 - 20 = -6, so the list reaches past its group and the scrollbar
        // has room. The cells' own margin of 20 brings the rows back to 14 from the edge.
        screen.updatedScroller =
            RecyclingList(Stretch(14 - ListMargin, 62, 14 - ListMargin, 160), spacing: 10).OfItems("Arena/Member")
            .As(ContainerRole.UpdatedScrollerContainer);
        // The player's row sits outside the scroller and so stays in view. Its strip, 132 high and
        // centred 82 above the bottom, ends at 148, within the 160 that the list leaves free.
        // Shrunk and Wide must get the same ListScale for the scaled group to fit the panel.
        return Panel(Night with { Radius = 44, BorderWidth = 4, BorderColor = OutlineColor }, Stretch(20, 880, 20, 236),
                Group(Stretch(),
                        ColumnTitles(),
                        screen.updatedScroller,
                        Build(new()).At(BottomStrip(132, 82, 14 - ListMargin)).As(InnerComponentRole.Player))
                    .Wide(Shrunk(ListScale), ListScale))
            .Wide(Stretch(StadiumWidth + 16, 118, 32, 32).AtWindow());
    }

    /// <summary>
    /// The positions match the cells in Build: 66 for the place, 290 or in a wide window 320 for
    /// the daily reward, 116 for the points.
    /// </summary>
    private static Control ColumnTitles() => Group(TopStrip(56, 32, 16),
        Title(Text().As(TextRole.ColumnHeader1), Left(66)),
        Title(Text().As(TextRole.ColumnHeader2), Left(400)).AlignLeft(),
        Title(Text(Localize("arena_squad_column")), Anchor(SquadX, 0.5f)).OnlyInWide(),
        Title(Text(Localize("arena_season_column")), Anchor(SeasonX, 0.5f)).OnlyInWide(),
        Title(Text(Localize("arena_daily_column")), Right(290)).Wide(Right(320)),
        Title(Text().As(TextRole.ColumnHeader3), Right(116)));

    /// <summary>
    /// Sets the size itself, so callers pass only a position.
    /// </summary>
    private static Label Title(Label text, Place place) =>
        text.Styled(Small).At(place.Sized(180, 44)).Colored(Muted);
}
