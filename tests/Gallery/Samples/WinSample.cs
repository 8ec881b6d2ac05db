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

/// A battle that was won.
internal static class WinSample
{
    [Template("Samples/Win")]
    private static void Scene(Scene scene) => scene.Has(new Battlefield("Samples/WinPage"));

    [Template("Samples/WinPage")]
    private static void Win(CanvasRoot page) => page.Has(
        Veil(0.72f),
        Adorn(Ornaments.Blur, Top(460).Sized(2000, 1700), Color.Hex("#1838C8E0")),
        Shine(Top(420).Sized(1500, 1500), Gem, 0.8f),
        Glow(Top(420).Sized(900, 900), Warm, 0.6f),
        Confetti(Top(400).Sized(1040, 720), 44),
        Art("Trophy", Top(414).Sized(860, 580)),
        Sparkles(Top(370).Sized(520, 460), 5, 110),
        Framed(Top(1106).Sized(860, 672),
            Text(Large, Top(130), "LEVEL 12").Colored(Cream),
            RewardCard(Goods, Top(346, -194).Sized(360, 330), "Coins2", "+1 240"),
            RewardCard(Goods, Top(346, 194).Sized(360, 330), "Diamonds1", "+15"),
            Panel(Well, Top(574).Sized(748, 72),
                Art("Experience", Left(42).Sized(64, 64)),
                Text(Usual, Whole(88, 0, 200, 0), "Account level bonus").ToTheLeft(),
                Amount("Coin", "+62", Strong with { Color = Coin }, Right(104).Sized(190, 64)))),
        TitleRibbon(Scarlet, Top(770).Sized(1040, 230), "VICTORY!"),
        Glow(Top(1580).Sized(1100, 420), Warm, 0.25f),
        Push(Gold, Main, Top(1580), "CLAIM x3", "Ad"),
        Push(Grey, Medium, Top(1770), "No thanks"));
}
