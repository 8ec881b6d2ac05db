/*
 * Builds the low-poly meshes of the battle's field and of the things that stand or lie on it, from
 * walls and banners to an ice cage. Each method with an Asset path starts its own MeshBuilder,
 * adds parts and ends with Build, so the meshes share nothing but constants and colours. Calls
 * such as At and Rotated return a builder with a moved local frame that still adds to the same
 * mesh, so their order in a chain matters. Field hands its work on to Plateau, Wear and Markings,
 * whose thin layers must keep to agreed heights.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>
/// Meshes of the auto-battle's field. The player's end is at +z. Whatever uses <see cref="Owner"/> takes a side's colour.
/// </summary>
internal static class BattlefieldParts
{
    /// <summary>The floor that units can use: 24 x 32 cells of 0.5.</summary>
    public const float Width = 12, Length = 16;

    /// <summary>The pattern only hints at the grid: one slab is four by four cells.</summary>
    private const float SlabSize = 2;

    private static readonly Color
        floor = Color.Hex("#F3D593"), floorShade = Color.Hex("#EBC982"), curb = Color.Hex("#B98A55"),
            chalk = Color.Hex("#FFF4D2"),
        lawn = Color.Hex("#6CC23F"), lawnShade = Color.Hex("#5FB63A"), cliff = Color.Hex("#C9793F"), seam = Color.Hex("#93502C"),
        stone = Color.Hex("#E9E2D2");

    /// <summary>
    /// The layers end at rising heights: curb 0.02, floor 0.03, slabs 0.036, chalk 0.048. A change
    /// to one thickness must keep that order, or a lower layer covers the one above it.
    /// </summary>
    [Asset("Models/Battlefield/Field")]
    private static Mesh Field()
    {
        var field = new MeshBuilder();
        Plateau(field, Width + 9, Length + 10);
        field.At(0, -0.1, 0).Extrude(Footprint.Rectangle(Width + 1, Length + 1, 1.1f), 0.12, curb, bevel: 0.03);
        field.At(0, -0.1, 0).Extrude(Footprint.Rectangle(Width + 0.6f, Length + 0.6f, 0.95f), 0.13, floor);
        var slabs = field.At(0, 0.03, 0);
        // Six columns by eight rows, of which every second cell gets a darker slab, 24 in all.
        // Subtracting half the size centres the pattern: column 0 lies at 0.5 * 2 - 6 = -5 and
        // column 5 at 5.
        for (var x = 0; x < Width / SlabSize; x++)
            for (var z = 0; z < Length / SlabSize; z++)
                if ((x + z) % 2 == 0)
                    slabs.At((x + 0.5) * SlabSize - Width / 2, 0, (z + 0.5) * SlabSize - Length / 2)
                        .Extrude(Footprint.Rectangle(SlabSize - 0.02f, SlabSize - 0.02f, 0.12f), 0.006, floorShade);
        Wear(field.At(0, 0.037, 0));
        Markings(field.At(0, 0.04, 0));
        return field.Build("Field");
    }

    /// <summary>A start position: a plate in the side's colour with a light rim.</summary>
    [Asset("Models/Battlefield/SpawnPoint")]
    private static Mesh SpawnPoint()
    {
        var pad = new MeshBuilder();
        // The three plates share one base. Each is smaller than the last but 0.01 higher, so 0.07
        // of the dark plate and 0.11 of the light one stay visible as borders.
        pad.Extrude(Footprint.Rectangle(2.3f, 2.3f, 0.5f), 0.035, Owner.Darker(0.45f));
        pad.Extrude(Footprint.Rectangle(2.16f, 2.16f, 0.45f), 0.045, Owner.Lighter(0.75f));
        pad.Extrude(Footprint.Rectangle(1.94f, 1.94f, 0.4f), 0.055, Owner.Lighter(0.25f));
        return pad.Build("Spawn point");
    }

    /// <summary>One section of the wall along the floor, two units long in z.</summary>
    [Asset("Models/Battlefield/Wall")]
    private static Mesh Wall()
    {
        var wall = new MeshBuilder();
        wall.Box(0.5, 0.16, 1.98, Steel, bevel: 0.03);
        // Each course starts 0.02 below the top of the one under it (0.14 against 0.16, 0.38
        // against 0.40), so that no gap opens between them.
        wall.At(0, 0.14, 0).Box(0.36, 0.26, 1.98, Owner);
        wall.At(0, 0.38, 0).Box(0.46, 0.14, 1.98, stone, bevel: 0.04);
        wall.At(0, 0.5, 0).Repeated(3, 0, 0, 0.66).Box(0.4, 0.16, 0.36, stone, bevel: 0.05);
        return wall.Build("Wall");
    }

    [Asset("Models/Battlefield/Pillar")]
    private static Mesh Pillar()
    {
        var pillar = new MeshBuilder();
        pillar.Rotated(45).Prism(4, 0.52, 0.18, Steel, bevel: 0.04);
        // The palette's colour needs its full name in this class, because the method Wall hides
        // the imported one.
        pillar.At(0, 0.18, 0).Rotated(45).Prism(4, 0.42, 0.66, Palette.Wall, bevel: 0.03, taper: 0.9);
        pillar.At(0, 0.82, 0).Rotated(45).Prism(4, 0.5, 0.14, Owner, bevel: 0.04);
        pillar.At(0, 0.96, 0).Prism(6, 0.16, 0.1, Steel);
        pillar.At(0, 1.04, 0).Prism(6, 0.2, 0.3, Lamp, bevel: 0.06, taper: 0.8);
        return pillar.Build("Pillar");
    }

    /// <summary>A tall banner that faces +z.</summary>
    [Asset("Models/Battlefield/Banner")]
    private static Mesh Banner()
    {
        var banner = new MeshBuilder();
        banner.Prism(8, 0.22, 0.14, Steel, bevel: 0.03);
        banner.Prism(6, 0.06, 3, Wood);
        banner.At(0, 3, 0).Dome(0.11, 0.14, Gold, sides: 6);
        banner.At(0, 2.78, 0.07).AlongX(1.25).Prism(6, 0.045, 1.25, Wood);
        // The pitch of 90 turns the outline upright: its second coordinate now runs down and its
        // thickness towards +z. The tips at 1.7 therefore hang at 2.76 - 1.7 = 1.06, and the notch
        // at 1.38.
        var cloth = banner.At(0, 2.76, 0.1).Rotated(0, 90);
        cloth.Extrude(Footprint.WithStandardWinding(new(-0.54f, 0), new(0.54f, 0), new(0.54f, 1.7f), new(0, 1.38f),
            new(-0.54f, 1.7f)), 0.03, Owner);
        cloth.At(0, 0.03, 0.66).Extrude(Star(0.3f), 0.02, Palette.Wall);
        return banner.Build("Banner");
    }

    [Asset("Models/Battlefield/Meteor")]
    private static Mesh Meteor()
    {
        var meteor = new MeshBuilder();
        meteor.Jittered(0.09).Lathe(8, DarkRock.MultiplyRgb(0.5f), (0.3, -0.62), (0.64, -0.3), (0.7, 0.1), (0.45, 0.5),
            (0, 0.62));
        // The turn comes before the step of 0.5 along z, so each glowing lump points away from the
        // centre of the rock.
        foreach (var (yaw, pitch) in ((double, double)[])[(20, 20), (100, -15), (190, 25), (275, 0), (0, 100), (60, 140)])
            meteor.Rotated(yaw, pitch).At(0, 0, 0.5).AlongZ().Jittered(0.04)
                .Prism(5, 0.3, 0.17, new Color(1.5f, 0.62f, 0.1f), taper: 0.4, top: Lamp);
        return meteor.Build("Meteor");
    }

    /// <summary>A white plus for a free start position.</summary>
    [Asset("Models/Battlefield/FreeMark")]
    private static Mesh FreeMark() => new MeshBuilder().At(0, 0.05, 0)
        .Box(0.9, 0.04, 0.24, Palette.Wall, bevel: 0.01).Box(0.24, 0.04, 0.9, Palette.Wall, bevel: 0.01).Build("Free mark");

    /// <summary>Crystals that hold a frozen vehicle. The vehicle stands inside the ring.</summary>
    [Asset("Models/Battlefield/IceCage")]
    private static Mesh IceCage()
    {
        var ice = new MeshBuilder();
        ice.Jittered(0.04).Lathe(9, Color.Lerp(Ice, Snow, 0.4f), (0.98, 0), (0.9, 0.1), (0.5, 0.13), (0, 0.13));
        for (var i = 0; i < 9; i++)
        {
            // Multiplication and remainder bind from left to right, so i = 3 gives 15 % 4 = 3 and
            // a height of 0.9, and 21 % 3 = 0 and a lean of 16. Heights repeat after four shards
            // and leans after three, so no two of the nine share both.
            var (height, lean) = (0.42 + i * 5 % 4 * 0.16, 16 + i * 7 % 3 * 8);
            // Nine steps of 40 degrees close the ring at radius 0.76. The second turn changes the
            // direction in which the shard leans, not its place.
            var shard = ice.Rotated(i * 40).At(0, 0, 0.76).Rotated(i * 31, lean);
            shard.Lathe(5, i % 2 == 0 ? Ice : Color.Lerp(Ice, Snow, 0.6f), (0.15, -0.05), (0.18, height * 0.55), (0, height));
        }
        return ice.Build("Ice cage");
    }

    /// <summary>
    /// Pulls every second corner of a decagon in to half the radius, which leaves five points. A
    /// radius of 0.3 gives tips at 0.3 and notches at 0.15.
    /// </summary>
    private static Vector2[] Star(float radius) =>
        [.. Footprint.Polygon(10, radius).Select((corner, i) => corner * (i % 2 == 0 ? 1 : 0.5f))];

    private static void Plateau(MeshBuilder at, float width, float length)
    {
        var outline = Footprint.Rectangle(width, length, 4.2f);
        // This darker core reaches from -2.2 to -0.2 and shows only as seams: the four cliff
        // layers around it are 0.34 high but 0.4 apart, which leaves gaps of 0.06.
        at.At(0, -2.2, 0).Extrude(Footprint.Inset(outline, 0.12f), 2, seam);
        for (var layer = 0; layer < 4; layer++)
            at.At(0, -0.52 - layer * 0.4, 0).Jittered(0.03).Extrude(Footprint.Inset(outline, 0.02f), 0.34, cliff, bevel: 0.04);
        at.At(0, -0.22, 0).Extrude(outline, 0.2, lawnShade.MultiplyRgb(0.62f), top: lawn.MultiplyRgb(1.22f));
        at.At(0, -0.03, 0).Extrude(Footprint.Inset(outline, 0.3f), 0.012, lawn);
        // Mown stripes.
        for (var i = -5; i <= 5; i += 2)
            at.At(0, -0.02, i * 2.1).Box(width - 1.1 - Math.Max(0, Math.Abs(i) - 3) * 2.4, 0.008, 2.1, lawnShade);
    }

    // Bare patches, and pebbles along the walls.
    private static void Wear(MeshBuilder at)
    {
        // Both loops draw from this one source, so an added, removed or reordered draw changes
        // every later patch and pebble.
        var random = new RandomSource(5);
        for (var i = 0; i < 16; i++)
        {
            var (x, z, size) = (random.Range(-5.4f, 5.4f), random.Range(-7.4f, 7.4f), random.Range(0.25f, 0.75f));
            Vector2[] outline = [.. Footprint.Polygon(11, size).Select(corner => corner * random.Range(0.75f, 1.15f))];
            // The tiny rise per patch keeps overlapping patches from sharing one height. The last
            // ends at 0.037 + 0.0015 + 0.002 = 0.0405, still below the top of the chalk.
            at.At(x, i * 0.0001, z).Rotated(i * 50).Scaled(1.5, 1, 1).Extrude(outline, 0.002, floorShade.MultiplyRgb(0.96f));
        }
        for (var i = 0; i < 46; i++)
        {
            // Squaring the random value crowds the pebbles towards the walls. A value of 0.5 gives
            // 1 - 0.25 * 0.22 = 0.945, so on a long side the pebble lies 5.67 from the middle,
            // where the edge is at 6.
            var (along, inset) = (random.Range(-0.95f, 0.95f), 1 - MathF.Pow(random.Value, 2) * 0.22f);
            var side = i % 2 * 2 - 1;
            var place = i % 3 == 0
                ? at.At(along * Width / 2, 0, side * inset * Length / 2)
                : at.At(side * inset * Width / 2, 0, along * Length / 2);
            place.Rotated(i * 40).Jittered(0.02).Lathe(5, i % 2 == 0 ? Rock : curb, (0.09, 0), (0.1, 0.05), (0, 0.09));
        }
    }

    private static void Markings(MeshBuilder at)
    {
        at.Box(Width - 0.5, 0.008, 0.09, chalk);
        // The profile returns to its first point, which makes a closed ring and leaves the middle
        // free for the star.
        at.Lathe(40, chalk, (2.2, 0), (2.31, 0), (2.31, 0.009), (2.2, 0.009), (2.2, 0));
        at.Extrude(Star(0.85f), 0.01, chalk);
        foreach (var side in (double[])[0, 180])
        {
            var half = at.Rotated(side);
            // Two chevrons point along each half. An arm reaches 0.31 * cos 35 = 0.25 sideways
            // from x = 0.24, so it just meets its mirror image in the middle.
            for (var i = 0; i < 2; i++)
                half.Mirrored().At(0.24, 0, 2.95 + i * 0.45).Rotated(-35).Box(0.62, 0.008, 0.15, chalk);
        }
        // Small crosses where slabs meet.
        for (var x = -2; x <= 2; x++)
            for (var z = -3; z <= 3; z++)
            {
                // Leaves out the crosses on the halfway line, and those on the centre axis at z =
                // 2 and 4 on both sides, near the ring and the chevrons. The && binds before the
                // ||.
                if (z == 0 || x == 0 && Math.Abs(z) < 3) continue;
                at.At(x * SlabSize, 0, z * SlabSize).Box(0.3, 0.008, 0.05, chalk).Box(0.05, 0.008, 0.3, chalk);
            }
    }
}
