using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The challenge list, the purchase of an attempt and the rewards of each place.</summary>
internal static class ArenaPopups
{
    private static readonly (Rival Rival, string Points, bool IsStronger, bool IsDefeated)[] opponents =
    [
        (Rival.Top[9], "+32", true, false),
        (Rival.Top[10], "+28", true, false),
        (Rival.Neighbours[0], "+24", false, false),
        (Rival.Neighbours[1], "+21", false, true),
        (Rival.Neighbours[2], "+18", false, false),
    ];

    /// <summary>Rows in a narrow window, cards side by side in a wide one.</summary>
    [Template("Sketch/ArenaOpponents")]
    private static void Opponents(CanvasRoot page) => page.Has(Dialog(Red, "OPPONENTS", CloseButton(),
    [
        .. opponents.Select(opponent => OpponentRow(opponent).NotInWide()),
        Row([.. opponents.Select(OpponentCard)]).AcrossColumns().OnlyInWide(),
        AttemptsLeft(),
        Row(Text(Medium, Box(430, 60), "2 free refreshes left").Colored(Muted), Button(Blue, "REFRESH", Icon("Refresh"))),
    ]));

    private static Image AttemptsLeft() => Panel(Inset, Box(ContentWidth, 92),
        Art("Swords", Left(62).Sized(76, 76)),
        Text(Medium, Stretch(120, 0, 200, 0), "Attempts left today: 3").AlignLeft(),
        AddButton().At(Right(52)));

    private static Control OpponentRow((Rival Rival, string Points, bool IsStronger, bool IsDefeated) opponent)
    {
        var rival = opponent.Rival;
        return ListRow(
                Group(Stretch(), rival.Face(148).At(Left(92, 4)), rival.SquadRow(100).At(BottomLeft(414, 68)))
                    .FadedIn(RowState.Done),
                RowText(rival.Name, TopLeft(366, 46).Sized(330, 56), Large),
                Power(rival, opponent.IsStronger, Large).At(TopRight(330, 46).Sized(180, 60)),
                Group(Right(122).Sized(216, 180),
                    Amount("Trophy", opponent.Points, Heading).At(Top(44).Sized(210, 70)),
                    CompactButton(Green, "FIGHT").At(Bottom(60)).WithWidth(208)).HiddenIn(RowState.Done),
                Group(Right(122).Sized(216, 180),
                    Art("Check", Top(62).Sized(92, 84)),
                    Text(Medium, Bottom(42).Sized(216, 50), "DEFEATED").Colored(Muted)).VisibleIn(RowState.Done))
            .At(Box(ContentWidth, 204)).InState(opponent.IsDefeated ? RowState.Done : RowState.InProgress);
    }

    private static Control OpponentCard((Rival Rival, string Points, bool IsStronger, bool IsDefeated) opponent)
    {
        var rival = opponent.Rival;
        return ListRow(
                Group(Stretch(),
                    Showcase(rival.Color, Top(156).Sized(320, 280),
                        Rays(Box(600, 600), Color.White, 0.7f), Art(rival.Picture, Center(0, -4).Sized(260, 230))),
                    AccountLevel($"{rival.Level}", 84).At(TopLeft(56, 58)),
                    rival.SquadRow(74).At(Top(462))).FadedIn(RowState.Done),
                Text(Large, Top(328).Sized(320, 60), rival.Name),
                Power(rival, opponent.IsStronger, Large).At(Top(384).Sized(300, 60)),
                Group(Bottom(112).Sized(320, 190),
                    Amount("Trophy", opponent.Points, Heading).At(Top(34).Sized(300, 80)),
                    Button(Green, "FIGHT").At(Bottom(56)).WithWidth(316)).HiddenIn(RowState.Done),
                Group(Bottom(112).Sized(320, 190),
                    Art("Check", Top(62).Sized(120, 110)),
                    Text(Large, Bottom(38).Sized(310, 60), "DEFEATED").Colored(Muted)).VisibleIn(RowState.Done))
            .At(Box(350, 726)).InState(opponent.IsDefeated ? RowState.Done : RowState.InProgress);
    }

    private static Row Power(Rival rival, bool isStronger, TextPreset preset) =>
        Amount("Power", rival.Power, preset with { Color = isStronger ? Worse : Better });

    [Template("Sketch/ArenaAttempts")]
    private static void Attempts(CanvasRoot page) => page.Has(Dialog(Red, "ATTEMPTS", CloseButton(),
        Showcase(Sunset, Box(ContentWidth, 420),
            Hero("Swords", Center(0, 24).Sized(330, 310), WarmLight),
            LevelBadge(Green, "+1", 130).At(Center(170, -70))),
        Text(Large, Box(820, 130), "One more fight today?\nYour attempts return in 7h 42m."),
        Row(Purchase(isLeft: true), Purchase(isLeft: true), Purchase(isLeft: false)),
        Text(Medium, Box(820, 50), "2 of 3 purchases left today").Colored(Muted),
        TwoLineButton(Green, "BUY ATTEMPT", "20", "Diamond")));

    private static Image Purchase(bool isLeft) =>
        Panel(Inset, Box(120, 120), Art("Swords", Box(92, 92)).Colored(Color.White.WithAlpha(isLeft ? 1 : 0.25f)));

    [Template("Sketch/ArenaRewards")]
    private static void Rewards(CanvasRoot page) => page.Has(Dialog(Violet, "PLACE REWARDS", CloseButton(),
        Tabs(Tab("DAILY"), Tab("SEASON")).Selecting(1),
        Row(Text(Medium, Box(460, 60), "The season ends in").Colored(Muted), TimerChip("3d 14h")),
        PlaceReward("1", 1, ("Diamonds2", "500"), ("Medal", "300"), ("EpicChest", "3")),
        PlaceReward("2", 2, ("Diamonds2", "400"), ("Medal", "250"), ("EpicChest", "2")),
        PlaceReward("3", 3, ("Diamonds2", "300"), ("Medal", "200"), ("EpicChest", "1")),
        PlaceReward("4-10", 4, ("Diamonds1", "150"), ("Medal", "150"), ("RareChest", "1")),
        PlaceReward("11-20", 11, ("Diamonds1", "60"), ("Medal", "100"), ("WoodChest", "1")),
        PlaceReward("21-48", 21, ("Medal", "50")),
        Text(Medium, Box(860, 54), "Your place now").Colored(Cream),
        PlaceReward("15", 15, ("Diamonds1", "60"), ("Medal", "100"), ("WoodChest", "1"))));

    private static Image PlaceReward(string places, int first, params (string Picture, string Amount)[] rewards) =>
        PlaceRow(first, isPlayer: first == Rival.Player.Place,
            first <= 3 ? PlaceBadge(first).At(Left(104)) : Text(Heading, Left(110).Sized(200, 70), places),
            Group(Right(340).Sized(660, 120), [.. rewards.Select((reward, i) =>
                Amount(reward.Picture, reward.Amount, Heading).StartingLeft().At(Left(120 + i * 220).Sized(200, 90)))]))
        .WithWidth(ContentWidth);
}
