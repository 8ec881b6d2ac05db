using Skirmish.Battle.Map;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Meshes of tiles, ramps, bridges and ground props. A tile is a hexagon of radius 1 with its top at y = 0.</summary>
internal static class Tiles
{
    /// <summary>Long enough for the highest tile to reach the water.</summary>
    private const double Depth = 6.6;

    private const double Step = CoreConstants.HEIGHT_OFFSET_Y;

    /// <summary>Distance between opposite sides of a tile.</summary>
    private const double Width = 1.732;

    /// <summary>Height of a bridge deck above the ground.</summary>
    private const double DeckHeight = 0.4;

    /// <summary>Replaced by the tile's tint.</summary>
    private static readonly Paint tinted = new(Color.White, TintShare: 1);

    [Asset("Models/Tiles/Meadow")]
    private static Mesh Meadow() => Ground(Earth, Color.Hex("#A45A2E"), Needle.MultiplyRgb(0.6f)).Build("Meadow");

    [Asset("Models/Tiles/Desert")]
    private static Mesh Desert() => Ground(Sandstone, Color.Hex("#A0432A"), Wood).Build("Desert");

    [Asset("Models/Tiles/Snow")]
    private static Mesh Snowfield() => Ground(Color.Hex("#3CC4E0"), Color.Hex("#1C7FAE"), Water).Build("Snowfield");

    /// <summary>A tinted top on layers of earth.</summary>
    private static MeshBuilder Ground(Color earth, Color seam, Color joint)
    {
        var tile = new MeshBuilder();
        tile.At(0, -Depth, 0).Prism(6, 0.96, Depth - 0.1, seam);
        for (var top = -0.17; top > -3 * Step; top -= Step / 2)
            tile.At(0, top - 0.2, 0).Jittered(0.018).Prism(6, 0.99, 0.22, earth, bevel: 0.02);
        tile.At(0, -0.13, 0).Prism(6, 1, 0.125, tinted.Darker(0.2f), top: tinted.MixedWith(joint, 0.22f));
        tile.At(0, -0.005, 0).Prism(6, 0.97, 0.005, tinted);
        return tile;
    }

    /// <summary>
    /// A dark line on a cliff edge. With the light lip inside it, it shows cliffs that face away from the camera.
    /// </summary>
    [Asset("Models/Tiles/Rim")]
    private static Mesh Rim() => new MeshBuilder()
        .At(0, -0.1, 0).Extrude(Strip(-0.025f, 0.03f), 0.145, tinted.Lighter(0.12f), top: tinted).Build("Rim");

    [Asset("Models/Tiles/Lip")]
    private static Mesh Lip() => new MeshBuilder().Extrude(Strip(0, 0.13f), 0.012, tinted.Lighter(0.45f)).Build("Lip");

    /// <summary>One side of a territory's border.</summary>
    [Asset("Models/Tiles/Border")]
    private static Mesh Border() => new MeshBuilder()
        .Extrude(Strip(0, 0.2f), 0.02, tinted.Lighter(0.85f))
        .Extrude(Strip(0, 0.15f), 0.035, tinted.Darker(0.1f))
        .Extrude(Strip(0, 0.035f), 0.04, tinted.Darker(0.5f)).Build("Border");

    /// <summary>
    /// A strip along the tile's +z side, between two insets. Its ends are extended to join the adjacent strips without gaps.
    /// </summary>
    private static Vector2[] Strip(float outer, float inner)
    {
        Vector2 End(float inside, int side) => new(side * (0.5f + Math.Abs(inside) * 0.577f), (float)Width / 2 - inside);
        return Footprint.WithStandardWinding(End(outer, -1), End(outer, 1), End(inner, 1), End(inner, -1));
    }

    /// <summary>Highlights a source or the target of a swipe.</summary>
    [Asset("Models/Tiles/Ring")]
    private static Mesh Ring() => new MeshBuilder()
        .Lathe(40, Outline, (1.03, 0.06), (1.39, 0.06), (1.39, 0.12), (1.03, 0.12), (1.03, 0.06))
        .Lathe(40, Color.White, (1.07, 0.12), (1.35, 0.12), (1.35, 0.13), (1.07, 0.13), (1.07, 0.12))
        .Lathe(40, Color.Hex("#1EB4FF"), (1.14, 0.13), (1.28, 0.13), (1.28, 0.14), (1.14, 0.14), (1.14, 0.13)).Build("Ring");

    /// <summary>Marks water that hovercraft can cross.</summary>
    [Asset("Models/Tiles/Shallows")]
    private static Mesh Shallows() => new MeshBuilder()
        .Lathe(6, Foam, (0.94, 0), (1, 0), (1, 0.01), (0.94, 0.01), (0.94, 0)).Build("Shallows");

    /// <summary>Rises by one height step towards +z, across one tile.</summary>
    [Asset("Models/Tiles/Ramp")]
    private static Mesh Ramp()
    {
        var ramp = new MeshBuilder();
        var slope = ramp.Rotated(180);
        slope.Wedge(0.86, Step, Width, Earth);
        slope.Roof(0.7, Step, Width, tinted);
        slope.Mirrored().At(0.42, 0.05, 0).Roof(0.1, Step, Width, Wood);
        slope.At(0, Step / 2 + 0.035, 0).Repeated(7, 0, Step / 8, -Width / 8).Box(0.72, 0.03, 0.05, Earth);
        return ramp.Build("Ramp");
    }

    /// <summary>A complete bridge over one hex of water.</summary>
    [Asset("Models/Tiles/BridgeShort")]
    private static Mesh BridgeShort()
    {
        var bridge = new MeshBuilder();
        foreach (var side in (double[])[0, 180]) BridgeHead(bridge.Rotated(side).At(0, 0, -Width / 2), Width / 2);
        return bridge.Build("Short bridge");
    }

    /// <summary>The end of a long bridge. The origin is the centre of the land tile, and the bridge runs towards +z.</summary>
    [Asset("Models/Tiles/BridgeEnd")]
    private static Mesh BridgeEnd()
    {
        var bridge = new MeshBuilder();
        BridgeHead(bridge.At(0, 0, Width / 2), Width);
        return bridge.Build("End of a bridge");
    }

    /// <summary>A middle section of a long bridge, one hex long.</summary>
    [Asset("Models/Tiles/BridgeMiddle")]
    private static Mesh BridgeMiddle()
    {
        var bridge = new MeshBuilder();
        Pier(bridge.At(0, DeckHeight, -Width / 2), Width);
        return bridge.Build("Middle of a bridge");
    }

    /// <summary>A slope from the shore, followed by a level deck.</summary>
    private static void BridgeHead(MeshBuilder shore, double length)
    {
        const double climb = 0.52;
        var slope = shore.At(0, DeckHeight / 2, climb / 2).Rotated(0, -Math.Atan(DeckHeight / climb) * 180 / Math.PI);
        Deck(slope.At(0, 0, -0.33), 0.66);
        Pier(shore.At(0, DeckHeight, climb), length - climb);
    }

    /// <summary>A level deck on posts.</summary>
    private static void Pier(MeshBuilder builder, double length)
    {
        Deck(builder, length);
        builder.Mirrored().At(0.38, -1, length / 2).Prism(6, 0.045, 1.2, Wood, bevel: 0.01);
    }

    private static void Deck(MeshBuilder builder, double length)
    {
        const double plank = 0.13;
        var count = (int)Math.Round(length / plank);
        builder.At(0, -0.04, length / 2).Repeated(count, 0, 0, length / count)
            .Box(0.78, 0.04, plank - 0.015, Wood.MultiplyRgb(1.3f), bevel: 0.01);
        builder.Mirrored().At(0.31, -0.11, length / 2).Box(0.08, 0.07, length, Wood.MultiplyRgb(0.8f));
        builder.Mirrored().At(0.38, 0.12, length / 2).Box(0.04, 0.04, length, Wood.MultiplyRgb(1.15f));
    }

    /// <summary>Props on passable tiles stay low and light, so that they are not mistaken for obstacles.</summary>
    [Asset("Models/Tiles/Tuft")]
    private static Mesh Tuft()
    {
        var tuft = new MeshBuilder();
        foreach (var builder in (MeshBuilder[])[tuft, tuft.At(0.17, 0, 0.08).Scaled(0.7)])
            builder.RepeatedAroundY(5).At(0, 0, 0.035).Rotated(0, 28).Cone(0.03, 0.14, Color.Hex("#A6E455"), sides: 3);
        return tuft.Build("Tuft");
    }

    [Asset("Models/Tiles/Flowers")]
    private static Mesh Flowers() => Scattered(Snow, Gold, Snow, Snow).Build("Flowers");

    [Asset("Models/Tiles/Blossoms")]
    private static Mesh Blossoms() => Scattered(Lamp, Lamp, Snow).Build("Blossoms");

    [Asset("Models/Tiles/Pebbles")]
    private static Mesh Pebbles()
    {
        var pebbles = new MeshBuilder().Jittered(0.012);
        pebbles.Dome(0.085, 0.055, new Paint(Wall, TintShare: 0.5f), sides: 6, rings: 2);
        pebbles.At(0.14, 0, 0.07).Dome(0.05, 0.04, new Paint(Wall, TintShare: 0.5f), sides: 5, rings: 2);
        return pebbles.Build("Pebbles");
    }

    /// <summary>A snowdrift.</summary>
    [Asset("Models/Tiles/Drift")]
    private static Mesh Drift()
    {
        var drift = new MeshBuilder();
        drift.Scaled(1, 1, 0.7).Dome(0.15, 0.06, tinted, sides: 8, rings: 2).At(0.16, 0, 0.1)
            .Dome(0.09, 0.045, tinted, sides: 8, rings: 2);
        return drift.Build("Drift");
    }

    private static MeshBuilder Scattered(params ReadOnlySpan<Color> flowers)
    {
        var meadow = new MeshBuilder();
        for (var i = 0; i < flowers.Length; i++)
            meadow.Rotated(i * 137).At(0, 0.03, 0.05 + 0.05 * i).Prism(5, 0.042, 0.012, flowers[i]).At(0, 0.012, 0)
                .Prism(5, 0.015, 0.008, Gold);
        return meadow;
    }
}
