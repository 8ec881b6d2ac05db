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

/// All about one unit, and what its next level brings.
internal static class UnitSample
{
    [Template("Samples/Unit")]
    private static void Scene(Scene scene) => scene.Has(new Battlefield("Samples/UnitPage"));

    [Template("Samples/UnitPage")]
    private static void Card(CanvasRoot page) => page.Has(
        Dialog(Rarities[3], "STORM", Top(1052).Sized(1000, 1660),
            Showcase(Rarities[3] with { Top = Color.Hex("#8040E4"), Bottom = Color.Hex("#45209C") }, Top(388).Sized(920, 576),
                Honeycomb(Whole(), 0.06f),
                Shine(Middle().Sized(1100, 1100), Color.Hex("#FFA8E8"), 0.75f),
                Footing(Bottom(70).Sized(760, 170)),
                Art(OnStand(Units.Storm), Middle(0, 8).Sized(660, 520)),
                Sparkles(Middle(0, 30).Sized(520, 360), 7, 72)).Has(
                LevelBadge(Blue, TopLeft(100, 100).Sized(140, 140), "6"),
                Text(Note, TopLeft(100, 188), "LEVEL"),
                Tag(Rarities[3], TopRight(126, 58).Sized(210, 64), "EPIC", Usual),
                Chip(Unit(Units.Tank), TopRight(118, 136).Sized(190, 56), "TANK", Note)),
            Progress(Green, Top(682).Sized(560, 60), 1, "24 / 20").Has(
                Art("Token", Left(0).Sized(96, 96)), Art("Up", Right(4, 6).Sized(84, 90))),
            Stat(0, Gold, "Flash", "Power", "1 840", "+160"),
            Stat(1, Red, "Sword", "Damage", "128", "+12"),
            Stat(2, Pink, "Heart", "Health", "640", "+58"),
            Stat(3, Orange, "Reload", "Attack speed", "1.4", "+0.1"),
            Stat(4, Teal, "Target", "Range", "2", ""),
            Stat(5, Blue, "Speedometer", "Move speed", "1.2", ""),
            Ability(0, Violet, "LightningBolt", "Chain lightning", "Strikes jump to <color=#8CF07A>3</color> enemies nearby", isLocked: false),
            Ability(1, Locked, "ShieldHalfFull", "Static shield", "Unlocks at level 10", isLocked: true),
            ButtonRow(
                Push(Blue, Medium, Middle().Sized(300, 0), "USE"),
                PushWithPrice(Green, Middle().Sized(580, 0), "UPGRADE", "Coin", "2 400")
                    .Has(Chip("Experience", TopRight(76, 0).Sized(132, 48), "+25", Note)))),
        ShopSample.Header());

    private static Image Stat(int index, Plate color, string icon, string name, string value, string gain) =>
        Panel(Well with { Radius = 24 }, Top(796 + index / 2 * 118, index % 2 * 468 - 234).Sized(450, 102),
            Emblem(color, icon, Left(54).Sized(76, 76)),
            Text(Count with { Size = 30, Color = Faded }, TopLeft(258, 27).Sized(300, 40), name).ToTheLeft(),
            Text(Strong, BottomLeft(218, 33).Sized(220, 58), value).ToTheLeft(),
            gain == "" ? Group(Whole()) : Gain(gain));

    private static Control Gain(string gain) => Group(BottomRight(84, 34).Sized(150, 50),
        Art("Up", Left(20).Sized(40, 44)),
        Text(Usual, Whole(46, 0, 0, 0), gain).ToTheLeft().Colored(Done));

    private static Image Ability(int index, Plate color, string icon, string name, string effect, bool isLocked) =>
        ListRow(isLocked ? Claim.Locked : Claim.Ahead, Top(1176 + index * 156).Sized(920, 138),
            Emblem(color, icon, Left(72, isLocked ? 0 : 4).Sized(100, 100)),
            Text(Usual with { Size = 40 }, TopLeft(466, 42).Sized(640, 54), name).ToTheLeft().Colored(isLocked ? Faded : Color.White),
            Text(Count, TopLeft(466, 92).Sized(640, 44), effect).ToTheLeft().Colored(isLocked ? Faded : Color.Hex("#DDE8FF")),
            Art(isLocked ? "Lock" : "Check", Right(70, 2).Sized(80, 80)));

    private static Image Emblem(Plate color, string icon, Place place) => Panel(color.Solid(0) with { Radius = 20, Shadow = 0, BorderWidth = 3 }, place,
        Icon(icon, Whole(10, 13, 10, 7), color.Bottom.Times(0.5f)),
        Icon(icon, Whole(10)));
}
