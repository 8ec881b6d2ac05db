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

/// The quests of a day, and the chests that their points open.
internal static class QuestsSample
{
    [Template("Samples/Quests")]
    private static void Scene(Scene scene) => scene.Has(new Battlefield("Samples/QuestsPage"));

    [Template("Samples/QuestsPage")]
    private static void Quests(CanvasRoot page) => page.Has(
        Dialog(Teal, "QUESTS", Top(1050).Sized(1000, 1640),
            Panel(Well, Top(162).Sized(920, 108),
                PageTab(Middle(-226).Sized(444, 84), "DAILY", isChosen: true),
                PageTab(Middle(226).Sized(444, 84), "WEEKLY", isChosen: false).Has(Notice(Right(90), "1"))),
            Showcase(Teal with { Top = Color.Hex("#2FB5B0"), Bottom = Color.Hex("#1F6F9E") }, Top(400).Sized(920, 320), Honeycomb(Whole(), 0.07f),
                Shine(BottomLeft(457, 154).Sized(400, 400), Cream)).Has(
                TimeLeft(TopLeft(156, 50).Sized(240, 56), "7h 42m"),
                Help(TopRight(54, 52)),
                Progress(Green, Bottom(62, 6).Sized(740, 40), 0.55f),
                Art("Medal", BottomLeft(84, 158).Sized(120, 130)),
                Panel(Well with { Radius = 20 }, BottomLeft(84, 62).Sized(116, 64), Text(Strong, text: "55")),
                Chest(25, "EmptyChest", Claim.Taken),
                Chest(50, "WoodChest", Claim.Ready),
                Chest(75, "RareChest", Claim.Ahead),
                Chest(100, "EpicChest", Claim.Ahead)),
            Quest(0, "Swords", "Win 3 battles", 3, 3, 20, Claim.Ready),
            Quest(1, Unit(Units.Tank), "Upgrade 2 units", 1, 2, 15, Claim.Ahead),
            Quest(2, "Coins1", "Spend 500 coins", 380, 500, 10, Claim.Ahead),
            Quest(3, "RareChest", "Open 3 chests", 1, 3, 15, Claim.Ahead),
            Quest(4, "Trophy", "Fight in the arena", 1, 1, 25, Claim.Taken)),
        ShopSample.Header());

    private static Control Chest(int points, Subject chest, Claim state)
    {
        var stop = Group(BottomLeft(96 + points * 7.3f, 62).Sized(0, 0));
        stop.Has(
            Art(chest, Middle(0, 98).Sized(state == Claim.Ready ? 160 : 140, state == Claim.Ready ? 146 : 126))
                .Colored(state == Claim.Taken ? Color.Hex("#D0D8E8") : Color.White),
            Panel((state == Claim.Ahead ? Grey : Green).Solid(0) with { Shadow = 0 }, Middle().Sized(86, 50), Text(Note, Whole(), $"{points}")));
        if (state == Claim.Ready) stop.Has(Notice(Middle(64, 150)));
        return state == Claim.Taken ? stop.Has(Art("Check", Middle(40, 76).Sized(76, 76))) : stop;
    }

    private static Image Quest(int index, Subject picture, string task, int done, int goal, int points, Claim state)
    {
        var (button, isTaken) = (Right(132, 2).Sized(216, 0), state == Claim.Taken);
        var writing = state == Claim.Ready ? Plain with { Size = 40, Color = Cocoa } : Usual with { Size = 40, Color = isTaken ? Faded : Color.White };
        return ListRow(state, Top(680 + index * 202).Sized(920, 180),
            Panel(new Plate((state == Claim.Ready ? Warm : Ink).WithAlpha(0.36f)) { Radius = 22 }, Left(88, 4).Sized(144, 144),
                Art(picture, Middle().Sized(132, 128)).Colored(Color.White.WithAlpha(isTaken ? 0.5f : 1))),
            Text(writing, TopLeft(370, 54).Sized(380, 56), task).ToTheLeft(),
            Progress(isTaken ? Grey : Green, BottomLeft(360, 62).Sized(360, 44), done / (float)goal, $"{done} / {goal}"),
            Art(isTaken ? "Check" : "Medal", Left(608, 24).Sized(84, 92)),
            Text(Usual, Left(608, -40).Sized(110, 50), $"+{points}").Colored(isTaken ? Faded : Color.White),
            state switch
            {
                Claim.Ready => Push(Gold, Medium, button, "CLAIM"),
                Claim.Taken => Disabled(Compact, button, "DONE"),
                _ => Push(Blue, Compact, button, "GO"),
            });
    }
}
