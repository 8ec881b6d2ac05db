using Skirmish.Templates;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>The battle HUD.</summary>
internal static class BattleSample
{
    [Template("Samples/Battle")]
    private static void Battle(CanvasRoot page) => page.Has(
        BattleBar("LEVEL 12",
            Share(Palette.Owners[0], 4), Share(Palette.NeutralRoof, 2.5f),
            Share(Palette.Owners[1], 2.4f), Share(Palette.Owners[2], 1.6f)),
        IconButton(Grey, "Restart", 120).At(BottomLeft(125, 135).AtWindow()),
        AbilityButton("AirplaneTakeoff", "Coin", "120").At(BottomRight(170, 190).AtWindow()));
}
