/*
 * Turns fixed hex strings into shared colours once, when the class is initialised, and hands out
 * the same values from then on. Materials and terrain stand as separate fields, while Owners is
 * picked by index: 0 is the player and 1 to 4 are the enemies, so its order matters and an index
 * of 5 is out of range. Owner is no fixed colour but a white paint with a tint share of 1, for
 * surfaces that take on whichever owner colour applies.
 */
namespace Skirmish.Templates;

/// <summary>Colours of the 3D world.</summary>
public static class Palette
{
    public static readonly Color
        Grass = Color.Hex("#6DBE3A"), Earth = Color.Hex("#D98A45"), Dune = Color.Hex("#F0C36C"), Sandstone = Color.Hex("#CF6B38"),
        Sand = Color.Hex("#F7DE9C"), Haze = Color.Hex("#F3E8CC"),
        Water = Color.Hex("#1284CC"), Foam = Color.Hex("#E4FAFF"), Snow = Color.Hex("#F7FBFF"),
        Leaf = Color.Hex("#2F9E3F"), YoungLeaf = Color.Hex("#7CC434"), Needle = Color.Hex("#0C6B4A"), Wood = Color.Hex("#96592E"),
        Rock = Color.Hex("#A3A6C4"), DarkRock = Color.Hex("#747A9E"), Masonry = Color.Hex("#9C8678"),
        Blossom = Color.Hex("#F06A9B"),
        Wall = Color.Hex("#FFF3DC"), Concrete = Color.Hex("#9AA3B5"), Steel = Color.Hex("#4A5470"), Iron = Color.Hex("#232A40"),
        Glass = Color.Hex("#5FD8FF"), Lamp = Color.Hex("#FFE27A"), Gold = Color.Hex("#FFC93C"), Warning = Color.Hex("#F5B82E"),
        Danger = Color.Hex("#E5483A"), Ice = Color.Hex("#7FDDFA"), Spark = Color.Hex("#C9A5FF"),
        Ember = Color.Hex("#FF7A1A"), Plasma = Color.Hex("#4DF0FF"), Coral = Color.Hex("#FF6F61"), Heal = Color.Hex("#5CF07A"),
        Copper = Color.Hex("#F59A4A");

    /// <summary>
    /// Kept outside Owners, so no owner index leads to it.
    /// </summary>
    public static readonly Color Neutral = Color.Hex("#C9CDD3");

    /// <summary>Roofs of neutral buildings, and the outline of buildings and vehicles.</summary>
    public static readonly Color NeutralRoof = Color.Hex("#7C88A6"), Outline = Color.Hex("#141A33");

    /// <summary>The player first, then the enemies.</summary>
    public static readonly IReadOnlyList<Color> Owners =
        [Color.Hex("#2377FF"), Color.Hex("#F2332B"), Color.Hex("#9A3FF0"), Color.Hex("#FF7F00"), Color.Hex("#00A693")];

    /// <summary>For roofs and hulls: fully replaced by the owner's tint.</summary>
    public static readonly Paint Owner = new(Color.White, TintShare: 1);
}
