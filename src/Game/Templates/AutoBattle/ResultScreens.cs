using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The screens over the dimmed field: the result and the pause.</summary>
internal static class ResultScreens
{
    [Template("Sketch/AutoWin")]
    private static void Win(CanvasRoot page) => page.Has(
        Celebration(Podium.Squad("Bastion", "Volcano", "Glacier"), Cyan),
        Frame(Top(1120).Sized(900, 760),
            Text(Heading, Top(140).Sized(700, 80), "LEVEL 18").Colored(Cream),
            Row(LargeRewardCard(Indigo, "Coins2", "+1 240"), LargeRewardCard(Indigo, "Star", "+60")).At(Top(352).Sized(800, 330)),
            IncomeGain("118.00", "124.50").At(Top(622))).Wide(RightHalf(80), 0.88f),
        Ribbon(Red, "VICTORY!", 1040, 230).At(Top(744)).Wide(RightHalf(420)),
        MainButton("CLAIM x2", "Ad").At(Top(1608)).Wide(RightHalf(-356)),
        Button(Grey, "CLAIM").At(Top(1780)).Wide(RightHalf(-520)));

    /// <summary>The hourly idle income before and after the win.</summary>
    private static Image IncomeGain(string before, string after) => Panel(Inset, Box(800, 128),
        Art("Star", Left(62).Sized(96, 96)),
        Text(Small, Stretch(124, 12, 20, 74), "Idle income per hour").Colored(Muted).AlignLeft(),
        Text(Large, Stretch(124, 50, 470, 10), before).AlignLeft(),
        Icon("ArrowRightBold", Left(352, -20).Sized(56, 56), Muted),
        Text(Heading, Stretch(400, 46, 150, 6), after).Colored(Positive).AlignLeft(),
        Art("Up", Right(70).Sized(88, 96)));
}
