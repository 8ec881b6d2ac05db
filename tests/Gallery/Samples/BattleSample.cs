using Skirmish.Templates;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Hud;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// What lies over a battle.
internal static class BattleSample
{
    [Template("Samples/Battle")]
    private static void Battle(CanvasRoot page) => page.Has(
        BattleBar(Text(OnButton with { Size = 42 }, text: "LEVEL 12"),
            Share(Palette.Owners[0], 4), Share(Palette.Neutral.Times(0.7f), 2.5f), Share(Palette.Owners[1], 2.4f), Share(Palette.Owners[2], 1.6f)),
        Press(Grey with { Radius = 30 }, BottomLeft(125, 135).Sized(130, 110).AtWindow(), Icon("Restart", Middle().Sized(68, 68))),
        Ability(Gold with { Radius = 50 }, BottomRight(170, 190).AtWindow(), Icon("AirplaneTakeoff"), Price(Text(OnCard with { Size = 40 }, text: "120"))));
}
