using Skirmish.Battle.Map.Views;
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
    public static Model Ground(this Model tile, string shape, string rim, params string[] colors) =>
        tile.Shaped(shape).With(new TileMesh
        {
            rimColor = Color.Hex(rim),
            heightColors = [.. colors.Select(Color.Hex)],
            brightnessVariation = 0.035f,
        });

    public static Model Mountains(this Model island) =>
        island.Shaped("Islands/Mountains").Has([.. Enumerable.Range(0, 17).Select(i =>
    {
        var (sin, cos) = MathF.SinCos(i * 0.25f - 2);
        var radius = i % 2 == 0 ? 2.85f : 2.3f;
        return Shape("Trees/Fir").At(sin * radius, i % 2 == 0 ? 0.3f : 0.48f, cos * radius * 0.7f).Turned(i * 50)
            .Scaled(1.1f + i % 3 * 0.25f);
    })]);

    public static Model Sailboat(this Model boat) =>
        boat.Has(Shape("Islands/Sailboat").Turned(130).With(new YIdleAnimation(0.03f, 3)));
}
