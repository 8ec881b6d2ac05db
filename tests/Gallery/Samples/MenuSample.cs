using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Cards;
using static Skirmish.Templates.Kit.Hud;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// The menu as it is meant to look, to try the kit on.
internal static class MenuSample
{
    [Template("Samples/Menu")]
    private static void Menu(CanvasRoot page) => page.Has(
        Header(),
        Shortcut(Orange, TopLeft(106, 280), Icon("Sale"), Text(Caption, text: "-70%"), Badge(Text(Count, text: "1"))),
        Shortcut(Violet, TopLeft(106, 460), Icon("Crown", color: Cream), Text(Caption, text: "VIP")),
        Shortcut(Pink, TopLeft(106, 640), Icon("PiggyBank"), Text(Caption, text: "FUND")),
        Shortcut(Teal, TopRight(106, 280), Icon("ClipboardCheck"), Text(Caption, text: "QUESTS"), Badge(Text(Count, text: "3"))),
        Shortcut(Gold, TopRight(106, 460), Icon("TicketConfirmation"), Text(Caption, text: "PASS"), Badge(Text(Count, text: "2"))),
        Shortcut(Blue, TopRight(106, 640), Icon("FlagCheckered"), Text(Caption, text: "1d 4h")),
        Roadmap(Top(1120), Fill(Coin, 0.5f),
            Chest(Grey, -320, Icon("CheckBold", color: Done), Text(OnCard, text: "LV 10")),
            Chest(Gold, 0, Icon("TreasureChest", color: Cocoa), Text(OnCard, text: "LV 12")),
            Chest(Grey, 320, Icon("TreasureChest", color: Faded), Text(OnCard, text: "LV 15"))),
        Press(Gold with { Radius = 60 }, Top(1395).Sized(580, 190),
            Text(Huge, Top(68), "PLAY"),
            Text(OnButton with { Size = 42 }, Bottom(46), "LEVEL 12").Colored(Cream)),
        Press(Red with { Radius = 40 }, Top(1400, -410).Sized(180, 160), Icon("SwordCross", Top(62).Sized(112, 112)), Text(OnCard, Bottom(28), "ARENA")),
        Press(Blue with { Radius = 40 }, Top(1400, 410).Sized(180, 160), Icon("Robot", Top(62).Sized(112, 112)), Text(OnCard, Bottom(28), "AUTO")),
        Footer(chosen: 1));

    public static Control Header() => new Control().Has(
        LevelPlate(TopLeft(131, 90), Icon("Account", color: Cocoa), Text(Heading, text: "7")),
        Counter(TopLeft(375, 88), Icon("CircleMultiple", color: Coin), Text(Plain, text: "12 480"), More()),
        Counter(TopLeft(645, 88), Icon("Diamond", color: Gem), Text(Plain, text: "345"), More()),
        Press(Grey with { Radius = 26 }, TopRight(88, 90).Sized(96, 88), Icon("Cog", Middle().Sized(72, 72))));

    public static Image Footer(int chosen) => Tabs(
        Tab(-350, Icon("Cart"), Text(OnTab, text: "SHOP"), chosen == 0),
        Tab(0, Icon("SwordCross"), Text(OnTab, text: "BATTLE"), chosen == 1),
        Tab(350, Icon("Garage"), Text(OnTab, text: "GARAGE"), chosen == 2));
}
