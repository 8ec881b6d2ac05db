using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The end of a fight and of a season.</summary>
internal static class ArenaResults
{
    private const float StepHeight = 112;

    /// <summary>Both sides, the climb past the beaten rivals, and the rewards.</summary>
    [Template("Sketch/ArenaResult")]
    private static void Result(CanvasRoot page) => page.Has(
        Dim(),
        Glow(Top(500).Sized(2200, 1800), Indigo.Bottom, 0.9f),
        Rays(Top(260).Sized(2000, 2000), Cyan, 0.7f).Wide(LeftHalf(220)),
        Confetti(Top(330).Sized(1060, 620)).Wide(LeftHalf(220)),
        Ribbon(Red, "VICTORY!", 980, 200).At(Top(130)).Wide(LeftHalf(470)),
        Versus(Top(426).Sized(1024, 356),
                Side(Rival.Player, Blue, "510", "+24", direction: -1),
                Side(Rival.Neighbours[1], Red, "491", "-24", direction: 1))
            .Wide(LeftHalf(140), 0.94f),
        Climb().Wide(RightHalf(210), 0.94f),
        Row(ListRewardCard(Indigo, "Coins2", "+1 200"), ListRewardCard(Indigo, "Medal", "+15"),
            ListRewardCard(Indigo, "Diamonds1", "+5")).At(Top(1436)).Wide(LeftHalf(-290), 1.3f),
        MainButton("CLAIM x3", "Ad").At(Top(1632)).Wide(RightHalf(-250)),
        Row(Button(Blue, "GARAGE").WithWidth(300), Button(Grey, "CLAIM").WithWidth(300), Button(Blue, "SHOP").WithWidth(300))
            .At(Top(1800)).Wide(RightHalf(-430)));

    [Template("Sketch/ArenaSeason")]
    private static void Season(CanvasRoot page) => page.Has(
        Celebration("Trophy", WarmLight),
        Frame(Top(1290).Sized(920, 740),
            Text(Heading, Top(116).Sized(800, 70), "You finished in place"),
            Group(Top(332).Sized(184, 184),
                Rays(Box(760, 760), Cream, 0.7f),
                LevelBadge(Medals[0], "1", 184),
                Art("Crown", Top(-18).Sized(116, 92))),
            Row(RewardCard(Indigo, "Diamonds2", "500"), RewardCard(Indigo, "Medal", "300"), RewardCard(Epic, "EpicChest", "3"))
                .At(Bottom(186)).WithWidth(840)).Wide(RightHalf(20)),
        Ribbon(Violet, "SEASON 7 IS OVER", 1060, 220).At(Top(850)).Wide(RightHalf(430), 0.96f),
        MainButton("CLAIM").At(Top(1784)).Wide(RightHalf(-476)));

    /// <param name="direction">-1 puts the portrait on the left, 1 on the right.</param>
    private static Control Side(Rival rival, Plate color, string points, string change, int direction)
    {
        var isWinner = change[0] == '+';
        var (faceX, textX) = (direction * 124, direction * -86);
        return Showcase(color, Box(460, 356),
            Rays(Center(faceX, 60).Sized(520, 520), Color.White, isWinner ? 0.6f : 0.2f)).Has(
            rival.Face(160).At(Center(faceX, 62)),
            Text(Medium, Center(textX, 126).Sized(250, 50), rival.Name),
            Amount("Trophy", points, Heading).At(Center(textX, 64).Sized(240, 70)),
            Text(Heading with { Color = isWinner ? Positive : Worse }, Center(textX, -4).Sized(240, 70), change),
            rival.SquadRow(98).At(Bottom(70)));
    }

    private static Image Climb() => Frame(Top(972).Sized(1000, 700),
        Row(Text(Heading with { Color = Muted }, "PLACE 15"), Icon("ArrowRightBold", Box(70, 70), Positive),
            Text(Title with { Color = Yellow }, "13")).At(Top(84).Sized(800, 100)),
        Step(Rival.Neighbours[0], 12, change: 0),
        Step(Rival.Neighbours[1] with { Points = 491 }, 14, change: -1),
        Step(Rival.Neighbours[2], 15, change: -1),
        Glow(StepPlace(13).Sized(1160, 260), Cyan, 0.6f),
        Step(Rival.Player with { Points = 510 }, 13, change: 2).At(StepPlace(13).Sized(1040, StepHeight + 24)));

    private static Place StepPlace(int place) => Top(202 + (place - 12) * (StepHeight + 18));

    private static Image Step(Rival rival, int place, int change) => PlaceRow(place, isPlayer: change > 0,
        PlaceBadge(place).At(Left(66)),
        rival.Face(96).At(Left(176)),
        Text(Medium with { Size = 40 }, Left(430).Sized(360, 54), rival.Name).AlignLeft(),
        Amount("Trophy", $"{rival.Points}", Large).At(Right(270).Sized(200, 60)),
        change switch
        {
            > 0 => Amount("Up", $"{change}", Heading with { Color = Positive }).At(Right(90).Sized(150, 70)),
            < 0 => Amount(Icon("ArrowDownBold", null, Negative), $"{-change}", Medium with { Color = Muted })
                .At(Right(90).Sized(150, 60)),
            _ => Group(Center()),
        }).At(StepPlace(place).Sized(930, StepHeight));
}
