/*
 * Builds the views of the supplies event: the main screen, the welcome dialog, the quest details
 * and the menu button. Each template method receives a screen or button object, builds its
 * controls and stores those that the object needs in its fields, often in the middle of an
 * argument list; other controls are only tagged with a role. The main screen delegates to Board,
 * which lays out quest cells and chests over the picture from SuppliesPicture and adds the
 * completion effect and the rewards bubble. Animations that a view must start itself pass through
 * Once.
 */
using Skirmish.Framework.Tweening;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Events.SuppliesPicture;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Events;

internal static class SuppliesScreens
{
    /// <summary>Without the row and the column of chests.</summary>
    private const int CellsPerSide = 3;

    /// <summary>
    /// The picture is 3 * 236 + 12 = 720 wide, with a margin of 6 on either side of the cells. The
    /// chests get what is left of ContentWidth, so a larger CellSize makes them smaller.
    /// </summary>
    private const float CellSize = 236, PictureSize = CellsPerSide * CellSize + 12, ChestSize = ContentWidth - PictureSize;
    private const float ChestCentre = PictureSize + ChestSize / 2;

    /// <summary>
    /// Looked up anew on each read, so Host.Current must be set before a template that uses it
    /// runs.
    /// </summary>
    private static RewardViews Cards => Host.Current.Assets.Get<RewardViews>("RewardViews");

    [Template("Layouts/FrontLineSuppliesLayout")]
    private static void Screen(FrontLineSuppliesLayout screen)
    {
        screen.cellClaimAudio = "reward";
        screen.chestClaimAudio = "chest_open";
        screen.completeAudio = "level_up";
        screen.frontLineRewardViews = Cards;
        // Arguments are evaluated before AsView is called, so the timer and all the fields that
        // Board fills are set by the time the view is assigned.
        screen.view = screen.Overlay(CounterType.Soft | CounterType.Hard).AsView(
            Dialog(Orange, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Drop(height: 360, scale: 0.72f).OnlyInWide(),
                Group(Box(ContentWidth, 136),
                    Countdown(out screen.timerView).At(Top(30)),
                    HelpButton().At(TopRight(36, 32)).As(ButtonRole.Info),
                    Text(Medium, Bottom(28).Sized(ContentWidth, 52)).As(TextRole.MainDescription)),
                Board(screen).InOwnColumn(),
                MainReward()));
    }

    [Template("Layouts/FrontLineSuppliesWelcomeLayout")]
    private static void Welcome(FrontLineSuppliesWelcomeLayout screen)
    {
        // There is no close button here, which leaves Continue as the only button of the dialog.
        screen.view = screen.Overlay().AsView(Dialog(Orange, Text().As(TextRole.Header), null,
            Drop(height: 560),
            Row(Step("Swords", TextRole.ColumnHeader1), Step("EpicChest", TextRole.ColumnHeader2)),
            MainButton(Text().As(TextRole.Start)).As(ButtonRole.Continue)));

        static Image Step(Artwork picture, TextRole role) => Panel(Inset, Box(438, 310),
            Art(picture, Top(90).Sized(160, 140)), Text(Medium, Stretch(20, 168, 20, 12)).As(role));
    }

    /// <summary>
    /// The scale applies to the inner group alone, so the frame keeps the given height while plane,
    /// crates and rays shrink together. At 0.72 the plane is about 274 wide instead of 380.
    /// </summary>
    private static Image Drop(float height, float scale = 1) => Showcase(Sky, Box(ContentWidth, height), Group(Stretch(),
        Rays(Center(130, -20).Sized(1000, 1000), Cream),
        Art(SupplyPlane, Center(-220, 150).Sized(380, 200)).Floating(2.1f),
        Art(Airdrop, Center(-220, -120).Sized(160, 200)).Tilted(8).Floating(1.5f),
        Art(Airdrop, Center(150, -20).Sized(360, 450)).Tilted(-6).Floating(1.8f)).Scaled(scale));

    /// <summary>
    /// The Debug button has no content of its own and lies exactly over the icon, so the two
    /// placements must be changed together.
    /// </summary>
    [Template("Layouts/QuestInfoLayout")]
    private static void QuestInfo(QuestInfoLayout screen)
    {
        (screen.rewardViews, screen.rewardCellSize) = (Cards, new Vector2(228, 252));
        screen.view = screen.Overlay(CounterType.Soft | CounterType.Hard).AsView(
            Dialog(Orange, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Showcase(Lagoon, Box(ContentWidth, 470),
                    Hero(EmptyImage().As(ImageRole.Icon), Top(150).Sized(230, 230), Cream),
                    new Button { HasPressAnimation = false }.At(Top(150).Sized(230, 230)).As(ButtonRole.Debug),
                    Text(Heading.On(Lagoon), Bottom(136).Sized(840, 76)).As(TextRole.Description),
                    screen.progressBar = ProgressBar(Green, text: Text().As(TextRole.Challenge), height: 56).At(Bottom(56))),
                Tag(Blue, Text().As(TextRole.Header1)).WithWidth(400),
                Group(Box(ContentWidth, 260), Row().At(Stretch()).With(new ContainerView()).As(ContainerRole.Container)),
                View(Box(640, 168), MainButton(Text().As(TextRole.Reward)).As(ButtonRole.Claim))
                    .As(InnerComponentRole.BuyButton)));
    }

    [Template("MenuButtons/FrontLineSuppliesMainButton")]
    private static void MenuButton(FrontLineSuppliesMainButton button)
    {
        // Kept in a variable because the same badge is both a child of the button and the subject
        // of its second explanation.
        var badge = Badge();
        button.view = button.AsSideButton(Orange, Airdrop, Localize("front_line_supplies_menu_button"),
            badge.As(ObjectRole.Notification), button.timerView = SideTimer())
            .Explained("explain_supplies", badge, "explain_reward_notice").AsView();
    }

    /// <summary>
    /// Lays out a square of ContentWidth: nine quest cells at the top left, a chest below each
    /// column, a chest beside each row and the epic chest in the corner where the two lines meet.
    /// </summary>
    private static Control Board(FrontLineSuppliesLayout screen)
    {
        // The centres are 124, 360 and 596, used for columns and rows alike.
        var centres = Enumerable.Range(0, CellsPerSide).Select(index => 6 + (index + 0.5f) * CellSize).ToArray();
        // Rows form the outer loop, so the index of a cell is row * 3 + column; the cell in the
        // second row and third column has index 5. Storing the cells first also ensures that the
        // controls added below are the very ones the screen holds.
        screen.questCellViews = [.. centres.SelectMany(y => centres.Select(x => Cell().At(TopLeft(x, y))))];
        screen.horizontalChestViews = [.. centres.Select(x => Chest("WoodChest", Indigo).At(TopLeft(x, ChestCentre)))];
        screen.verticalChestViews = [.. centres.Select(y => Chest("RareChest", Indigo).At(TopLeft(ChestCentre, y)))];
        screen.epicChestView = Chest("EpicChest", Sunset).At(TopLeft(ChestCentre, ChestCentre));

        // Covers the quest cells but not the chests, and also centres the completion effect on the
        // cells.
        var area = TopLeft(PictureSize / 2, PictureSize / 2).Sized(PictureSize, PictureSize);
        return Group(Box(ContentWidth, ContentWidth),
                SuppliesPicture.Create(area),
                new Image { Color = Color.Clear }.At(area).As(ObjectRole.InputBlocker))
            .Has(screen.questCellViews).Has(screen.horizontalChestViews).Has(screen.verticalChestViews)
            .Has(screen.epicChestView, Completion(screen).At(area), screen.rewardsBubble = Bubble());
    }

    /// <summary>
    /// Builds a quest cell from two siblings, the burst and the cover. The canvas group and both
    /// tweens belong to the cover, so the burst neither fades nor shrinks with it.
    /// </summary>
    private static FrontLineSuppliesQuestCellView Cell()
    {
        var cell = new FrontLineSuppliesQuestCellView();
        var burst = Group(Stretch(), Rays(Box(520, 520), Cream), Sparkles(Stretch(), 8, 70)).Inactive();
        // Both tweens share delay and duration to stay in step. They end after 0.2 + 0.45 = 0.65,
        // just before the burst's 0.7 is over.
        cell.fadeAnimation =
        [
            Once(new CanvasGroupTweener { startValue = 1, endValue = 0, duration = 0.45f, delay = 0.2f }),
            Once(new ScaleTweener { startValue = Vector3.One, endValue = new Vector3(0.4f), duration = 0.45f, delay = 0.2f }),
        ];
        // The gold face has the same bounds as the lagoon one and follows it, so it replaces the
        // plain look while it is shown.
        var cover = Group(Stretch(), new Button().At(Stretch()).As(ButtonRole.Claim).Has(
            Showcase(Lagoon, Stretch(2), Rays(Box(300, 300), Color.White, 0.3f, rayOpacity: 0.2f)),
            Showcase(Gold, Stretch(2), Rays(Box(340, 340), Cream)).Has(Badge().At(TopRight(32, 32))).As(ObjectRole.Notification),
            EmptyImage(Stretch(34, 20, 34, 66)).As(ImageRole.Icon),
            cell.progressBar = ProgressBar(Green).At(BottomStrip(38, y: 42, margin: 20)),
            HoverHighlight()));
        cover.With(cell.canvasGroup = new ControlGroup()).With(cell.fadeAnimation);
        // The timeline sits on the cell rather than on the burst, which starts inactive.
        cell.view = cell.At(Box(CellSize, CellSize)).With(cell.poofParticle = TimelinePresets.ShowFor(burst, 0.7))
            .AsView(burst, cover);
        return cell;
    }

    /// <summary>
    /// Stacks one face per state inside a single button: the closed chest, the pulsing gold one
    /// with a badge, and the empty one with a check mark. A new state needs both a face and an
    /// entry in WithStates.
    /// </summary>
    private static FrontLineSuppliesChestView Chest(Artwork picture, Plate color)
    {
        var chest = new FrontLineSuppliesChestView();
        var closed = Art(picture, Stretch(14, 14, 14, 22));
        chest.view = chest.At(Box(ChestSize - 16, ChestSize - 16)).AsView(new Button().At(Stretch()).As(ButtonRole.Claim).Has(
                Showcase(color, Stretch()).Has(closed).VisibleIn(StateRole.Active),
                Showcase(Gold, Stretch(), Rays(Box(280, 280), Cream))
                    .Has(Art(picture, Stretch(8, 8, 8, 16)).With(TimelinePresets.Pulse().PlayOnEnable()), Badge())
                    .VisibleIn(StateRole.Complete),
                Panel(Inset, Stretch(), Art("EmptyChest", Stretch(18)), Art("Check", BottomRight(40, 44).Sized(76, 76)))
                    .VisibleIn(StateRole.Claimed),
                HoverHighlight()))
            .WithStates(StateRole.Active, StateRole.Complete, StateRole.Claimed);
        return chest;
    }

    /// <summary>
    /// The claim button is hidden only in Claimed, where the check mark takes its place, so it
    /// stays visible in Disabled as well as in Complete.
    /// </summary>
    private static Control MainReward() =>
        Showcase(Sunset, Box(ContentWidth, 280), Rays(Right(160, -24).Sized(560, 560), WarmLight, 0.7f))
        .Has(Text(Medium.On(Sunset), Top(36).Sized(840, 52)).As(TextRole.Description),
            Grid(3, 168, 186).At(BottomLeft(298, 116).Sized(552, 186)).With(new ContainerView()).As(ContainerRole.Container),
            View(BottomRight(160, 116).Sized(270, 120),
                    Button(Gold, Text().As(TextRole.Unknown)).WithWidth(270).As(ButtonRole.Claim).HiddenIn(StateRole.Claimed),
                    Art("Check", Box(130, 120)).VisibleIn(StateRole.Claimed))
                .WithStates(StateRole.Disabled, StateRole.Complete, StateRole.Claimed).As(InnerComponentRole.Rewards));

    /// <summary>
    /// Prepares the confetti and the ribbon, both inactive at first, and hands the screen the
    /// animations to start them.
    /// </summary>
    private static Control Completion(FrontLineSuppliesLayout screen)
    {
        // The fall plays on enable, so it starts whenever ShowFor activates the confetti.
        var confetti = Confetti(Stretch()).With(TimelinePresets.Drop(height: 160, seconds: 1.2).PlayOnEnable()).Inactive();
        screen.showQuestsCompletedAnimation = Once(new ScaleTweener { endValue = Vector3.One, duration = 0.3f });
        // The delay holds the ribbon at full size; started together with the show tween, this one
        // ends at 1.8 + 0.2 = 2.0, before the confetti's 2.2.
        screen.hideQuestsCompletedAnimation = Once(new ScaleTweener { startValue = Vector3.One, duration = 0.2f, delay = 1.8f });
        return Group(Center(), confetti,
                Ribbon(Green, Localize("front_line_supplies_complete"), 700, 140).At(Center(0, 90))
                    .With(screen.showQuestsCompletedAnimation, screen.hideQuestsCompletedAnimation).Inactive())
            .With(screen.completeParticleSystem = TimelinePresets.ShowFor(confetti, 2.2));
    }

    /// <summary>
    /// Builds the hidden bubble that lists rewards. The divider is a factory, so each call yields a
    /// new icon to put between two rewards.
    /// </summary>
    private static FrontLineSuppliesRewardsBubble Bubble()
    {
        var bubble = new FrontLineSuppliesRewardsBubble
        {
            rewardViews = Cards,
            dividerTemplate = () => Icon("PlusThick", Box(48, 48), Cream),
            container = BubbleRow().At(Center(0, 240)),
        };
        // With a size of zero, the arrow and the row are offset from a single point. The bubble
        // ignores the pointer, so it does not take clicks from the board.
        return bubble.At(Box(0, 0)).With(new ControlGroup { ReceivesPointer = false }, TimelinePresets.Pop().PlayOnEnable())
            .Has(BubbleArrow().At(Center(0, 94)), bubble.container).Inactive();
    }

    /// <summary>
    /// Turns off looping and the start on enable, so the tween runs once when its owner starts it.
    /// It returns the same instance for use inside an initializer.
    /// </summary>
    private static TweenerBehaviour<T> Once<T>(TweenerBehaviour<T> tweener)
    {
        tweener.IsOnEnable = tweener.isLoop = false;
        return tweener;
    }
}
