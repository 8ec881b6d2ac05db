/*
 * Generates the ground of each region and the props that stand on it as mesh assets. Land does the
 * work for the three regions: it walks away from the viewer row by row, samples RoadX and CoastX
 * at both ends of a row, and lays flat coloured quads between them. Both curves are pure functions
 * of distance, so other code can place objects along the same road and coast. The camp, tent,
 * fortress, crown and cloud are independent of Land and are assembled from simple solids.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>
/// Meshes of the auto-battle's roadmap. The road leads towards -z. A region has ten camps, and its coasts and road end where
/// those of the next region begin.
/// </summary>
internal static class RoadmapParts
{
    /// <summary>
    /// Ten camps make a region 86 units long. RoadX swings through half a cosine period per camp,
    /// so an even number of camps is needed for the road to end where it began.
    /// </summary>
    public const float CampDistance = 8.6f, RegionLength = CampDistance * 10;

    /// <summary>
    /// A row is 86 / 70, or about 1.23 units long. The number of rows is even, so the alternating
    /// stripes and the dashes of the road carry on across the border of two regions.
    /// </summary>
    private const int Rows = 70, BlendedRows = 4;

    private static readonly Color plaster = Color.Hex("#F7E3B5"), plasterShade = Color.Hex("#EFD49A");

    // Colours that follow each other in the order of the regions, so that each region can end in the colours of the next.
    private static readonly Ground[] grounds =
    [
        new("#6CC63F", "#7FD04A", "#F3D593", "#C99356", "#F9E2A4", "#35D6D2", "#1C8FDC", "#1467C4"),
        new("#EFC878", "#F6D68E", "#E9A765", "#B5703A", "#FFF0C4", "#45E0C4", "#1797C4", "#0F6CA6"),
        new("#E3F2FB", "#F4FAFE", "#BFD3E6", "#8AA5C6", "#FFFFFF", "#5FD3E8", "#2C86CF", "#1B57A8"),
    ];

    /// <summary>The middle of the road at a distance. Camps stand alternately at the left and the right.</summary>
    public static float RoadX(float distance) =>
        -MathF.Cos(distance / CampDistance * MathF.PI) * (2.3f + 0.3f * Wave(distance, 2));

    /// <summary>Half the width of the land at a distance; <paramref name="side"/> is -1 or 1.</summary>
    public static float CoastX(float distance, int side) =>
        12.5f + Wave(distance, 6, side * 1.3f) * 1.5f + Wave(distance, 2, side) * 1.5f;

    [Asset("Models/Roadmap/Meadow")]
    private static Mesh Meadow() => Land(0);

    [Asset("Models/Roadmap/Desert")]
    private static Mesh Desert() => Land(1);

    [Asset("Models/Roadmap/Snowfield")]
    private static Mesh Snowfield() => Land(2);

    /// <summary>The stage of one enemy squad.</summary>
    [Asset("Models/Roadmap/Camp")]
    private static Mesh Camp()
    {
        // Half of an octagon's 45 degree step. The posts and domes are added in the same turned
        // frame, so they keep their places relative to the corners.
        var camp = new MeshBuilder().Rotated(22.5);
        // Each prism is narrower than the one before and ends higher, with tops at 0.22, 0.38,
        // 0.42 and 0.43, so a rim of each stays visible.
        camp.At(0, -0.6, 0).Prism(8, 3.5, 0.82, Steel, bevel: 0.06);
        camp.At(0, 0.2, 0).Prism(8, 3.32, 0.18, Owner, bevel: 0.06);
        camp.At(0, 0.3, 0).Prism(8, 3.02, 0.12, plaster, bevel: 0.03);
        camp.At(0, 0.42, 0).Prism(8, 2.7, 0.01, plasterShade);
        camp.RepeatedAroundY(8).At(0, 0.2, 3.3).Prism(6, 0.2, 0.5, Palette.Wall, bevel: 0.05);
        // The domes start at 0.66, just below the post tops at 0.7, so no gap shows.
        camp.RepeatedAroundY(8).At(0, 0.66, 3.3).Dome(0.17, 0.2, Owner, sides: 6);
        return camp.Build("Camp");
    }

    /// <summary>The crew's tent beside a camp, with its supplies. It opens towards +z.</summary>
    [Asset("Models/Roadmap/Tent")]
    private static Mesh Tent()
    {
        var tent = new MeshBuilder();
        var canvas = tent.Rotated(90);
        canvas.ExtrudeProfile(1.7, Owner, 0.02, (0.95, 0), (-0.95, 0), (0, 1.25));
        // The stripe lies just outside the canvas. At height 1 the canvas reaches 0.95 * 0.25 /
        // 1.25 = 0.19 to each side and the stripe 0.2, and its ridge is 0.05 higher.
        canvas.ExtrudeProfile(1.76, Palette.Wall, 0.02, (0.2, 1), (-0.2, 1), (0, 1.3));
        tent.At(0, 0, 0.8).Rotated(90).ExtrudeProfile(0.14, Iron, 0, (0.42, 0), (-0.42, 0), (0, 0.85));
        tent.At(0, 1.2, 0.86).Prism(6, 0.04, 0.5, Wood);
        tent.At(1.35, 0, 0.5).Rotated(20).Box(0.55, 0.45, 0.55, Wood.MultiplyRgb(1.25f), bevel: 0.04);
        tent.At(1.3, 0.45, 0.48).Rotated(50).Box(0.4, 0.34, 0.4, Wood, bevel: 0.04);
        tent.At(1.45, 0, -0.25).Cylinder(0.24, 0.55, Owner, bevel: 0.04);
        tent.At(1.45, 0.22, -0.25).Cylinder(0.26, 0.09, Steel);
        return tent.Build("Tent");
    }

    /// <summary>The gate behind a grand squad. It opens towards +z.</summary>
    [Asset("Models/Roadmap/Fortress")]
    private static Mesh Fortress()
    {
        var fortress = new MeshBuilder();
        // Parts added through this builder appear on both sides of the gate, so only positive x
        // positions are given. Parts in the middle use the unmirrored builder, or they would be
        // added twice.
        var side = fortress.Mirrored();
        side.At(2.05, 0, 0).Box(1.9, 1.5, 0.7, Masonry, bevel: 0.05);
        side.At(2.05, 1.5, 0).Repeated(3, 0.62, 0, 0).Box(0.4, 0.3, 0.74, Masonry.MultiplyRgb(1.15f), bevel: 0.04);
        side.At(3.2, 0, 0).Prism(8, 0.75, 2.5, Masonry.MultiplyRgb(1.08f), bevel: 0.05);
        side.At(3.2, 2.45, 0).Prism(8, 0.95, 0.3, Gold, bevel: 0.06);
        side.At(3.2, 2.75, 0).Prism(8, 0.9, 1.15, Owner, taper: 0.05);
        side.At(3.2, 3.85, 0).Dome(0.13, 0.18, Gold, sides: 6);
        side.At(3.2, 1.35, 0.72).Box(0.3, 0.55, 0.08, Lamp, bevel: 0.03);
        fortress.At(0, 1.5, 0).Box(2.5, 0.85, 0.9, Masonry.MultiplyRgb(1.12f), bevel: 0.06);
        fortress.At(0, 2.35, 0).Box(2.7, 0.18, 1.04, Gold, bevel: 0.05);
        AddCrown(fortress.At(0, 2.53, 0));
        // The door is 2.3 wide in an opening of 2.2, so its edges vanish in the walls. Its front
        // at z 0.1 lies behind the wall front at 0.35.
        fortress.At(0, 0, -0.1).Box(2.3, 1.5, 0.4, Iron);
        return fortress.Build("Fortress");
    }

    /// <summary>For the leader of a grand squad, in the size of an unscaled vehicle.</summary>
    [Asset("Models/Roadmap/Crown")]
    private static Mesh Crown()
    {
        var crown = new MeshBuilder();
        AddCrown(crown.Scaled(0.13));
        return crown.Build("Crown");
    }

    /// <summary>
    /// Builds in the caller's frame, which decides place and size: full size above the gate, and
    /// 0.13 of that for the separate crown, whose radius becomes about 0.08.
    /// </summary>
    private static void AddCrown(MeshBuilder crown)
    {
        crown.Prism(10, 0.62, 0.26, Gold, bevel: 0.04);
        crown.RepeatedAroundY(5).At(0, 0.2, 0.52).Prism(4, 0.17, 0.52, Gold, taper: 0.05);
        crown.RepeatedAroundY(5).At(0, 0.1, 0.6).Dome(0.09, 0.1, Danger, sides: 6);
    }

    [Asset("Models/Roadmap/Cloud")]
    private static Mesh Cloud()
    {
        var cloud = new MeshBuilder();
        // All profile points are multiples of the size, so small puffs keep the shape of the large
        // one. The middle puff, of size 1.5, spans y -0.825 to 1.32 before jitter.
        foreach (var (x, y, z, size) in ((double, double, double, double)[])
            [(0, 0, 0, 1.5), (1.5, -0.25, 0.2, 1.05), (-1.5, -0.2, -0.1, 1.1), (2.6, -0.5, 0, 0.65), (-2.6, -0.5, 0.1, 0.6)])
            cloud.At(x, y, z).Jittered(0.06).Lathe(8, Color.White,
                (size * 0.5, -size * 0.55), (size, -size * 0.2), (size * 0.92, size * 0.35), (size * 0.5, size * 0.75),
                    (0, size * 0.88));
        return cloud.Build("Cloud").WithoutShadow();
    }

    /// <summary>
    /// The kind is an index into the grounds. The mesh starts at z = 0 and runs to z = -86.
    /// </summary>
    private static Mesh Land(int kind)
    {
        var land = new MeshBuilder();
        var rowLength = RegionLength / Rows;
        for (var row = 0; row < Rows; row++)
        {
            var (near, far) = (row * rowLength, (row + 1) * rowLength);
            // Zero up to row 65, then 0.125, 0.375, 0.625 and 0.875 in the last four rows. The
            // half samples the middle of a row, so the steps stay even up to the next region,
            // which starts unblended.
            var blend = Math.Clamp((row - Rows + BlendedRows + 0.5f) / BlendedRows, 0, 1);
            // The modulo makes the last region fade into the first one.
            var ground = Ground.Lerp(grounds[kind], grounds[(kind + 1) % grounds.Length], blend);
            foreach (var side in (int[])[-1, 1])
            {
                // The strips run outwards from the middle, each starting where the previous one
                // ends. Only the deep sea ends at a fixed 90, so its outer edge is straight.
                Strip(side, 0, _ => 0, coast => coast - 1.4f, row % 2 == 0 ? ground.Land : ground.LandShade);
                Strip(side, 0.005f, coast => coast - 1.4f, coast => coast, ground.Beach);
                Strip(side, -0.05f, coast => coast, coast => coast + 0.45f, Foam);
                Strip(side, -0.06f, coast => coast + 0.45f, coast => coast + 3, ground.Shallows);
                Strip(side, -0.07f, coast => coast + 3, coast => coast + 8, ground.Sea);
                Strip(side, -0.08f, coast => coast + 8, _ => 90, ground.DeepSea);
            }
            // The layers of the road lie at rising heights above the land so that they don't
            // coincide with it. The road's edge reaches at most 2.6 + 1.75 = 4.35 from the middle,
            // well inside the land strip, which is at least 12.5 - 3 - 1.4 = 8.1 wide.
            Path(1.75f, 0.02f, ground.RoadEdge);
            Path(1.55f, 0.035f, row % 2 == 0 ? ground.Road : ground.Road.MultiplyRgb(0.97f));
            if (row % 2 == 0) Path(0.09f, 0.045f, Snow);

            // Takes its borders as functions of the coast, because the coast differs at the two
            // ends of the row. The far end of a row is the near end of the next, so rows join
            // without gaps.
            void Strip(int side, float height, Func<float, float> from, Func<float, float> to, Color color)
            {
                var (nearCoast, farCoast) = (CoastX(near, side), CoastX(far, side));
                Quad(side * from(nearCoast), side * to(nearCoast), side * from(farCoast), side * to(farCoast), height, color);
            }

            void Path(float width, float height, Color color) =>
                Quad(RoadX(near) - width, RoadX(near) + width, RoadX(far) - width, RoadX(far) + width, height, color);

            void Quad(float nearA, float nearB, float farA, float farB, float height, Color color)
            {
                // On side -1 the negated borders arrive in reverse order. Swapping both pairs
                // keeps the winding of the triangles, which would otherwise face the other way
                // there.
                if (nearA > nearB) (nearA, nearB, farA, farB) = (nearB, nearA, farB, farA);
                land.Triangle(new(nearA, height, -near), new(nearB, height, -near), new(farB, height, -far), color);
                land.Triangle(new(nearA, height, -near), new(farB, height, -far), new(farA, height, -far), color);
            }
        }
        return land.Build("Land");
    }

    /// <summary>
    /// Whole cycles per region make the value at distance 86 equal to that at 0, whatever the
    /// phase. This is what lets coasts and road join, so the cycle count must stay an integer.
    /// </summary>
    private static float Wave(float distance, int cyclesPerRegion, float phase = 0) =>
        MathF.Sin(distance / RegionLength * MathF.Tau * cyclesPerRegion + phase);

    private readonly record struct Ground(
        Color Land, Color LandShade, Color Road, Color RoadEdge, Color Beach, Color Shallows, Color Sea, Color DeepSea)
    {
        /// <summary>
        /// Needs at least eight colours, in the order of the record's parameters; with fewer, the
        /// indexing throws.
        /// </summary>
        public Ground(params string[] colors) : this(
            Color.Hex(colors[0]), Color.Hex(colors[1]), Color.Hex(colors[2]), Color.Hex(colors[3]), Color.Hex(colors[4]),
            Color.Hex(colors[5]), Color.Hex(colors[6]), Color.Hex(colors[7]))
        {
        }

        public static Ground Lerp(in Ground a, in Ground b, float amount) => new(
            Color.Lerp(a.Land, b.Land, amount), Color.Lerp(a.LandShade, b.LandShade, amount),
            Color.Lerp(a.Road, b.Road, amount), Color.Lerp(a.RoadEdge, b.RoadEdge, amount),
            Color.Lerp(a.Beach, b.Beach, amount), Color.Lerp(a.Shallows, b.Shallows, amount),
            Color.Lerp(a.Sea, b.Sea, amount), Color.Lerp(a.DeepSea, b.DeepSea, amount));
    }
}
