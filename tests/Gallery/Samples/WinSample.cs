/*
 * Shows a victory page over a level background, which the scene template opens by the page's path.
 * The page dims the level first, then adds glows, confetti and the trophy, and then the rewards
 * and buttons.
 */
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class WinSample
{
    [Template("Samples/Win")]
    private static void Scene(Scene scene) => scene.Has(new LevelBackground("Samples/WinPage"));

    /// <summary>
    /// The ribbon is centred on the frame's top edge: 1106 - 672 / 2 = 770. Move both together when
    /// the frame's place or height changes.
    /// </summary>
    [Template("Samples/WinPage")]
    private static void Win(CanvasRoot page) => page.Has(
        Dim(),
        Glow(Top(460).Sized(2000, 1700), Indigo.Bottom, 0.8f),
        Glow(Top(420).Sized(900, 900), WarmLight, 0.5f),
        Confetti(Top(400).Sized(1040, 720)),
        Hero("Trophy", Top(414).Sized(860, 580), Cyan),
        Frame(Top(1106).Sized(860, 672),
            Text(Heading, Top(130), "LEVEL 12").Colored(Cream),
            Row(LargeRewardCard(Indigo, "Coins2", "+1 240"), LargeRewardCard(Indigo, "Diamonds1", "+15")).At(Top(346)),
            Panel(Inset, Top(574).Sized(748, 72),
                Art("Experience", Left(42).Sized(64, 64)),
                Text(Medium, Stretch(88, 0, 200, 0), "Account level bonus").AlignLeft(),
                Amount("Coin", "+62", Large).At(Right(104)))),
        Ribbon(Red, "VICTORY!", 1040, 230).At(Top(770)),
        MainButton("CLAIM x3", "Ad").At(Top(1580)),
        Button(Grey, "No thanks").At(Top(1770)));
}
