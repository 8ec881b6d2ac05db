/*
 * Declares four overlay dialogs together with the item templates that fill their lists. Each
 * dialog method receives a layout, builds its tree and stores the result in screen.view. Opponents
 * draws its items from Arena/Opponent, Attempts from Arena/Purchase and Rewards from
 * Arena/PlaceReward, whose rows in turn hold Arena/Reward items from ArenaParts. PlaceReward
 * builds both the recycled rows and the player's fixed row, so a change to it alters the two
 * alike.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Arena.ArenaParts;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The challenge list, the purchase of an attempt, the rewards of each place and the profile of a member.</summary>
internal static class ArenaPopups
{
    /// <summary>
    /// RowHeight sizes an opponent's cell in a narrow window, CardWidth and CardHeight in a wide
    /// one. The five columns of the wide grid need 5 * 350 = 1750 units before any spacing.
    /// </summary>
    private const float RowHeight = 220, CardWidth = 350, CardHeight = 760;

    /// <summary>Rows in a narrow window, cards side by side in a wide one.</summary>
    [Template("Layouts/ChallengeListLayout")]
    private static void Opponents(ChallengeListLayout screen) => screen.view = screen.Overlay(CounterType.Hard).AsView(
        Dialog(Red, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Grid(1, ContentWidth, RowHeight).OfItems("Arena/Opponent").As(ContainerRole.Container)
                .WhenWide((grid, isWide) => (grid.Columns, grid.CellSize) = isWide
                    ? (5, new Vector2(CardWidth, CardHeight)) : (1, new Vector2(ContentWidth, RowHeight)))
                .AcrossColumns(),
            Panel(Inset, Box(ContentWidth, 92),
                Art("Swords", Left(62).Sized(76, 76)),
                Text(Medium, Stretch(120, 0, 100, 0)).AlignLeft().As(TextRole.Description),
                AddButton().At(Right(52)).As(ButtonRole.ShopButton)),
            View(Box(ContentWidth, 120),
                    Amount(Art("Diamond").VisibleIn(StateRole.SoftCurrencyPaidButton),
                        Text().As(TextRole.Cost)).At(Left(220).Sized(400, 60)),
                    Button(Blue, Text().As(TextRole.Description), Icon("Refresh")).RequiringFocus().At(Right(212))
                        .As(ButtonRole.Buy))
                .WithStates(StateRole.FreeButton, StateRole.SoftCurrencyPaidButton).As(InnerComponentRole.BuyButton)));

    /// <summary>
    /// One template serves both shapes of the grid's cell. The first placement of each part is
    /// meant for the row 220 high, the Wide one for the card of 350 by 760, where the parts stack
    /// downwards: face at 150, name at 326, power at 384, squad at 460, and the challenge group at
    /// the bottom. Changing either cell size means checking the matching set of placements.
    /// </summary>
    [Template("Arena/Opponent")]
    private static void Opponent(ChallengeListMemberBehaviour row)
    {
        (row.weakerColor, row.strongerColor) = (Better, Worse);
        // The stretched Profile button comes before the group with the Challenge button, because
        // later children lie on top. Placed last, it would cover Challenge and take its clicks.
        row.view = row.At(Box(ContentWidth, RowHeight)).AsView(
            ListRow(
                Face(148).At(Left(92, 4)).Wide(Top(150), 1.72f),
                Username(TopLeft(366, 48).Sized(330, 56), Large).AlignLeft().Wide(Top(326).Sized(320, 60))
                    .WhenWide((name, isWide) => name.Align = isWide ? TextAlign.Center : TextAlign.Left),
                Power(Large).At(TopRight(320, 48).Sized(180, 60)).Wide(Top(384).Sized(300, 60)),
                Squad().At(BottomLeft(414, 76)).Wide(Top(460), WideUnitSize / UnitSize),
                new Button().At(Stretch()).As(ButtonRole.Profile).Has(HoverHighlight()),
                Group(Right(122).Sized(216, 200),
                        Points().At(Top(30).Sized(210, 60)),
                        Row(Text(Medium).Colored(Positive).As(TextRole.Reward), Text(Medium).Colored(Worse).As(TextRole.Cost))
                            .At(Top(78).Sized(210, 46)),
                        CompactButton(Green,
                            Text().As(TextRole.Challenge)).At(Bottom(52)).WithWidth(208).As(ButtonRole.Challenge))
                    .Wide(Bottom(130), 1.2f)).At(Stretch()));
    }

    /// <summary>
    /// The row's height of 120 equals the box of an Arena/Purchase item, so the two change
    /// together. On the buy button only the caption is fixed here; the price is a text with the
    /// Cost role.
    /// </summary>
    [Template("Layouts/ChallengeAttemptsLayout")]
    private static void Attempts(ChallengeAttemptsLayout screen) => screen.view = screen.Overlay(CounterType.Hard).AsView(
        Dialog(Red, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Sunset, Box(ContentWidth, 420),
                Hero("Swords", Center(0, 24).Sized(330, 310), WarmLight),
                LevelBadge(Green, "+1", 130).At(Center(170, -70))),
            Text(Large, Box(820, 130)).As(TextRole.MainDescription),
            new Row { Spacing = 16 }.At(Box(ContentWidth, 120)).OfItems("Arena/Purchase").As(ContainerRole.Container),
            Text(Medium, Box(820, 50)).Colored(Muted).As(TextRole.Description),
            TwoLineButton(Green, Localize("arena_attempts_buy"), Text().As(TextRole.Cost), "Diamond").As(ButtonRole.Buy)));

    /// <summary>
    /// A disabled item keeps its panel and its size and only fades the swords to a quarter of their
    /// opacity, so the row does not shift when the state changes.
    /// </summary>
    [Template("Arena/Purchase")]
    private static void Purchase(StatefulComponent view) =>
        view.At(Box(120, 120)).WithStates(StateRole.Active, StateRole.Disabled)
        .Has(Panel(Inset, Stretch(), Art("Swords", Box(92, 92)).ColorIn((StateRole.Disabled, Color.White.WithAlpha(0.25f)))));

    /// <summary>
    /// Shows the rewards of each place for the cycle chosen by the two tabs, with the player's own
    /// row kept outside the list so that it does not scroll away. The trophy appears only in a wide
    /// window.
    /// </summary>
    [Template("Layouts/ArenaRewardInfoLayout")]
    private static void Rewards(ArenaRewardInfoLayout screen)
    {
        screen.rewardsViewData = RewardLooks;
        // TimerView must be given the very label that TimerChip shows. A second Text() call would
        // leave the visible one without updates.
        var time = Text();
        // The list is wider than the content by 2 * ListMargin = 40, and each cell takes back 20
        // on either side. Its rows therefore line up with the player's row below, which is
        // ContentWidth wide with no margin, while the scrollbar gets the outer strip.
        screen.view = screen.Overlay().AsView(
            Dialog(Violet, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Hero("Trophy", Box(ContentWidth, 300), WarmLight).OnlyInWide(),
                Panel(Inset, Box(ContentWidth, 108), new Row { ExpandsChildren = true, Spacing = 8 }.At(Stretch(12))
                    .Has(CycleTab(InnerComponentRole.RewardDailyTab), CycleTab(InnerComponentRole.RewardSeasonTab))),
                Row(Text(Medium, Box(460, 60)).Colored(Muted).As(TextRole.TimerHeader),
                    TimerChip(time).With(screen.timerView = new TimerView { timeText = time, isCompact = true })),
                RecyclingList(Box(ContentWidth + 2 * ListMargin, 880), spacing: 12).OfItems("Arena/PlaceReward")
                    .As(ContainerRole.UpdatedScrollerContainer),
                Text(Medium, Box(860, 54), Localize("arena_reward_info_player")).Colored(Cream).KeepWithNext(),
                PlaceReward(Group(Box(ContentWidth, 120))).As(InnerComponentRole.Player),
                Text(Small, Box(ContentWidth, 84)).Colored(Muted).As(TextRole.Description)));
    }

    [Template("Arena/PlaceReward")]
    private static void PlaceRewardRow(UpdatedScrollerCeilView cell)
    {
        // The same height as the player's row in Rewards, so both show the shared parts alike.
        cell.AsCell(120);
        PlaceReward(cell, ListMargin);
    }

    /// <summary>
    /// Generic so that it can build on a list cell or on a plain group and return either as its own
    /// type. The margin is 0 except in the list, where rows must clear the scrollbar.
    /// </summary>
    private static T PlaceReward<T>(T row, float margin = 0) where T : Control
    {
        // Two separate sets of states on one view: the place picks the look of the row and badge,
        // the other set tells whether the place is empty. A row can thus be in first place and
        // empty at once.
        row.AsView().WithStates(PlaceStates).WithStates(StateRole.Active, StateRole.ArenaEmptyPlace);
        // The rewards and the description fill the same rectangle, 220 from the left to clear the
        // badge. The description shows only in ArenaEmptyPlace, where it stands in for the missing
        // rewards.
        return row.Has(MemberRow(
            MemberBadge(84).At(Left(110)),
            new Row { Spacing = 16, Alignment = new Vector2(0, 0.5f) }.At(Stretch(220, 0, 20, 0)).OfItems("Arena/Reward")
                .As(ContainerRole.Container),
            Text(Medium, Stretch(220, 0, 20, 0)).Colored(Muted).AlignLeft().As(TextRole.Description)
                .VisibleIn(StateRole.ArenaEmptyPlace)).At(Stretch(margin, 0, margin, 0)));
    }

    /// <summary>
    /// The width of 0 relies on ExpandsChildren in the row around it, which shares out the space.
    /// Both tabs have the same Rewards button role, so the role passed in is what tells them apart.
    /// </summary>
    private static StatefulComponent CycleTab(InnerComponentRole role) =>
        View(Box(0, 84), Tab(Text().As(TextRole.Header)).As(ButtonRole.Rewards).At(Stretch())
                .StateIn((StateRole.Active, TabState.Selected)))
            .WithStates(StateRole.Disabled, StateRole.Active).As(role);

    /// <summary>
    /// The units here come from Items/ProfileUnit, not from Arena/Unit, so changes to
    /// ArenaParts.Unit do not reach this dialog.
    /// </summary>
    [Template("Layouts/ArenaMemberProfile")]
    private static void Profile(ArenaMemberProfile screen) => screen.view = screen.Overlay().AsView(
        Dialog(Blue, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Indigo, Box(ContentWidth, 340), Rays(Left(170).Sized(760, 760), Cyan)).Has(
                Face(240).At(Left(170)),
                Username(Left(600, 80).Sized(540, 80), Heading).AlignLeft(),
                Points(Heading).StartingLeft().At(Left(450, -6).Sized(240, 80)),
                Power(Heading).Explained("explain_base_power").StartingLeft().At(Left(720, -6).Sized(240, 80))),
            SectionTitle(Violet, Text().As(TextRole.Header1), ContentWidth),
            Row().OfItems("Items/ProfileUnit").As(ContainerRole.Container)));
}
