using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>
/// Meshes of the roadmap. Its world is the top of a large drum: distance along the road is an angle, so the camera glides on when
/// the drum turns, and no shader has to bend anything.
/// </summary>
internal static class RoadmapParts
{
    public const float Radius = 22;

    private const float RowLength = 1.25f;

    private static readonly Color
        grass = Color.Hex("#6CC63F"), meadow = Color.Hex("#7FD04A"), road = Color.Hex("#F3D593"), roadEdge = Color.Hex("#C99356"),
        beach = Color.Hex("#F9E2A4"), shallows = Color.Hex("#35D6D2"), sea = Color.Hex("#1C8FDC"), deepSea = Color.Hex("#1467C4");

    /// <summary>The middle of the road at a distance.</summary>
    public static float RoadX(float distance) => MathF.Sin(distance * 0.225f) * 4.8f;

    /// <summary>Half the width of the land at a distance; <paramref name="side"/> is -1 or 1.</summary>
    public static float CoastX(float distance, int side) =>
        12.5f + MathF.Sin(distance * 0.42f + side * 1.3f) * 1.5f + MathF.Sin(distance * 0.17f + side) * 1.5f;

    [Asset("Models/Roadmap/Land")]
    private static Mesh Land()
    {
        var land = new MeshBuilder();
        for (var row = -12; row < 30; row++)
        {
            var (near, far) = (row * RowLength, (row + 1) * RowLength);
            foreach (var side in (int[])[-1, 1])
            {
                Strip(side, 0, _ => 0, coast => coast - 1.4f, row % 2 == 0 ? grass : meadow);
                Strip(side, 0.005f, coast => coast - 1.4f, coast => coast, beach);
                Strip(side, -0.05f, coast => coast, coast => coast + 0.45f, Foam);
                Strip(side, -0.06f, coast => coast + 0.45f, coast => coast + 3, shallows);
                Strip(side, -0.07f, coast => coast + 3, coast => coast + 8, sea);
                Strip(side, -0.08f, coast => coast + 8, _ => 90, deepSea);
            }
            Path(1.75f, 0.02f, roadEdge);
            Path(1.55f, 0.035f, row % 2 == 0 ? road : road.MultiplyRgb(0.97f));
            if (row % 2 == 0) Path(0.09f, 0.045f, Snow);

            void Strip(int side, float height, Func<float, float> from, Func<float, float> to, Color color)
            {
                var (nearCoast, farCoast) = (CoastX(near, side), CoastX(far, side));
                Quad(side * from(nearCoast), side * to(nearCoast), side * from(farCoast), side * to(farCoast), height, color);
            }

            void Path(float width, float height, Color color) =>
                Quad(RoadX(near) - width, RoadX(near) + width, RoadX(far) - width, RoadX(far) + width, height, color);

            void Quad(float nearA, float nearB, float farA, float farB, float height, Color color)
            {
                if (nearA > nearB) (nearA, nearB, farA, farB) = (nearB, nearA, farB, farA);
                land.Triangle(Bend(nearA, height, near), Bend(nearB, height, near), Bend(farB, height, far), color);
                land.Triangle(Bend(nearA, height, near), Bend(farB, height, far), Bend(farA, height, far), color);
            }
        }
        return land.Build("Land");
    }

    /// <summary>The stage of one enemy squad.</summary>
    [Asset("Models/Roadmap/Camp")]
    private static Mesh Camp()
    {
        var camp = new MeshBuilder().Rotated(22.5);
        camp.At(0, -0.6, 0).Prism(8, 3.5, 0.82, Steel, bevel: 0.06);
        camp.At(0, 0.2, 0).Prism(8, 3.32, 0.18, Owner, bevel: 0.06);
        camp.At(0, 0.3, 0).Prism(8, 3.02, 0.12, Color.Hex("#F7E3B5"), bevel: 0.03);
        camp.At(0, 0.42, 0).Prism(8, 2.7, 0.01, Color.Hex("#EFD49A"));
        camp.RepeatedAroundY(8).At(0, 0.2, 3.3).Prism(6, 0.2, 0.5, Palette.Wall, bevel: 0.05);
        camp.RepeatedAroundY(8).At(0, 0.66, 3.3).Dome(0.17, 0.2, Owner, sides: 6);
        return camp.Build("Camp");
    }

    [Asset("Models/Roadmap/Cloud")]
    private static Mesh Cloud()
    {
        var cloud = new MeshBuilder();
        foreach (var (x, y, z, size) in ((double, double, double, double)[])
            [(0, 0, 0, 1.5), (1.5, -0.25, 0.2, 1.05), (-1.5, -0.2, -0.1, 1.1), (2.6, -0.5, 0, 0.65), (-2.6, -0.5, 0.1, 0.6)])
            cloud.At(x, y, z).Jittered(0.06).Lathe(8, Color.White,
                (size * 0.5, -size * 0.55), (size, -size * 0.2), (size * 0.92, size * 0.35), (size * 0.5, size * 0.75),
                    (0, size * 0.88));
        return cloud.Build("Cloud");
    }

    /// <summary>A point above the drum's surface.</summary>
    private static Vector3 Bend(float x, float height, float distance)
    {
        var (sin, cos) = MathF.SinCos(distance / Radius);
        return new Vector3(x, (Radius + height) * cos, -(Radius + height) * sin);
    }
}
