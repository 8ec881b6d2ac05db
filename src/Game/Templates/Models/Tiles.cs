using Skirmish.Battle.Map;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// The ground: hexagons of radius 1 with their top at height 0, and what joins two of them.
internal static class Tiles
{
    /// The highest cliffs reach down into the water.
    private const double Depth = 3;

    private const double Step = CoreConstants.HEIGHT_OFFSET_Y;

    /// From one side of a tile to the opposite one.
    private const double Width = 1.732;

    /// How high bridges rise over the ground.
    private const double Arch = 0.4;

    [Asset("Models/Tiles/Meadow")]
    private static Mesh Meadow() => Ground(Grass, Earth, owned: 0.58f).Build("Meadow");

    [Asset("Models/Tiles/Desert")]
    private static Mesh Desert() => Ground(Dune, Sandstone, owned: 0.7f).Build("Desert");

    [Asset("Models/Tiles/Snow")]
    private static Mesh Snowfield() => Ground(Color.Hex("#D2DEEA"), Slate, owned: 0.75f).Build("Snowfield");

    /// A cover on earth, of which a thin line stays to be seen between neighbours. The paler it is, the more of it takes its
    /// owner's colour.
    private static MeshBuilder Ground(Color color, Color earth, float owned)
    {
        var cover = new Paint(color, owned);
        var tile = new MeshBuilder();
        tile.At(0, -Depth, 0).Prism(6, 1, Depth - 0.06, earth, top: earth.Times(0.7f));
        tile.At(0, -0.08, 0).Prism(6, 0.99, 0.08, cover.Darker(0.12f), bevel: 0.03, edge: cover.Lighter(0.12f), top: cover);
        return tile;
    }

    /// Where a shore meets the water, which lies at height 0 here.
    [Asset("Models/Tiles/Foam")]
    private static Mesh FoamRim() => new MeshBuilder().Prism(6, 1.08, 0.03, Foam).Build("Foam");

    /// Lies on the water where hovercraft can cross.
    [Asset("Models/Tiles/Shallows")]
    private static Mesh Shallows() => new MeshBuilder()
        .Lathe(6, Foam, (0.97, 0), (1, 0), (1, 0.01), (0.97, 0.01), (0.97, 0)).Build("Shallows");

    /// What runs out from there.
    [Asset("Models/Tiles/Wave")]
    private static Mesh Wave() => new MeshBuilder().Prism(6, 1.15, 0.012, Color.Lerp(Water, Foam, 0.4f)).Build("Wave");

    /// From the edge of a tile behind it up to that of a higher one before it.
    [Asset("Models/Tiles/Ramp")]
    private static Mesh Ramp()
    {
        var ramp = new MeshBuilder();
        var slope = ramp.Turned(180);
        slope.Wedge(0.86, Step, Width, new Paint(Earth, Owned: 0.4f));
        slope.Roof(0.7, Step, Width, new Paint(Sand, Owned: 0.6f));
        slope.Mirrored().At(0.4, 0.03, 0).Roof(0.1, Step, Width, Rock);
        return ramp.Build("Ramp");
    }

    /// The whole way over a single hex of water.
    [Asset("Models/Tiles/BridgeShort")]
    private static Mesh BridgeShort()
    {
        var bridge = new MeshBuilder();
        foreach (var side in (double[])[0, 180]) BridgeHead(bridge.Turned(side).At(0, 0, -Width / 2), Width / 2);
        return bridge.Build("Short bridge");
    }

    /// From the middle of a tile forward over the water beside it.
    [Asset("Models/Tiles/BridgeEnd")]
    private static Mesh BridgeEnd()
    {
        var bridge = new MeshBuilder();
        BridgeHead(bridge.At(0, 0, Width / 2), Width);
        return bridge.Build("End of a bridge");
    }

    /// As long as a hex, with water all around.
    [Asset("Models/Tiles/BridgeMiddle")]
    private static Mesh BridgeMiddle()
    {
        var bridge = new MeshBuilder();
        Pier(bridge.At(0, Arch, -Width / 2), Width);
        return bridge.Build("Middle of a bridge");
    }

    /// Climbs from the shore, then runs level.
    private static void BridgeHead(MeshBuilder shore, double length)
    {
        const double climb = 0.52;
        var slope = shore.At(0, Arch / 2, climb / 2).Turned(0, -Math.Atan(Arch / climb) * 180 / Math.PI);
        Deck(slope.At(0, 0, -0.33), 0.66);
        Pier(shore.At(0, Arch, climb), length - climb);
    }

    /// Stands in the water.
    private static void Pier(MeshBuilder at, double length)
    {
        Deck(at, length);
        at.Mirrored().At(0.38, -1, length / 2).Prism(6, 0.045, 1.2, Wood, bevel: 0.01);
    }

    private static void Deck(MeshBuilder at, double length)
    {
        const double plank = 0.13;
        var count = (int)Math.Round(length / plank);
        at.At(0, -0.04, length / 2).Repeated(count, 0, 0, length / count).Box(0.78, 0.04, plank - 0.015, Wood.Times(1.3f), bevel: 0.01);
        at.Mirrored().At(0.31, -0.11, length / 2).Box(0.08, 0.07, length, Wood.Times(0.8f));
        at.Mirrored().At(0.38, 0.12, length / 2).Box(0.04, 0.04, length, Wood.Times(1.15f));
    }

    /// Blades and a few flowers, so that no two meadows are the same.
    [Asset("Models/Tiles/Tuft")]
    private static Mesh Tuft()
    {
        var tuft = new MeshBuilder();
        tuft.Around(5).At(0, 0, 0.035).Turned(0, 22).Cone(0.018, 0.1, Grass.Times(0.92f), sides: 3);
        tuft.Cone(0.02, 0.13, Grass, sides: 3);
        return tuft.Build("Tuft");
    }

    [Asset("Models/Tiles/Flowers")]
    private static Mesh Flowers()
    {
        var meadow = new MeshBuilder();
        Flower(meadow, Snow);
        Flower(meadow.At(0.12, 0, 0.05).Scaled(0.8), Gold);
        Flower(meadow.At(-0.03, 0, 0.13).Scaled(0.9), Snow);
        return meadow.Build("Flowers");

        static void Flower(MeshBuilder at, Color color)
        {
            at.Prism(3, 0.01, 0.06, Leaf);
            at.At(0, 0.06, 0).Prism(5, 0.035, 0.012, color).At(0, 0.012, 0).Prism(5, 0.014, 0.008, Gold.Times(0.9f));
        }
    }
}
