using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Buttons;
using static Skirmish.Templates.Kit.ButtonSize;
using static Skirmish.Templates.Kit.Decor;
using static Skirmish.Templates.Kit.Frames;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Pictures;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Prizes;

namespace Skirmish.Gallery.Samples;

/// The battle pass: free rewards to the left of the track, paid ones to the right.
internal static class PassSample
{
    private const float Track = -150, First = 810, Step = 208;
    private const int FirstLevel = 5, Reached = 7;

    [Template("Samples/Pass")]
    private static void Pass(CanvasRoot page) => page.Has(Page(BlueRoom,
        Adorn(new Plate(Color.Hex("#4A249C"), Color.Hex("#321A78")) { Radius = 0 }, Top(1230, 207).Sized(714, 1380)).Has(Honeycomb(Whole(), 0.05f)),
        Adorn(new Plate(Ink.WithAlpha(0.34f)) { Radius = 0 }, Top(First + Step * 2.5f + 300).Sized(1128, 600)),
        Adorn(new Plate(Ink) { BorderWidth = 4, BorderColor = Contour }, Top(1230, Track).Sized(24, 1200)),
        Adorn(Green with { Shadow = 0 }, Top(First + Step * 2.5f - 350, Track).Sized(22, 700)),
        Level(5, ("Coins1", "500", Claim.Taken), ("Diamonds1", "50"), ("EpicKey", "1")),
        Level(6, ("RareKey", "1", Claim.Taken), ("Coins2", "3 000"), ("Spark", "10")),
        Level(7, ("Diamonds1", "15", Claim.Ready), ("EpicChest", "1"), ("Token", "20")),
        Level(8, ("Token", "8", Claim.Ahead), ("Diamonds2", "120"), ("Spark", "15")),
        Level(9, ("RareChest", "1", Claim.Ahead), ("Coins3", "8 000"), ("EpicKey", "2")),
        Header(),
        BottomBar(170),
        Push(Gold, Medium, Bottom(84).Sized(560, 0), "CLAIM ALL").Has(Notice(TopRight(8, 8), "1"))));

    private static Control Header() => Group(Whole(),
        Panel(new Plate(Color.Hex("#2F7BEA"), Color.Hex("#7FD0FF")) { Radius = 0 }, AlongTop(440, -4), new Mask().In(Whole(), 0, 0).Has(
            Honeycomb(Whole(), 0.08f),
            Shine(Top(290, 250).Sized(1000, 1000), Color.White, 0.4f),
            Footing(Top(420, 270).Sized(620, 110)),
            Art("EpicChest", Top(336, 410).Sized(210, 180)),
            Art(Unit(Units.Mortar, -35), Top(304, 200).Sized(310, 250)),
            Sparkles(Top(280, 280).Sized(460, 240), 5))),
        TitleRibbon(Violet, Top(100).Sized(760, 152), "BATTLE PASS"),
        Help(TopLeft(76, 80)),
        Close(TopRight(80, 80)),
        Text(Large.On(Blue), TopLeft(300, 226).Sized(500, 70), "IRON SEASON").ToTheLeft(),
        Text(Usual.On(Blue), TopLeft(300, 286).Sized(500, 50), "Win battles, earn rewards!").ToTheLeft(),
        TimeLeft(TopLeft(194, 366), "12d 6h"),
        Panel(Blue.Solid(6) with { Radius = 0, Edge = 0 }, Top(636, -357).Sized(414, 120), Text(Strong.On(Blue), Whole(24, 0, 0, 4), "FREE")),
        Panel(Violet.Solid(6) with { Radius = 0, Edge = 0 }, Top(636, 207).Sized(714, 120),
            Art("Crown", Left(92, 4).Sized(116, 100)),
            Text(Strong.On(Violet), Whole(160, 0, 300, 4), "PREMIUM").ToTheLeft(),
            Push(Green, Compact, Right(168, 2), "UNLOCK")),
        Panel(Beam, AlongTop(140, 436)),
        Progress(Green, Top(504).Sized(860, 56), 0.6f, "60 / 100"),
        Art("Star", Top(500, -440).Sized(104, 104)),
        LevelBadge(Blue, Top(504, 446).Sized(108, 108), "8"));

    private static Control Level(int level, (string Picture, string Amount, Claim State) free, params (string Picture, string Amount)[] paid) =>
        Group(Top(First + (level - FirstLevel) * Step).Sized(1080, Step),
            RewardCard(Goods, Middle(-376).Sized(236, 176), free.Picture, free.Amount, free.State),
            LevelBadge(level <= Reached ? Green : Grey, Middle(Track).Sized(112, 112), $"{level}"))
        .Has([.. paid.Select((reward, i) =>
            RewardCard(Rarities[3], Middle(78 + i * 280).Sized(236, 176), reward.Picture, reward.Amount, Claim.Locked))]);
}
