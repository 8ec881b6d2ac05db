/*
 * Builds the quests dialog with its tabs, the quest rows, the progress chests and the menu button.
 * The dialog names the templates for its tab buttons and tab pages, and a tab page in turn names
 * those for rows and chests, so the containers are filled by key. PointsBar and the chest template
 * both rely on AsChest, which keeps the chests along the bar and the final one at its end alike.
 * Fields of the views are set while the controls are created, often by an assignment inside an
 * argument.
 */
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Events;

internal static class QuestScreens
{
    /// <summary>
    /// A tab page is HeaderHeight + ListHeight = 1390 high. The list starts 6 units below the
    /// header, and a wide window uses the lower header in the same sums.
    /// </summary>
    private const float Width = 920, HeaderHeight = 320, WideHeaderHeight = 290, ListHeight = 1070;

    [Template("Layouts/QuestsLayout")]
    private static void Screen(QuestsLayout screen) =>
        screen.component = screen.Overlay(CounterType.Soft | CounterType.Hard).AsView(
        Dialog(Teal, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Panel(Inset, Box(Width, 108),
                new Row { ExpandsChildren = true, Spacing = 8 }.At(Stretch(12)).OfItems("Quests/TabButton")
                    .As(ContainerRole.Buttons)).AcrossColumns(),
            Group(Box(Width, HeaderHeight + ListHeight)).OfItems("Quests/Tab").As(ContainerRole.Container)
                .AcrossColumns().TakesFreeHeight()));

    /// <summary>
    /// The button has two states of its own, and StateIn translates Active into the Selected look
    /// of the tab. The notification badge has its own role, so it can show on a tab whether or not
    /// that tab is selected.
    /// </summary>
    [Template("Quests/TabButton")]
    private static void TabButton(StatefulComponent view) => view.At(Box(0, 84)).WithStates(StateRole.Disabled, StateRole.Active)
        .Has(Tab(Text().As(TextRole.Description)).As(ButtonRole.Unknown).At(Stretch())
            .StateIn((StateRole.Active, TabState.Selected))
            .Has(Badge().At(Right(56, 2)).As(ObjectRole.Notification)));

    // The points bar comes last, so that flying points are drawn over the list.
    [Template("Quests/Tab")]
    private static void TabView(QuestsTabView tab) => tab.component = tab.At(Stretch()).AsView(
        tab.scrollRect = ScrollList(Stretch(-10, HeaderHeight + 6, -10, -14)).Wide(Stretch(-10, WideHeaderHeight + 6, -10, -14))
            .OfItems("Quests/Quest").As(ContainerRole.Container),
        Showcase(Lagoon, Top(HeaderHeight / 2).Sized(Width, HeaderHeight),
            TimerChip(Text().As(TextRole.Timer)).At(TopLeft(290, 48)).WithWidth(510).Wide(TopLeft(290, 42)),
            HelpButton().At(TopRight(54, 52)).As(ButtonRole.Info)).Wide(TopStrip(WideHeaderHeight, WideHeaderHeight / 2)),
        PointsBar());

    [Template("Quests/Quest")]
    private static void QuestRow(QuestView view)
    {
        // Built before the row, because its fill and its label are needed separately: the fill
        // goes to the view and the label gets a role.
        var bar = RowProgress().At(BottomLeft(364, 58)).WithWidth(368);
        view.progressImage = bar.Fill;
        view.buttonAudio = "reward";
        view.hapticType = HapticPreset.Selection;
        bar.Label.As(TextRole.Progress);
        // The inner assignment keeps the row in view.row. Its Done state swaps the point picture
        // for the check mark in the same spot, so exactly one of the two is visible.
        view.component = view.At(Box(Width, 180)).AsView(view.row = ListRow(
            RowPicture(EmptyImage().As(ImageRole.Icon)).Has(new Button().At(Stretch()).As(ButtonRole.Debug)),
            RowText(Text().As(TextRole.Description), TopLeft(366, 54).Sized(372, 56)),
            bar,
            Group(Left(614, 24).Sized(84, 92),
                Art("QuestPoint", Stretch()).HiddenIn(RowState.Done), Art("Check", Stretch()).VisibleIn(RowState.Done))
                    .As(ObjectRole.Point),
            Text(Medium, Left(614, -42).Sized(110, 50)).As(TextRole.Reward),
            ActionButton()));
    }

    /// <summary>
    /// Adds two style states to the three that AsChest has already set up. The last chest of the
    /// points bar is made by AsChest directly and does not get them.
    /// </summary>
    [Template("Quests/Chest")]
    private static void Chest(QuestProgressView view) =>
        AsChest(view).component.WithStates(StateRole.Style1, StateRole.Style2);

    /// <summary>
    /// Arguments run from the inside out: the text is created and stored, then the badge around it,
    /// and then the button that carries the badge. The explanation can therefore refer to
    /// view.notification afterwards.
    /// </summary>
    [Template("MenuButtons/QuestsMainButton")]
    private static void MenuButton(QuestsMainButton view) => view.AsSideButton(
            Teal, "QuestPoint", Localize("quests_menu_button"), view.notification = Badge(view.notificationText = Text()))
        .Explained("explain_quests", view.notification, "explain_quests_notice");

    // Disabled once the quest is claimed, so that the second click of a double click does not leave the screen.
    private static StatefulComponent ActionButton() => View(Right(132, 2).Sized(216, 100),
            RowButton(Text().As(TextRole.Description).HiddenIn(StateRole.Complete))
                .Has(Text(Large, Stretch(12, 0, 12, 4), Localize("quests_button_done")).Colored(Muted)
                .VisibleIn(StateRole.Complete))
                .DisabledIn(StateRole.Disabled, StateRole.Complete).As(ButtonRole.Action))
        .WithStates(StateRole.Active, StateRole.Disabled, StateRole.Ready, StateRole.Complete)
        .As(InnerComponentRole.ActionButton);

    private static QuestMainProgressView PointsBar()
    {
        var view = new QuestMainProgressView();
        // Its width of 730 is repeated by the chest container below, so that chests placed across
        // the container line up with the bar. Change both together.
        var bar = ProgressBar(Green).At(Bottom(54, 6)).WithWidth(730).Wide(BottomStrip(44, y: 54, margin: 190));
        // The factory makes a new picture for each flying point, since several can be in the air
        // at once.
        var counter = view.currencyCounter = new CurrencyCounter { createFlyImage = () => Art("QuestPoint", Box(84, 92)) };
        view.progressImage = bar.Fill;
        // The view covers the same area as the showcase of the tab, in both window shapes, so its
        // contents lie on top of that panel. The chests of the container spread along the bar,
        // while the last chest is fixed at the right end and kept in its own field. Flying points
        // end at the large point picture above the counter.
        view.component = view.At(Top(HeaderHeight / 2).Sized(Width, HeaderHeight))
            .Wide(TopStrip(WideHeaderHeight, WideHeaderHeight / 2)).AsView(
            bar.Has(Group(Center(0, 70).Sized(730, 0)).Wide(BottomStrip(0, y: 92))
                    .OfItems("Quests/Chest").As(ContainerRole.Container),
                view.lastProgressView = AsChest(new QuestProgressView()).At(Right(0, 70))),
            counter.At(BottomLeft(84, 54).Sized(116, 64)).Has(
                counter.endFlyPoint = Art("QuestPoint", Center(0, 96).Sized(110, 120)),
                Panel(Inset, Stretch(), counter.counterText = Text(Large, Stretch(), "0").As(TextRole.Progress))));
        return view.As(InnerComponentRole.Rewards);
    }

    /// <summary>
    /// Fills the given view rather than creating one, so it serves both a view that comes with a
    /// template and one made in PointsBar.
    /// </summary>
    private static QuestProgressView AsChest(QuestProgressView view)
    {
        // The closed chest is separate from the open one because the pulse below must move it
        // alone. It is hidden once the reward is taken, and the empty chest then appears in its
        // place.
        var closed = Art("WoodChest", Stretch()).HiddenIn(RewardState.Taken);
        var chest = EmptyImage().Has(closed, Art("EmptyChest", Stretch()).VisibleIn(RewardState.Taken));
        view.chestOpenAudio = "chest_open";
        view.hapticType = HapticPreset.Success;
        // StateIn passes the state of the view on to the milestone: Claimed becomes Taken, which
        // hides the closed chest and shows the empty one. Locked has no counterpart there. The
        // button reaches 8 units past each side, which makes a target 156 wide for a chest of 140.
        view.component = view.At(Box(140, 190)).With(view.timeline = TimelinePresets.Pulse(closed)).AsView(
                Milestone(chest, Text().As(TextRole.Reward))
                    .StateIn((StateRole.Active, RewardState.Ready), (StateRole.Claimed, RewardState.Taken)),
                new Button().At(Stretch(-8, 0, -8, 0)).Has(HoverHighlight()).As(ButtonRole.Claim).DefaultIn(StateRole.Active))
            .WithStates(StateRole.Locked, StateRole.Active, StateRole.Claimed);
        return view;
    }
}
