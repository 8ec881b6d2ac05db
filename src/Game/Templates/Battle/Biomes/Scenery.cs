/*
 * Holds what the biomes have in common: the settings for placing scenery and extension methods
 * that fill a model handed in by a template. They return the model, so a biome can go on with the
 * chain, as the snow does to cover its mountains.
 */
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Battle.Map.Views.Tiles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

/// <summary>Settings and template helpers shared by the biomes.</summary>
internal static class Scenery
{
    [Asset("Settings/ScenerySettings.asset")]
    private static ScenerySettings Settings() => new()
    {
        SideOffset = 5.5f,
        SideDepth = (Left: 0.22f, Right: 0.42f),
        SmallIslands = (Near: 4, Far: 12),
        FarWidthInTiles = 32,
        IslandSpacing = 2,
        ShoreScale = 0.9f,
        Occlusion = (Radius: 0.7f, Height: 0.1f),
    };

    /// <summary>Sets up a tile mesh. The colours are ordered by height, starting at 0.</summary>
    public static Model AsTileMesh(this Model tile, string shape, string rim, params string[] colors) =>
        tile.WithMesh(shape).With(new TileMesh
        {
            rimColor = Color.Hex(rim),
            heightColors = [.. colors.Select(Color.Hex)],
            brightnessVariation = 0.035f,
        });

    public static Model Mountains(this Model island) =>
        island.WithMesh("Islands/Mountains").Has([.. Enumerable.Range(0, 17).Select(MountainFir)]);

    // Two staggered arcs in front of the peaks.
    private static Model MountainFir(int index)
    {
        // Indices 0 to 16 give angles from -2 to 2 radians, with the middle tree, 8, at angle 0,
        // straight towards +z. The factor 0.7 on z flattens the arc.
        var (sin, cos) = MathF.SinCos(index * 0.25f - 2);
        // Even trees stand on the outer, lower arc and odd ones on the inner, higher one.
        var (radius, height) = index % 2 == 0 ? (2.85f, 0.3f) : (2.3f, 0.48f);
        // Sizes cycle through 1.1, 1.35 and 1.6. With arcs alternating every two trees, the
        // pattern repeats after six.
        return Shape("Trees/Fir").At(sin * radius, height, cos * radius * 0.7f).Rotated(index * 50)
            .Scaled(1.1f + index % 3 * 0.25f);
    }

    public static Model Sailboat(this Model boat) =>
        boat.Has(Shape("Islands/Sailboat").Rotated(130).Bobbing(0.03f, seconds: 3));
}
