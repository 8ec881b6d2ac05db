/*
 * Defines the meadow biome under keys that start with meadow/, with the same set of endings for
 * light, look and tree as the other biomes. It is the plainest of them: its look has no tint and
 * its islands keep the colours of their meshes. The shared helpers in Scenery build the tile, the
 * sailboat and the wooded mountains.
 */
using Skirmish.Battle.Map;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

internal static class Meadow
{
    /// <summary>
    /// Sets nothing but the water level, so water, sun and sky keep the defaults of
    /// WorldEnvironment. Changing those defaults changes the meadow.
    /// </summary>
    [Asset("meadow/Environment")]
    private static WorldEnvironment Lighting() => new() { WaterLevel = CoreConstants.WATER_LINE_Y };

    /// <summary>Foliage and rocks keep their own colours.</summary>
    [Asset("meadow/Weather")]
    private static Look Weather() => new();

    [Asset("meadow/Tree")]
    private static Mesh Tree() => Host.Current.Assets.Get<Mesh>("Models/Trees/Fir");

    /// <summary>
    /// Eleven colours from height 0 upwards, as many as in the other two biomes.
    /// </summary>
    [Template("meadow/Tile/Grass.prefab")]
    private static void Grass(Model tile) => tile.AsTileMesh("Tiles/Meadow", rim: "#1F6428",
        "#57B838", "#95D43F", "#D3E662", "#F1EE9C", "#DCCB8E", "#BDB08F", "#A5A9A6", "#C3C8CE", "#E0E5EC", "#FFFFFF", "#D8ECF7");

    [Template("meadow/Props/Tuft.prefab")]
    private static void Tuft(Model prop) => prop.WithMesh("Tiles/Tuft");

    [Template("meadow/Props/Flowers.prefab")]
    private static void Flowers(Model prop) => prop.WithMesh("Tiles/Flowers");

    [Template("meadow/Props/Blossoms.prefab")]
    private static void Blossoms(Model prop) => prop.WithMesh("Tiles/Blossoms");

    /// <summary>
    /// The mesh on the prop itself is the first tuft; the child adds a smaller one, turned by 140
    /// so that the pair doesn't look copied.
    /// </summary>
    [Template("meadow/Props/Grasses.prefab")]
    private static void Grasses(Model prop) =>
        prop.WithMesh("Tiles/Tuft").Has(Shape("Tiles/Tuft").At(-0.16f, 0, 0.14f).Rotated(140).Scaled(0.8f));

    [Template("meadow/Small/Islet.prefab")]
    private static void Islet(Model island) => island.WithMesh("Islands/Islet").Has(
        Shape("Trees/Oak").At(0.12f, 0.15f, 0).Scaled(1.6f), Shape("Trees/Birch").At(-0.3f, 0.1f, 0.1f).Scaled(1.3f));

    [Template("meadow/Small/Reef.prefab")]
    private static void Reef(Model island) => island.WithMesh("Islands/Reef");

    [Template("meadow/Small/Sailboat.prefab")]
    private static void Sailboat(Model boat) => boat.Sailboat();

    /// <summary>
    /// Resolves to the extension in Scenery, which adds the mesh and its firs.
    /// </summary>
    [Template("meadow/Big/Mountains.prefab")]
    private static void Mountains(Model island) => island.Mountains();

    [Template("meadow/Big/Lighthouse.prefab")]
    private static void Lighthouse(Model island) => island.WithMesh("Islands/Lighthouse");
}
