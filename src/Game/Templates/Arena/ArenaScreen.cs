using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The arena's main screen. In a wide window the stadium stands beside the leaderboard, else above it.</summary>
internal static class ArenaScreen
{
    private const float StadiumWidth = 760, ListScale = 0.8f;

    // Centres of the columns in a wide window, as fractions of a row's width.
    private const float SquadX = 0.505f, SeasonX = 0.7f;

    [Template("Sketch/Arena")]
    private static void Arena(CanvasRoot page) => page.Has(
        StageAround(WinePage, Top(500, -120), widePicture: TopLeft(StadiumWidth / 2, 470).AtWindow(),
            StadiumSide(),
            Leaderboard(),
            TopBar(
                Counter("Medal", "1 240", AddButton()).At(Center(-165)).Wide(Center(-130), BarScale),
                Counter("Diamond", "345", AddButton()).At(Center(165)).Wide(Center(130), BarScale)),
            HelpButton().At(TopLeft(76, 222)).Wide(TopLeft(64, 154).AtWindow()),
            CloseButton().At(TopRight(80, 222)).Wide(TopRight(56, 47).AtWindow(), 0.8f)));

    private static Control StadiumSide() => Group(Stretch(),
            Glow(Top(500, -120).Sized(1400, 1000), WarmLight, 0.5f).Wide(Top(470)),
            Shadow(Top(700, -120).Sized(900, 200)).Wide(Top(670)),
            Art(Stadium.Duel("Titan", "Bastion")).At(Top(500, -120).Sized(716, 507)).Wide(Top(470)),
            Ribbon(Red, "ARENA", width: 700, height: 150).At(Top(222)).Wide(Top(186), 0.85f),
            Shortcut(Violet, "Gift", "REWARDS").Has(Badge()).At(TopRight(112, 386)).Wide(Top(900, -190), 0.88f),
            Shortcut(Teal, "Medal", "QUESTS").At(TopRight(112, 566)).Wide(Top(900), 0.88f),
            Shortcut(Pink, "RareChest", "SHOP").At(TopRight(112, 746)).Wide(Top(900, 190), 0.88f),
            Row(Timer("SEASON ENDS IN", "3d 14h"), Timer("DAILY REWARDS IN", "7h 42m")).At(Top(806, -120)).Wide(Top(766), 0.95f),
            MainButton("FIGHT", "Swords").Has(CountPill(Red, "3/5")).At(Bottom(114)).Wide(Bottom(148)),
            Text(Medium, Bottom(34).Sized(700, 50), "New attempts in 7h 42m").Colored(Muted).OnlyInWide())
        .Wide(AlongLeft(StadiumWidth));

    private static Control Timer(string caption, string time) => Group(Box(350, 104),
        Text(Small, Top(18).Sized(350, 40), caption).Colored(Cream),
        TimerChip(time).At(Bottom(30)).WithWidth(270));

    private static Image Leaderboard() =>
        Panel(Night with { Radius = 44, BorderWidth = 4, BorderColor = OutlineColor }, Stretch(20, 880, 20, 236),
                Group(Stretch(),
                        ColumnTitles(),
                        new Mask { Radius = 28 }.At(Stretch(14, 62, 14, 160)).Has(
                            new Column { Spacing = 10, StretchesChildren = true, Alignment = new Vector2(0.5f, 1) }
                                .Has([.. Rival.Top.Select(rival => Member(rival))]),
                            ListFade()),
                        Member(Rival.Player, isPlayer: true).At(BottomStrip(132, 82, 14)))
                    .Wide(Shrunk(ListScale), ListScale))
            .Wide(Stretch(StadiumWidth + 16, 118, 32, 32).AtWindow());

    private static Control ColumnTitles() => Group(TopStrip(56, 32, 16),
        ColumnTitle("PLAYER", Left(374)).AlignLeft(),
        ColumnTitle("SQUAD", Anchor(SquadX, 0.5f)).OnlyInWide(),
        ColumnTitle("SEASON", Anchor(SeasonX, 0.5f)).OnlyInWide(),
        ColumnTitle("DAILY", Right(290)).Wide(Right(320)),
        ColumnTitle("POINTS", Right(116)));

    private static Label ColumnTitle(string text, Place place) => Text(Small, place.Sized(280, 44), text).Colored(Muted);

    private static Image Member(Rival rival, bool isPlayer = false) => PlaceRow(rival.Place, isPlayer,
        PlaceBadge(rival.Place).At(Left(66)),
        rival.Face(108).At(Left(182)),
        Text(Medium with { Size = 40 }, Left(430, 24).Sized(340, 54), rival.Name).AlignLeft()
            .Wide(Left(402, 24).Sized(284, 54)),
        Amount("Power", rival.Power).StartingLeft().At(Left(332, -28).Sized(150, 50)),
        rival.SquadRow(106).At(Anchor(SquadX, 0.5f)).OnlyInWide(),
        SeasonReward(rival.Place).At(Anchor(SeasonX, 0.5f)).OnlyInWide(),
        Amount("Diamond", $"{rival.DailyReward}").StartingLeft().At(Right(290).Sized(130, 60)).Wide(Right(320)),
        Amount("Trophy", $"{rival.Points}", Large).StartingLeft().At(Right(116).Sized(190, 70)));

    private static Row SeasonReward(int place) => place switch
    {
        <= 3 => Amount("EpicChest", $"x{4 - place}", Large),
        <= 10 => Amount("RareChest", "x1", Large),
        _ => Amount("WoodChest", "x1", Large),
    };
}
