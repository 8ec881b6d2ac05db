/*
 * Defines the desert biome as assets and templates under keys that start with desert/: light and
 * water, the look of foliage, the ground tile, small props and islands. Most templates just put a
 * mesh on the model they are given or add shapes as children. Environment, Weather and Tree have
 * counterparts with the same endings in the meadow and the snow.
 */
using Skirmish.Battle.Map;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

internal static class Desert
{
    [Asset("desert/Environment")]
    private static WorldEnvironment Lighting() => new()
    {
        WaterLevel = CoreConstants.WATER_LINE_Y,
        WaterColor = Color.Hex("#04588A"),
        ShallowsColor = Color.Hex("#3DE6BE"),
        BeachColor = Color.Hex("#FFEDBE"),
        HazeColor = Color.Hex("#5CCBC8"),
        SunColor = new(0.95f, 1, 0.78f),
        SkyColor = new(0.42f, 0.31f, 0.42f),
        OcclusionColor = new(0.72f, 0.5f, 0.45f),
    };

    /// <summary>Tints foliage and rocks a dry brown.</summary>
    [Asset("desert/Weather")]
    private static Look Weather() => new() { Tint = Color.Hex("#C98A3B") };

    /// <summary>
    /// Gives an existing mesh a second key, so the biome's tree can be changed here without
    /// touching the palm itself.
    /// </summary>
    [Asset("desert/Tree")]
    private static Mesh Tree() => Host.Current.Assets.Get<Mesh>("Models/Trees/Palm");

    /// <summary>
    /// The first of the eleven colours belongs to height 0 and the rest follow upwards; the rim is
    /// separate.
    /// </summary>
    [Template("desert/Tile/Sand.prefab")]
    private static void Sand(Model tile) => tile.AsTileMesh("Tiles/Desert", rim: "#8F4020",
        "#DCC67A", "#F5E59C", "#FFF8D2", "#FFFFF4", "#E8D8C8", "#CFB8A8", "#B39C92", "#CBBDB8", "#E6DEDA", "#FFFFFF", "#F3E6CF");

    [Template("desert/Props/Pebbles.prefab")]
    private static void Pebbles(Model prop) => prop.WithMesh("Tiles/Pebbles").Tint = Palette.Sandstone;

    /// <summary>
    /// The scale sits on a child, which leaves the prop's own scale untouched.
    /// </summary>
    [Template("desert/Props/Cactus.prefab")]
    private static void Cactus(Model prop) => prop.Has(Shape("Trees/Cactus").Scaled(0.42f));

    [Template("desert/Props/Scrub.prefab")]
    private static void Scrub(Model prop) => prop.Has(Shape("Trees/Scrub").Scaled(0.7f));

    /// <summary>
    /// Both palms use one mesh; turn and size keep them from looking alike.
    /// </summary>
    [Template("desert/Small/Oasis.prefab")]
    private static void Oasis(Model island) => island.WithMesh("Islands/Islet").Has(
        Shape("Trees/Palm").At(0.1f, 0.15f, 0).Scaled(1.6f),
        Shape("Trees/Palm").At(-0.2f, 0.12f, 0.15f).Rotated(160).Scaled(1.2f));

    /// <summary>
    /// Takes its look from the Weather asset above, so a new tint there reaches the reef too.
    /// </summary>
    [Template("desert/Small/Reef.prefab")]
    private static void Reef(Model island) =>
        island.WithMesh("Islands/Reef").Look = Host.Current.Assets.Get<Look>("desert/Weather");

    /// <summary>
    /// Calls the extension method in Scenery, not itself, since this method is no extension.
    /// </summary>
    [Template("desert/Small/Sailboat.prefab")]
    private static void Sailboat(Model boat) => boat.Sailboat();

    [Template("desert/Big/Mesas.prefab")]
    private static void Mesas(Model island) => island.WithMesh("Islands/Mesas");

    [Template("desert/Big/Pyramids.prefab")]
    private static void Pyramids(Model island) => island.WithMesh("Islands/Pyramids").Has(
        Shape("Trees/Palm").At(0.3f, 0.25f, 1.1f).Scaled(1.4f),
        Shape("Trees/Palm").At(2.2f, 0.2f, 0.3f).Rotated(100).Scaled(1.3f));
}
