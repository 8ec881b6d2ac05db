using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views;
using Skirmish.Battle.Map.Views.Tiles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Biomes;

/// Winter at a cold sea.
internal static class Snow
{
    [Asset("snow/Surroundings")]
    private static Surroundings Air() => new()
    {
        WaterLevel = CoreConstants.WATER_LINE_Y,
        Water = Color.Hex("#3C8FC4"),
        Haze = Color.Hex("#DCE9F4"),
        Sun = new(1.2f, 1.14f, 1.04f),
    };

    /// Snow lies on everything.
    [Asset("snow/Weather")]
    private static Look Weather() => new() { Tint = Palette.Snow };

    [Template("snow/Tile/Snowfield.prefab")]
    private static void Snowfield(Model tile) => tile.Shaped("Tiles/Snow").With(new TileMesh());

    [Template("snow/Props/Firs.prefab")]
    private static void Firs(Model prop) => prop.Firs().Snowed();

    [Template("snow/Props/Fir.prefab")]
    private static void Fir(Model prop) => prop.Shaped("Trees/Fir").Snowed();

    [Template("snow/Props/Rock.prefab")]
    private static void Rock(Model prop) => prop.Has(Shape("Stones/Rock").Scaled(0.7f)).Snowed();

    [Template("snow/Small/Iceberg.prefab")]
    private static void Iceberg(Model island) => island.Shaped("Islands/Iceberg");

    [Template("snow/Small/Floe.prefab")]
    private static void Floe(Model island) => island.Has(Shape("Islands/Floe").With(new YIdleAnimation(0.02f, 4)));

    [Template("snow/Small/Reef.prefab")]
    private static void Reef(Model island) => island.Shaped("Islands/Reef").Snowed();

    [Template("snow/Big/Glacier.prefab")]
    private static void Glacier(Model island) => island.Shaped("Islands/Glacier");

    [Template("snow/Big/Mountains.prefab")]
    private static void Mountains(Model island) => island.Mountains().Snowed();

    private static void Snowed(this Model thing) => thing.Object.Wear(Host.Current.Assets.Get<Look>("snow/Weather"));
}
