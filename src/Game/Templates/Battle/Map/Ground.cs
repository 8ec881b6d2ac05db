/*
 * Builds the map's ground prefabs: a hexagonal tile, a ramp with its colours, and a bridge in a
 * short and a long form. Each template method receives a component, hangs models under it and
 * stores references to the parts that other code has to reach later. The tile's pulsing ring and
 * its side pieces start inactive and are only prepared here.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views.Tiles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle.Map;

/// <summary>Tiles, ramps and bridges.</summary>
internal static class Ground
{
    [Template("Map/Tile.prefab", CorePoolsInitializable.ASSET_LABEL)]
    private static void Tile(Tile tile)
    {
        tile.defaultViewData = OwnerViews.NeutralGround;
        tile.ownersTileViewData = Host.Current.Assets.Get<OwnersTileViewData>("Settings/OwnersTileViewData.asset");
        var shallows = Shape("Tiles/Shallows");
        var ring = Shape("Tiles/Ring").With(new ScalePulse(0.04f, 0.9f)).Inactive();
        (tile.shallowsObject, tile.ringObject) = (shallows.Object, ring.Object);
        // One TileEdges object is both stored on the tile and added to it as a component below, so
        // both ways lead to the same pieces.
        var edges = tile.edges = new TileEdges
        {
            rims = Sides("Tiles/Rim"),
            lips = Sides("Tiles/Lip"),
            borders = Sides("Tiles/Border"),
        };
        Vector3[] propPositions = [.. Footprint.Polygon(6, 0.5f).Select(corner => new Vector3(corner.X, 0, corner.Y))];
        tile.With(new TileView { propsPositions = propPositions }, edges)
            .Has(Template.Nest<Model>("meadow/Tile/Grass.prefab"), shallows, ring)
                .Has([.. edges.rims, .. edges.lips, .. edges.borders]);

        // The array index is the side number: side 0 is turned by 90 degrees, side 1 by 150, side
        // 2 by 210. Rims, lips and borders share this order.
        static Model[] Sides(string shape) =>
            [.. Enumerable.Range(0, TileEdges.SideCount).Select(side => Shape(shape).Rotated(90 + 60 * side).Inactive())];
    }

    [Template("Map/Ramp.prefab", CorePoolsInitializable.ASSET_LABEL)]
    private static void Ramp(Ramp ramp) => ramp.Has(Shape("Tiles/Ramp"));

    [Asset("Settings/RampViewData.asset")]
    private static RampViewData RampMaterial() => new(new RampMaterialColor(Palette.Sand, Palette.Sand));

    [Template("Map/Bridge.prefab", CorePoolsInitializable.ASSET_LABEL)]
    private static void Bridge(Bridge bridge)
    {
        Model first = Shape("Tiles/BridgeEnd"), second = Shape("Tiles/BridgeEnd"), middle = Shape("Tiles/BridgeMiddle");
        // The long bridge is an empty model that groups its three sections, so it can be addressed
        // as one object like the short one.
        Model shortBridge = Shape("Tiles/BridgeShort"), longBridge = new Model().Has(first, second, middle);
        bridge.Has(shortBridge, longBridge).With(new BridgeModel
        {
            bridgeShort = shortBridge.Object,
            bridgeLong = longBridge.Object,
            bridgeSection = middle.Object,
            bridgeLongSection1 = first.Object,
            bridgeLongSection2 = second.Object,
        });
    }
}
