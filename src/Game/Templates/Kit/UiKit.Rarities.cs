/*
 * Builds patterns that take their surface from the rarity state of the view around them, through
 * OnRarity, and an emblem in neutral greys that other code tints. OnRarity looks up the colour by
 * the state's index in RarityStates, so Theme.Rarities must keep the same order.
 */
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Patterns in the colour of a rarity. The view around them declares RarityStates.
public static partial class UiKit
{
    /// <summary>
    /// The ribbon is drawn for 800 by 160, the size of the box, so change both together.
    /// </summary>
    public static Image RarityRibbon(LabelSlot title) => Decoration(null, Box(800, 160))
        .OnRarity((ribbon, color) => ribbon.Sprite = Ornaments.Ribbon(color, 800, 160))
        .Has(title.Fit(Title with { IsUpperCase = true }, Stretch(112, 10, 112, 37)));

    public static Image RarityTag(LabelSlot text) => Decoration(null, Box(250, 62))
        .OnRarity((tag, color) => tag.Sprite = Ornaments.Pennant(color, 250, 62))
        .Has(text.Fit(Medium, Stretch(24, 0, 24, 0)));

    /// <summary>
    /// Common is only the starting surface; the binding replaces it with a gradient from the
    /// rarity's bottom colour to its 0.8 shade.
    /// </summary>
    public static Image RarityShowcase(Place place, params ReadOnlySpan<Component> clipped) => Showcase(Common, place, clipped)
        .OnRarity((panel, color) => panel.Sprite = CardSurface(color with { Top = color.Bottom, Bottom = color.Shade(0.8f) }));

    /// <summary>An <see cref="Emblem"/> whose colour and glyph code sets.</summary>
    public static Image TintedEmblem(Image glyph, float size) =>
        Decoration(new Plate(Color.White, Color.Hex("#A0A0A0")).Outlined(0) with { Radius = size / 4 }, Box(size, size))
            .Has(glyph.At(Stretch(size * 0.13f)));
}
