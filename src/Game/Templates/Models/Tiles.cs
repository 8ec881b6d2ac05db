using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// The ground: hexagons of radius 1 with their top at height 0, and what joins two of them.
internal static class Tiles
{
    /// How far a step of the ground rises.
    public const float Step = 0.6f;

    /// Where the water lies below the lowest ground.
    public const float WaterLine = -0.5f;

    private const float Bottom = WaterLine - 0.1f;

    [Asset("Models/Tiles/Low")]
    private static Mesh Low() => Ground(Grass, depth: -Bottom).Build("Low ground");

    [Asset("Models/Tiles/High")]
    private static Mesh High() => Ground(HighGrass, depth: Step - Bottom).Build("High ground");

    /// Turf on earth, of which a thin line stays to be seen between neighbours. Half of the top is the owner's.
    private static MeshBuilder Ground(Color grass, double depth)
    {
        var turf = new Paint(grass, Owned: 0.58f);
        var tile = new MeshBuilder();
        tile.At(0, -depth, 0).Prism(6, 1, depth - 0.06, Earth, top: Earth.Times(0.7f));
        tile.At(0, -0.08, 0).Prism(6, 0.99, 0.08, turf.Darker(0.12f), bevel: 0.03, edge: turf.Lighter(0.12f), top: turf);
        return tile;
    }

    /// Where a shore meets the water, which lies at height 0 here.
    [Asset("Models/Tiles/Foam")]
    private static Mesh FoamRim() => new MeshBuilder().Prism(6, 1.08, 0.03, Foam).Build("Foam");

    /// What runs out from there.
    [Asset("Models/Tiles/Wave")]
    private static Mesh Wave() => new MeshBuilder().Prism(6, 1.15, 0.012, Color.Lerp(Water, Foam, 0.4f)).Build("Wave");

    /// Leads from the ground in its middle up one step, and forward to the next tile.
    [Asset("Models/Tiles/Ramp")]
    private static Mesh Ramp()
    {
        var ramp = new MeshBuilder();
        var slope = ramp.At(0, 0, 0.5).Turned(180);
        slope.Wedge(0.74, Step, 0.8, Earth);
        slope.Roof(0.62, Step, 0.8, Sand);
        slope.Mirrored().At(0.35, 0.03, 0).Roof(0.09, Step, 0.8, Rock);
        return ramp.Build("Ramp");
    }

    /// Spans the water between two tiles that lie before and behind it.
    [Asset("Models/Tiles/Bridge")]
    private static Mesh Bridge()
    {
        var bridge = new MeshBuilder();
        bridge.Mirrored().At(0.27, -0.07, 0).Box(0.08, 0.07, 1.9, Wood.Times(0.8f));
        bridge.Repeated(13, 0, 0, 0.145).Box(0.7, 0.04, 0.12, Wood.Times(1.3f), bevel: 0.01);
        bridge.Mirrored().At(0.32, -0.5, 0).Repeated(4, 0, 0, 0.56).Prism(6, 0.045, 0.72, Wood, bevel: 0.01);
        bridge.Mirrored().At(0.32, 0.13, 0).Box(0.035, 0.035, 1.75, Wood.Times(1.15f));
        return bridge.Build("Bridge");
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
