/*
 * Shows a quest dialog over a level background. One template opens the scene and names the second
 * template, which holds the dialog with its tabs, milestone track and quest list. Quest builds
 * each list row with the pieces for its different states already in place, and the row's state
 * decides which of them show. Progress and rewards are fixed values, and a claim changes just the
 * row's look.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class QuestsSample
{
    /// <summary>
    /// The string must match the path of the page template below, as nothing else links the two.
    /// </summary>
    [Template("Samples/Quests")]
    private static void Scene(Scene scene) => scene.Has(new LevelBackground("Samples/QuestsPage"));

    [Template("Samples/QuestsPage")]
    private static void Quests(CanvasRoot page) => page.Has(
        Dialog(Teal, "QUESTS", CloseButton(),
            Tabs(Tab("DAILY"), Tab("WEEKLY").Has(Badge("1").At(Right(70)))).WithWidth(920),
            Showcase(Lagoon, Box(920, 320),
                TimerChip("7h 42m").At(TopLeft(166, 50)),
                HelpButton().At(TopRight(54, 52)),
                MilestoneTrack(ProgressBar(Green, 0.55f),
                    Milestone("EmptyChest", "25").InState(RewardState.Taken),
                    Milestone("WoodChest", "50").InState(RewardState.Ready),
                    Milestone("RareChest", "75"),
                    Milestone("EpicChest", "100")).At(Bottom(54, 6)).WithWidth(730),
                Art("Medal", BottomLeft(84, 150).Sized(120, 130)),
                Panel(Inset, BottomLeft(84, 54).Sized(116, 64), Text(Large, Stretch(), "55"))),
            ScrollList(Box(940, 1000),
                Quest("Swords", "Win 3 battles", 3, 3, RowState.Claimable),
                Quest(Artwork.Unit("Tank"), "Upgrade 2 units", 1, 2, RowState.InProgress),
                Quest("Coins1", "Spend 500 coins", 380, 500, RowState.InProgress),
                Quest("RareChest", "Open 3 chests", 1, 3, RowState.InProgress),
                Quest("Trophy", "Fight in the arena", 1, 1, RowState.Done))),
        MenuSample.Counters());

    /// <summary>
    /// The given state is independent of the numbers: a caller has to pass Claimable along with 3
    /// of 3, since nothing is derived from progress and goal.
    /// </summary>
    public static StateView<RowState> Quest(ImageSlot picture, string task, int progress, int goal, RowState state)
    {
        var claim = Button(Gold, "CLAIM");
        // Medal and check share one spot and have opposite conditions on Done, so one replaces the
        // other. The three buttons also share a spot, with one state each; a further RowState
        // would need its own button here.
        var row = ListRow(
            RowPicture(picture),
            RowText(task, TopLeft(370, 54).Sized(380, 56)),
            RowProgress().Set(progress, goal).At(BottomLeft(360, 62)).WithWidth(360),
            Art("Medal", Left(608, 24).Sized(84, 92)).HiddenIn(RowState.Done),
            Art("Check", Left(608, 24).Sized(84, 92)).VisibleIn(RowState.Done),
            Text(Medium, Left(608, -40).Sized(110, 50), "+15"),
            CompactButton(Blue, "GO").At(Right(132, 2)).WithWidth(216).VisibleIn(RowState.InProgress),
            claim.At(Right(132, 2)).WithWidth(216).VisibleIn(RowState.Claimable),
            CompactButton(Grey, "DONE").Disabled().At(Right(132, 2)).WithWidth(216).VisibleIn(RowState.Done));
        // The handler captures this row, so claiming swaps its button and mark without touching
        // the others.
        claim.OnClick.Subscribe(_ => row.State = RowState.Done);
        return row.InState(state);
    }
}
