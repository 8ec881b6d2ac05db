/*
 * Builds one page whose six-column grid is generated from the unit ids followed by the boss ids,
 * so a new id adds its own captioned cell.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>The portraits of all units and bosses, by rarity. Needs a landscape window.</summary>
internal static class PortraitsSample
{
    /// <summary>
    /// Six cells of 440 make 2640 before gaps, inside the 4000-wide panel.
    /// </summary>
    [Template("Samples/Portraits")]
    private static void Portraits(CanvasRoot page) => page.Has(
        Panel(new Plate(Color.Hex("#8E5BE0")), Center().Sized(4000, 1920)),
        Grid(6, [.. Units.Ids.Concat(Units.BossIds).Select(id => Group(Box(440, 360),
            Art(Artwork.Unit(id, 42), Top(165).Sized(430, 330)), Text(Small, Bottom(10), id)))]).At(Center()));
}
