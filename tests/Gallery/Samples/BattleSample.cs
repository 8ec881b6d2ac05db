/*
 * Draws a battle HUD from kit parts with fixed values: a level bar, a menu button and an airstrike
 * button. KitSample shows the same airstrike button on its button sheet.
 */
using Skirmish.Engine.Input;
using Skirmish.Templates;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>The kit's battle patterns. The battle benchmark draws them as its HUD.</summary>
internal static class BattleSample
{
    [Template("Kit/Battle")]
    private static void Battle(CanvasRoot page) => page.Has(
        BattleBar("LEVEL 12", Group(Stretch(), Share(2, 1), Share(1, 0.8f), Share(0, 0.5f))),
        CustomButton(Grey, 150, 130, HudCaption("Home", "MENU")).At(BottomLeft(125, 135).AtWindow())
            .Wide(BottomLeft(90, 90).AtWindow(), HudScale),
        Airstrike().At(BottomRight(170, 190).AtWindow()).Wide(BottomRight(140, 140).AtWindow(), 0.9f));

    public static Button Airstrike() =>
        AbilityButton(Icon("AirplaneTakeoff"), new Image { FillAmount = 0 }, Amount("Coin", "120", Large))
            .Has(KeyCap(Key.Digit1));

    /// <summary>
    /// Fills are cumulative, widest first: 1, 0.8 and 0.5 over the same area leave owner 0 half the
    /// bar, owner 1 the next 30% and owner 2 the last 20%.
    /// </summary>
    private static Image Share(int owner, float fill) =>
        new Image { Color = Palette.Owners[owner], FillMode = FillMode.Bar, FillAmount = fill }.At(Stretch());
}
