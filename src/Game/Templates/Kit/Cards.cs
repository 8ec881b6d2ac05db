/*
 * Lays out collectible things as pressable cards and chests, and the line that chests stand on.
 * Callers create the labels, portraits and progress bars and keep hold of them to update them. The
 * methods here only give those parts a place and a surface.
 */
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Kit;

/// Things to collect: units on their cards, chests on their way.
public static class Cards
{
    /// <summary>
    /// A place is forced to 216 by 290. Without one, the button falls back to the default size in
    /// Press, 420 by 120, so the surrounding layout should set the size.
    /// </summary>
    public static Button UnitCard(Plate rarity, Place? place, Label level, Image portrait, Label name, Image progress, Label count) =>
        Press(rarity with { Radius = 30 }, place?.Sized(216, 290),
            Panel(new Plate(Color.White.WithAlpha(0.13f)) { Radius = 84 }, Top(116).Sized(168, 168), portrait.In(Middle().Sized(152, 152), 0, 0)),
            LevelTag(level),
            name.In(Bottom(79).Sized(204, 44), 0, 0),
            Groove(Bottom(34).Sized(184, 32), progress, count));

    // In the card's corner, and as wide as its text.
    private static Image LevelTag(Label level)
    {
        var tag = Panel(new Plate(Color.Hex("#1A2137F5")) { Radius = 14 }, TopLeft(10, 30).Sized(76, 40), level)
            .With(new Row { Padding = new Padding(10, 0, 10, 0) }, new FitsContent { Width = true });
        // The tag widens with its text. With the pivot on its left edge it grows to the right and
        // stays 10 from the card's side.
        tag.Transform.Pivot = new Vector2(0, 0.5f);
        return tag;
    }

    /// Rewards along a line that fills with the player's levels.
    public static Image Roadmap(Place place, Image progress, params ReadOnlySpan<Component> chests) =>
        Panel(new Plate(Color.Hex("#2A3A5CF0"), Color.Hex("#25324FF0")) { Edge = 0.36f, Shadow = 0.3f, Radius = 44 }, place.Sized(860, 200),
            Panel(new Plate(Ink) { Radius = 4 }, Top(87).Sized(640, 22), progress))
        .Has(chests);

    /// <summary>
    /// The label hangs 5 to 55 units below the chest. At 190 wide it sticks out 31 on each side, so
    /// chests closer than 190 have overlapping labels.
    /// </summary>
    public static Button Chest(Plate surface, float x, Image icon, Label level) => Press(surface with { Radius = 26 }, Top(82, x).Sized(128, 128),
        icon.In(Middle().Sized(102, 102), 0, 0),
        level.In(Bottom(-30).Sized(190, 50), 0, 0));
}
