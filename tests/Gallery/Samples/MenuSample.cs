/*
 * Shows a main menu over a level. The Menu template draws the page, and Scene opens it through
 * LevelBackground, which creates the page first, keeps it across scene loads and then opens the
 * level. Counters and Navigation are shared with GarageSample.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class MenuSample
{
    /// <summary>
    /// The key must match the template name on Menu, since LevelBackground loads the page by it.
    /// </summary>
    [Template("Samples/Menu")]
    private static void Scene(Scene scene) => scene.Has(new LevelBackground("Samples/MenuPage"));

    [Template("Samples/MenuPage")]
    private static void Menu(CanvasRoot page) => page.Has(
        Column(
            Shortcut(Orange, "EpicChest", "-70%").Has(Badge("1")),
            Shortcut(Violet, "Crown", "VIP"),
            Shortcut(Pink, "Coins2", "FUND")).At(TopLeft(106, 440)),
        Column(
            Shortcut(Teal, "Medal", "QUESTS").Has(Badge("3")),
            Shortcut(Indigo, "Star", "PASS").Has(Badge("2")),
            Shortcut(Blue, "Trophy", "1d 4h")).At(TopRight(106, 440)),
        Frame(Bottom(640).Sized(860, 270),
            MilestoneTrack(ProgressBar(Green, 0.7f, height: 36),
                Milestone("EmptyChest", "LV 10").InState(RewardState.Taken),
                Milestone("RareChest", "LV 12").InState(RewardState.Ready),
                Milestone("EpicChest", "LV 15")).At(Bottom(72, -36)).WithWidth(680)),
        Row(
            Shortcut(Red, "Swords", "ARENA"),
            TwoLineButton(Gold, "PLAY", "LEVEL 12"),
            Shortcut(Blue, "Power", "AUTO")).At(Bottom(370)),
        TopBar(Counters()),
        Navigation(selected: 1));

    /// <summary>
    /// The parts have fixed offsets and widths within 1080, so widening one counter means checking
    /// its neighbours.
    /// </summary>
    public static Control Counters() => Group(Top(64).Sized(1080, 100),
        LevelCounter("7", ProgressBar(Blue, 0.6f)).At(Left(127, 3)),
        Counter("Coin", "12 480", AddButton()).At(Left(436)).WithWidth(310),
        Counter("Diamond", "345", AddButton()).At(Left(774)).WithWidth(270),
        IconButton(Grey, "Cog", 84).At(Right(82)));

    /// <summary>
    /// Tabs count from zero: 0 is SHOP, 1 BATTLE and 2 GARAGE. The menu passes 1 and the garage 2.
    /// </summary>
    public static Image Navigation(int selected) => BottomBar(
        MenuTabs(MenuTab("WoodChest", "SHOP"), MenuTab("Swords", "BATTLE"), MenuTab(Artwork.Unit("Tank"), "GARAGE"))
            .Selecting(selected));
}
