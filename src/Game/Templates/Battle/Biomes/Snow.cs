/*
 * Defines the snow biome under keys that start with snow/, from light and tile colours to props
 * and islands. Ice shapes such as the iceberg and the glacier keep the colours of their meshes,
 * while drift, reef and mountains are whitened by CoverWithSnow. That helper reads the biome's own
 * Weather asset, so one tint serves all three.
 */
using Skirmish.Battle.Map;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

internal static class Snow
{
    /// <summary>
    /// The red of the sun goes above 1, to 1.22, while its blue is just 0.45; the strong blue comes
    /// from the sky colour.
    /// </summary>
    [Asset("snow/Environment")]
    private static WorldEnvironment Lighting() => new()
    {
        WaterLevel = CoreConstants.WATER_LINE_Y,
        WaterColor = Color.Hex("#0B2A5E"),
        ShallowsColor = Color.Hex("#1DB5CF"),
        BeachColor = Color.Hex("#F2FBFF"),
        HazeColor = Color.Hex("#4E7FCB"),
        SunColor = new(1.22f, 0.98f, 0.45f),
        SkyColor = new(0.26f, 0.42f, 0.8f),
        OcclusionColor = new(0.42f, 0.62f, 0.95f),
    };

    /// <summary>Tints foliage and rocks white.</summary>
    [Asset("snow/Weather")]
    private static Look Weather() => new() { Tint = Palette.Snow };

    [Asset("snow/Tree")]
    private static Mesh Tree() => Host.Current.Assets.Get<Mesh>("Models/Trees/Fir");

    [Template("snow/Tile/Snowfield.prefab")]
    private static void Snowfield(Model tile) => tile.AsTileMesh("Tiles/Snow", rim: "#17618F",
        "#B4DCEC", "#DAF1FA", "#FFFFFF", "#FFE9DC", "#E6D8DE", "#C9C8DC", "#ADB6CE", "#C8D3E4", "#E4ECF6", "#FFFFFF", "#DAF1FA");

    [Template("snow/Props/Drift.prefab")]
    private static void Drift(Model prop) => prop.WithMesh("Tiles/Drift").CoverWithSnow();

    /// <summary>
    /// Shares its mesh with the desert's pebbles and differs by the tint alone.
    /// </summary>
    [Template("snow/Props/Pebbles.prefab")]
    private static void Pebbles(Model prop) => prop.WithMesh("Tiles/Pebbles").Tint = Palette.Ice;

    [Template("snow/Small/Iceberg.prefab")]
    private static void Iceberg(Model island) => island.WithMesh("Islands/Iceberg");

    /// <summary>
    /// The floe is a child, so the bobbing moves it while the island's own position stays put.
    /// </summary>
    [Template("snow/Small/Floe.prefab")]
    private static void Floe(Model island) => island.Has(Shape("Islands/Floe").Bobbing(0.02f, seconds: 4));

    [Template("snow/Small/Reef.prefab")]
    private static void Reef(Model island) => island.WithMesh("Islands/Reef").CoverWithSnow();

    [Template("snow/Big/Glacier.prefab")]
    private static void Glacier(Model island) => island.WithMesh("Islands/Glacier");

    /// <summary>
    /// The firs are added first and the look comes last: CoverWithSnow returns nothing, so it has
    /// to end the chain.
    /// </summary>
    [Template("snow/Big/Mountains.prefab")]
    private static void Mountains(Model island) => island.Mountains().CoverWithSnow();

    /// <summary>
    /// Loads the look at each call instead of building a new one, which keeps the tint defined in
    /// one place.
    /// </summary>
    private static void CoverWithSnow(this Model model) => model.Object.SetLook(Host.Current.Assets.Get<Look>("snow/Weather"));
}
