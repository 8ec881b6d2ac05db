/*
 * Builds the splash page and the loading screen on top of it. Splash returns a new page at each
 * call, so Loading can add its text, progress bar and support button to its own copy.
 */
using Skirmish.Framework;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Loading;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.App;

internal static class LoadingScreen
{
    /// <summary>The game's emblem and name on a full page.</summary>
    public static Control Splash() => Stage(BluePage,
        StageScenery(-1, Artwork.UnitOnStand("Titan"), Artwork.Unit("Helicopter")),
        StageScenery(1, Artwork.UnitOnStand("Phoenix"), Artwork.Unit("Dragonfly")),
        Hero("Swords", Center(0, 260).Sized(520, 520), Cyan).Wide(Center(0, 200)),
        Ribbon(Red, "SKIRMISH", 1040, 230).At(Center(0, -160)).Wide(Center(0, -150)));

    [Template("LoadingScreen")]
    private static void Loading(LoadingBehaviour screen)
    {
        screen.progressDuration = 2;
        // The text and the bar are both 800 wide and centred alike, so the left-aligned text
        // starts at the bar's left edge.
        screen.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(Splash().Has(
            screen.loadingText = Text(Heading, Bottom(470).Sized(800, 80)).AlignLeft().Wide(Bottom(280)),
            screen.progressBar = ProgressBar(Green, height: 56).At(Bottom(380)).WithWidth(800).Wide(Bottom(205)),
            screen.supportButton = CompactButton(Blue, screen.supportButtonText = Text()).At(Bottom(160)).Wide(Bottom(100)))));
    }
}
