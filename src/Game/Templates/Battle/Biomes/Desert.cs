using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views.Tiles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

/// Sand, and a warm green sea.
internal static class Desert
{
    [Asset("desert/Surroundings")]
    private static Surroundings Air() => new()
    {
        WaterLevel = CoreConstants.WATER_LINE_Y,
        Water = Color.Hex("#25B3B8"),
        Haze = Color.Hex("#F4E4C4"),
        Sun = new(1.42f, 1.2f, 0.9f),
    };

    /// Drought.
    [Asset("desert/Weather")]
    private static Look Weather() => new() { Tint = Color.Hex("#C9A24B") };

    [Template("desert/Tile/Sand.prefab")]
    private static void Sand(Model tile) => tile.Shaped("Tiles/Desert").With(new TileMesh());

    [Template("desert/Props/Cactus.prefab")]
    private static void Cactus(Model prop) => prop.Shaped("Trees/Cactus");

    [Template("desert/Props/Palm.prefab")]
    private static void Palm(Model prop) => prop.Shaped("Trees/Palm");

    [Template("desert/Props/Scrub.prefab")]
    private static void Scrub(Model prop) => prop.Shaped("Trees/Scrub");

    [Template("desert/Small/Oasis.prefab")]
    private static void Oasis(Model island) => island.Shaped("Islands/Islet").Has(
        Shape("Trees/Palm").At(0.1f, 0.15f, 0).Scaled(1.6f), Shape("Trees/Palm").At(-0.2f, 0.12f, 0.15f).Turned(160).Scaled(1.2f));

    [Template("desert/Small/Reef.prefab")]
    private static void Reef(Model island) => island.Shaped("Islands/Reef").Look = Host.Current.Assets.Get<Look>("desert/Weather");

    [Template("desert/Small/Sailboat.prefab")]
    private static void Sailboat(Model boat) => boat.Sailboat();

    [Template("desert/Big/Mesas.prefab")]
    private static void Mesas(Model island) => island.Shaped("Islands/Mesas");

    [Template("desert/Big/Pyramids.prefab")]
    private static void Pyramids(Model island) => island.Shaped("Islands/Pyramids").Has(
        Shape("Trees/Palm").At(0.3f, 0.25f, 1.1f).Scaled(1.4f), Shape("Trees/Palm").At(2.2f, 0.2f, 0.3f).Turned(100).Scaled(1.3f));
}
