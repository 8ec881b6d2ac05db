/*
 * Shows a battle pass page: a season banner, progress towards the next level and a scrolling track
 * of rewards. Step builds a level of the track with one free reward and any number of premium
 * ones, and compares the level with ReachedLevel to mark it as reached or upcoming.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class PassSample
{
    /// <summary>
    /// Splits the track: steps 5 to 7 are reached, 8 to 10 upcoming. The reward states and the "8"
    /// on the level badge are written out separately, so they must change with it.
    /// </summary>
    private const int ReachedLevel = 7;

    /// <summary>
    /// The track starts at 696, below the header placed at 636, and its negative side insets let it
    /// reach 24 past the page on both sides. The badge on CLAIM ALL says 1, matching the single
    /// Ready step.
    /// </summary>
    [Template("Samples/Pass")]
    private static void Pass(CanvasRoot page) => page.Has(Page(BluePage,
        SideScenery(-1, "Coins3", "Star"),
        SideScenery(1, "OpenEpicChest", "Star"),
        TrackList(Stretch(-24, 696, -24, BottomBarHeight),
            Step(5, RewardState.Taken, ("Coins1", "500"), ("Diamonds1", "50"), ("EpicKey", "1")),
            Step(6, RewardState.Taken, ("RareKey", "1"), ("Coins2", "3 000"), ("Spark", "10")),
            Step(7, RewardState.Ready, ("Diamonds1", "15"), ("EpicChest", "1"), ("Token", "20")),
            Step(8, RewardState.Plain, ("Token", "8"), ("Diamonds2", "120"), ("Spark", "15")),
            Step(9, RewardState.Plain, ("RareChest", "1"), ("Coins3", "8 000"), ("EpicKey", "2")),
            Step(10, RewardState.Plain, ("Coins2", "2 000"), ("Diamonds3", "400"), ("EpicChest", "2"))),
        Banner(Sky, 436,
            Hero(Artwork.Unit("Bastion", -35), Top(304, 200).Sized(310, 250), Cyan),
            Art("EpicChest", Top(336, 410).Sized(210, 180))),
        Ribbon(Violet, "BATTLE PASS", width: 760).At(Top(100)),
        HelpButton().At(TopLeft(76, 80)),
        CloseButton().At(TopRight(80, 80)),
        Text(Heading.On(Blue), TopLeft(300, 226).Sized(500, 70), "IRON SEASON").AlignLeft(),
        Text(Medium.On(Blue), TopLeft(300, 286).Sized(500, 50), "Win battles, earn rewards!").AlignLeft(),
        TimerChip("12d 6h").At(TopLeft(194, 366)),
        TrackHeader("FREE", "PREMIUM", CompactButton(Green, "UNLOCK")).At(Top(636)),
        Bar(AlongTop(140, 436),
            ProgressBar(Green, height: 56).Set(60, 100).WithWidth(860),
            Art("Star", Center(-440, 4).Sized(104, 104)),
            LevelBadge(Blue, "8").At(Center(446))),
        BottomBar(Button(Gold, "CLAIM ALL").WithWidth(560).Has(Badge("1")))));

    /// <summary>
    /// The state applies to the free reward only; premium ones are shown locked even on reached
    /// levels, in line with the UNLOCK button in the header. Step 7 thus has a ready free card
    /// beside two locked ones.
    /// </summary>
    private static Control Step(
        int level, RewardState state, (string Picture, string Amount) free, params (string Picture, string Amount)[] premium) =>
        TrackStep($"{level}",
                ListRewardCard(Indigo, free.Picture, free.Amount).InState(state),
                [.. premium.Select(reward => ListRewardCard(Epic, reward.Picture, reward.Amount).InState(RewardState.Locked))])
            .InState(level <= ReachedLevel ? TrackState.Reached : TrackState.Upcoming);
}
