/*
 * Builds the battle pass screen, the rows and reward cells of its level track, its first-launch
 * dialog and its menu button. Each method under a Template attribute receives a view, fills in its
 * fields and hangs the controls under it. The pass screen reaches the row and cell templates
 * through their asset keys in LevelList, so a key changed in one place must change in the other.
 * Both kinds of row end in Step, which adds the level marker. Controls whose content is left open
 * here carry a role or a set of states instead.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Screens;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Events;

internal static class BattlePassScreens
{
    /// <summary>
    /// On a narrow page these heights stack from the top: the banner down to 500, the points bar to
    /// 640, the column headers to 770, and then the list, which stops FooterHeight above the
    /// bottom.
    /// </summary>
    private const float BannerHeight = 500, BarHeight = 140, HeaderHeight = 130, FooterHeight = 170;
    /// <summary>
    /// Comes to 770. The column headers are centred half their height above it, at 705, so they end
    /// where the list begins.
    /// </summary>
    private const float ListTop = BannerHeight + BarHeight + HeaderHeight;

    // In a wide window, the banner is above the track, with the season at the left and the progress at the right.
    private const float TitleX = 412, ProgressX = 425, ProgressScale = 0.76f;

    private static AssetCatalog Assets => Host.Current.Assets;

    /// <summary>
    /// Several arguments fill a field of the screen while the tree is being built: LevelList sets
    /// the scroller container and Timer sets timerView. Taking such a control out of the tree also
    /// leaves its field unset.
    /// </summary>
    [Template("Layouts/BattlePassLayout")]
    private static void Pass(BattlePassLayout screen)
    {
        // Has to be set before the view is built, because the same three buttons become the
        // children of the header group below. The number is the lane from the left edge of the
        // track, and the id also picks the label.
        screen.buttonViews = [ColumnButton(0, "free", Blue), ColumnButton(1, "premium", Violet),
            ColumnButton(2, "elite", Orange)];
        screen.CanCounterOpenShop = false;
        // Later children are drawn over earlier ones, so the close button stays above the banner.
        // In a wide window the track takes a strip of WideTrackHeight along the bottom, and the
        // banner group keeps the same distance from the bottom, so the two share the window
        // without overlapping.
        screen.view = screen.Overlay(CounterType.Soft | CounterType.Hard).AsView(Page(BluePage,
            SideScenery(-1, "Coins3", "PassPoint"),
            SideScenery(1, "OpenEpicChest", "PassPoint"),
            TrackLanes(Stretch(-TrackOverhang, ListTop, -TrackOverhang, FooterHeight), LevelList(screen))
                .Wide(AlongBottom(WideTrackHeight)),
            Group(Top(ListTop - HeaderHeight / 2).Sized(TrackWidth, HeaderHeight), screen.buttonViews)
                .Wide(BottomLeft(WideTrackHeaderWidth / 2, WideTrackHeight / 2)
                    .Sized(WideTrackHeaderWidth, WideTrackHeight).AtWindow()),
            Group(Stretch(),
                    Banner(Sky, BannerHeight,
                            Hero("Crown", Bottom(220, -1000).Sized(360, 300), Cyan).NotInWide(),
                            Hero("Trophy", Bottom(220, 1000).Sized(360, 300), Cyan).NotInWide(),
                            Hero(EmptyImage().As(ImageRole.Background), Bottom(126, 290).Sized(480, 250), Cyan)
                                .Wide(Center(-95), BattlePassIcons.BannerScale))
                        .Wide(Stretch()),
                    Ribbon(Violet, Localize("bp_title"), 700, 140).At(Top(192)).Wide(Left(TitleX, 110), 0.84f),
                    IconButton(Blue, "HelpCircle", 84).As(ButtonRole.Info).At(TopRight(186, 68)).Wide(TopLeft(56, 56)),
                    Text(Heading.On(Blue), TopLeft(310, 306).Sized(520, 70)).AlignLeft().Centered(4).As(TextRole.Header),
                    Text(Medium.On(Blue), TopLeft(310, 366).Sized(520, 50)).AlignLeft().Centered(-56).As(TextRole.Description),
                    Timer(out screen.timerView).At(TopLeft(230, 442)).Wide(Left(TitleX, -130)),
                    Panel(BarSurface with { Radius = 34 }, Right(ProgressX, -36).Sized(820, 246)).OnlyInWide(),
                    PointsBar().ClearInWide().Wide(Right(ProgressX, 34).Sized(1080, BarHeight), ProgressScale),
                    Bar(AlongBottom(FooterHeight + 20, -20), ClaimAll()).ClearInWide()
                        .Wide(Right(ProgressX, -92).Sized(1080, FooterHeight + 20), ProgressScale))
                .Wide(Stretch(0, 0, 0, WideTrackHeight).AtWindow()),
            CloseButton().As(ButtonRole.Close).At(TopRight(76, 68)).Wide(TopRight(48, 48).AtWindow(), 0.9f),
            // Its target has moved after a resize.
            PointingHand().WhenWide((hand, _) => hand.Object.SetActive(false)).As(InnerComponentRole.TutorialHand)));
    }

    [Template("BattlePass/Level")]
    private static void Level(BattlePassLevelRow row)
    {
        // Stored as an array because it is used twice. A lazy query would build a second set of
        // slots for Has, and rewardParents would then point at slots that are not in the row.
        // Select passes the index, so slot 1 is lane 1.
        Control[] slots = [.. Enumerable.Range(0, 3).Select(TrackSlot)];
        row.rewardParents = [.. slots.Select(slot => slot.Transform)];
        Step(row, 208, width: 272).Has(slots);
    }

    /// <summary>
    /// This row fills lane 0 with the chest, and the space of the other lanes holds the description
    /// and progress panel. In a wide window, where the track runs sideways, that panel moves below
    /// the chest.
    /// </summary>
    [Template("BattlePass/RenewableLevel")]
    private static void RenewableLevel(BattlePassRenewableLevelRow row)
    {
        // Kept in a variable so that the pulse below scales the picture alone, while the button
        // around it and its reward badge stay still.
        var picture = Art("WoodChest", Box(220, 190));
        var chest = new Button().As(ButtonRole.Claim).At(Box(236, 200))
            .Has(picture, Badge(Text().As(TextRole.Reward)).At(TopRight(24, 24)).VisibleIn(StateRole.Active));
        // Tooltips are anchored to the button, which keeps its size while the picture inside it
        // pulses.
        row.ToolTipPosition = chest.Transform;
        // The assignment inside With both stores the timeline in the row and attaches it. The rays
        // and the badge show in the Active state of the view around the chest, and both are hidden
        // in Disabled.
        Step(row, 260, width: 640).With(row.timeline = TimelinePresets.Pulse(picture)).Has(
            TrackSlot(0).Has(View(Box(236, 200), Rays(Box(420, 420), Cream).VisibleIn(StateRole.Active), chest)
                .WithStates(StateRole.Disabled, StateRole.Active).As(InnerComponentRole.Rewards)),
            Panel(Inset, Center(212).Sized(570, 204),
                Text(Medium, Stretch(24, 12, 24, 84)).As(TextRole.Description),
                Chip("PassPoint", Text().As(TextRole.Progress)).At(Bottom(52)))
                .Wide(Center(0, -170)));
    }

    [Template("BattlePass/Reward")]
    private static void Reward(BattlePassRewardView cell)
    {
        cell.rarityColors = Rarities;
        // One colour for each lane, in the same order as the column buttons: free, premium, elite.
        cell.columnColors = [Indigo, Purple, Sunset];
        cell.rewardsViewData = Assets.Get<RewardsViewData>("RewardsViewData");
        cell.randomTokenIcon = RewardCards.Loot("Token");
        // The cell has the same 236 by 176 in its place and in its layout override, so change both
        // together. MinWidth lets a layout squeeze it down to 110. The claim button covers the
        // whole card and starts inactive.
        cell.view = cell.At(Box(236, 176)).With(new LayoutOverride { MinWidth = 110, Width = 236, Height = 176 }).AsView(
            cell.card = ListRewardCard(Indigo, EmptyImage(), Text()).At(Stretch()),
            new Button().As(ButtonRole.Claim).At(Stretch()).Has(HoverHighlight()).Inactive());
    }

    /// <summary>
    /// The timer view is created by the out argument while the showcase is built, so
    /// screen.timerView is set by the time screen.view is assigned.
    /// </summary>
    [Template("Layouts/BattlePassFirstLaunchLayout")]
    private static void FirstLaunch(BattlePassFirstLaunchLayout screen) => screen.view = screen.Overlay().AsView(
        Dialog(Violet, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Indigo, Box(ContentWidth, 860),
                new Image().At(Stretch()).As(ImageRole.Frame),
                EmptyImage(Top(300).Sized(ContentWidth, 600)).As(ImageRole.Background),
                Sparkles(Top(280).Sized(760, 440), 8, 80),
                Text(Large, Bottom(190).Sized(820, 170)).As(TextRole.Description),
                Timer(out screen.timerView).At(Bottom(60))),
            MainButton(Text().As(TextRole.Start)).As(ButtonRole.Challenge)));

    [Template("MenuButtons/BattlePass")]
    private static void MenuButton(BattlePassMainButton button)
    {
        // Created ahead of the button because three places share this one badge: the notification
        // field, the side button that shows it, and the explanation that points at it.
        var badge = Badge();
        button.notificationGo = badge.Object;
        button.AsSideButton(Violet, button.icon = EmptyImage(), Localize("bp_menu_button"), button.timerView = SideTimer(),
            badge).Explained("explain_pass", badge, "explain_reward_notice");
    }

    /// <summary>In a wide window, the line stands below the ribbon.</summary>
    private static Label Centered(this Label line, float y) => line.Wide(Left(TitleX, y))
        .WhenWide((label, isWide) => label.Align = isWide ? TextAlign.Center : TextAlign.Left);

    /// <summary>
    /// The text is made inside the view first, and then the chip is built around that same text.
    /// The view is attached to the chip, so it lives and dies with the control it updates.
    /// </summary>
    private static Image Timer(out TimerView timer)
    {
        timer = new TimerView { timeText = Text().As(TextRole.Timer) };
        return TimerChip(timer.timeText).WithWidth(340).With(timer);
    }

    private static UpdatedScroller LevelList(BattlePassLayout screen)
    {
        var list = RecyclingList(Stretch(), spacing: 0);
        // The list must have been created with a scrollbar: the exclamation mark only silences the
        // compiler, and a missing one would fail here. The shift of -40 moves the bar inwards from
        // the edge of the track.
        list.scrollbar!.Transform.AnchoredPosition = new Vector2(-40, 0);
        // When the list turns horizontal, its left inset leaves room for the column buttons, which
        // stand in a block of the same width.
        list.HorizontalInWide().Wide(Stretch(WideTrackHeaderWidth, 0, 0, 0));
        // The three prefabs are the templates of this class, found by key. The scroller gets one
        // for each kind of row and one for the reward cells that go into the slots.
        return list.With(screen.battlePassUpdatedScrollerContainerView = new()
        {
            updatedScroller = list,
            battlePassRewardViewPrefab = Assets.Get<BattlePassRewardView>("BattlePass/Reward"),
            simpleLevelCellPrefab = Assets.Get<BattlePassLevelRow>("BattlePass/Level"),
            renewableCellPrefab = Assets.Get<BattlePassRenewableLevelRow>("BattlePass/RenewableLevel"),
        });
    }

    /// <summary>
    /// Shared by both row types. The upcoming and reached images and the two halves of the line
    /// have separate roles, so each can be switched or filled without the others, for example when
    /// the line above a level is complete and the line below is not.
    /// </summary>
    private static StatefulComponent Step(BattlePassLevelRowBase row, float height, float width) =>
        row.AsCell(height, width).Has(TrackStep(Text().As(TextRole.Level),
            upcoming: new Image().As(ImageRole.Background), reached: new Image().As(ImageRole.Progress),
            lineAbove: new Image().As(ImageRole.UpperProgress), lineBelow: new Image().As(ImageRole.LowerProgress)));

    /// <summary>
    /// The id serves twice: it is stored in the view and it completes the localization key, so
    /// "free" needs the text bp_column_free. A new column needs that text as well as a free lane.
    /// </summary>
    private static BattlePassColumnButtonView ColumnButton(int lane, string id, Plate color)
    {
        var button = new BattlePassColumnButtonView { Id = id };
        var icon = EmptyImage().As(ImageRole.Icon);
        var unlock = Tag(Green, Localize("bp_unlock"), Small).As(ObjectRole.Notification);
        // The pulse acts on the icon, so the header and its unlock tag keep still.
        button.View = button.InTrackLane(lane).With(button.timeLine = TimelinePresets.Pulse(icon)).AsView(
            TrackHeader(color, icon, Localize($"bp_column_{id}"), unlock).As(ButtonRole.Buy));
        return button;
    }

    /// <summary>
    /// In a wide window the bar is scaled by 0.76, so its 1080 units become about 821 and match the
    /// 820 of the panel behind it. Its scaled height of 106 fills the upper part of that panel, and
    /// the claim bar fills the rest.
    /// </summary>
    private static Image PointsBar() => Bar(AlongTop(BarHeight, BannerHeight),
        Text(Small with { Color = Muted }, Center(-70, 42).Sized(500, 40)).As(TextRole.Level),
        ProgressSlider(Green, Text().As(TextRole.Progress), EmptyImage().As(ImageRole.Progress)).As(SliderRole.Progress)
            .At(Center(-70, -10).Sized(780, 56)).As(ObjectRole.Point),
        Art("PassPoint", Center(-460, -4).Sized(104, 104)),
        LevelBadge(Blue, Text().As(TextRole.Rank)).At(Center(336, 0)),
        IconButton(Green, "InformationVariant", 84).As(ButtonRole.Challenge).At(Center(464, 0))
            .Has(View(Stretch(), Badge().VisibleIn(StateRole.Active))
                .WithStates(StateRole.Active, StateRole.Disabled).As(InnerComponentRole.TextTooltip)));

    /// <summary>
    /// The two children take turns in the same place: the claim button shows in Active and the hint
    /// about points in Disabled. The bottom inset of 20 offsets the 20 units by which the bar
    /// around it reaches below the page.
    /// </summary>
    private static StatefulComponent ClaimAll() => View(Stretch(0, 0, 0, 20),
            Button(Gold, Text().As(TextRole.ApplyText)).As(ButtonRole.Claim).WithWidth(560).VisibleIn(StateRole.Active),
            Amount("PassPoint", Localize("bp_claim_hint"), Large).WithWidth(980).VisibleIn(StateRole.Disabled))
        .WithStates(StateRole.Disabled, StateRole.Active).As(InnerComponentRole.ActionButton);
}
