using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views.Tiles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

/// A green summer.
internal static class Meadow
{
    [Asset("meadow/Surroundings")]
    private static Surroundings Air() => new() { WaterLevel = CoreConstants.WATER_LINE_Y };

    /// What the weather lays on all that grows: nothing.
    [Asset("meadow/Weather")]
    private static Look Weather() => new();

    [Template("meadow/Tile/Grass.prefab")]
    private static void Grass(Model tile) => tile.Shaped("Tiles/Meadow").With(new TileMesh());

    [Template("meadow/Props/Tuft.prefab")]
    private static void Tuft(Model prop) => prop.Shaped("Tiles/Tuft");

    [Template("meadow/Props/Flowers.prefab")]
    private static void Flowers(Model prop) => prop.Shaped("Tiles/Flowers");

    [Template("meadow/Props/Firs.prefab")]
    private static void Firs(Model prop) => prop.Firs();

    [Template("meadow/Props/Oak.prefab")]
    private static void Oak(Model prop) => prop.Shaped("Trees/Oak");

    [Template("meadow/Props/Birches.prefab")]
    private static void Birches(Model prop) => prop.Shaped("Trees/Birch").Has(Shape("Trees/Birch").At(-0.2f, 0, 0.1f).Turned(70).Scaled(0.8f));

    [Template("meadow/Small/Islet.prefab")]
    private static void Islet(Model island) => island.Shaped("Islands/Islet").Has(Shape("Trees/Oak").At(0, 0.15f, 0).Scaled(1.3f));

    [Template("meadow/Small/Reef.prefab")]
    private static void Reef(Model island) => island.Shaped("Islands/Reef");

    [Template("meadow/Small/Sailboat.prefab")]
    private static void Sailboat(Model boat) => boat.Sailboat();

    [Template("meadow/Big/Mountains.prefab")]
    private static void Mountains(Model island) => island.Mountains();

    [Template("meadow/Big/Lighthouse.prefab")]
    private static void Lighthouse(Model island) => island.Shaped("Islands/Lighthouse");
}
