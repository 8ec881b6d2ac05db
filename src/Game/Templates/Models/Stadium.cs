/*
 * Assembles the arena as a single mesh and puts two tinted vehicles on it as child models. Build
 * stacks the base and the field, then turns a builder to each of the twelve sides, where Stand
 * adds rows, fans and walls in a local frame whose +z points outwards. Flags and floodlights
 * follow last. Variation comes from arithmetic on side, row and seat numbers instead of a random
 * generator, so every build gives the same crowd.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit.Style;

namespace Skirmish.Templates.Models;

/// <summary>The arena: a hexagonal field between full stands, with the fans of both sides.</summary>
public static class Stadium
{
    private const int Sides = 12;
    /// <summary>
    /// The apothem is the distance from the centre to the front of the first row. Rows and walls
    /// are measured outwards from it.
    /// </summary>
    private const double Apothem = 1.82, RowDepth = 0.18, RowRise = 0.17;

    // Darker than they look, because the portrait light is bright.
    private static readonly Color
        stone = Color.Hex("#B9A88E"), step = Color.Hex("#9C8A74"), gold = new(0.98f, 0.56f, 0.1f),
        field = Color.Hex("#5FA82A"), edge = Color.Hex("#3E8526"), line = Color.Hex("#C6DDA0"), sand = Color.Hex("#C9A25E"),
        blue = Color.Hex("#1A5AD0"), red = Color.Hex("#CC2226");

    private static readonly Color[] skins = [Color.Hex("#E8B98C"), Color.Hex("#C98F5E"), Color.Hex("#8A5432")];

    /// <summary>In page units.</summary>
    public static Vector2 DuelSize => new(716, 507);

    /// <summary>Two vehicles face each other on the field. The content has the picture of this size.</summary>
    public static Artwork Duel => new("Stadium", () => new Model(Build()).Has(
        Vehicle("Titan", blue, -0.8f, 60), Vehicle("Bastion", red, 0.8f, -60)), Yaw: 0, Pitch: 34);

    /// <summary>
    /// The field's surface is at 0.08 + 0.055 = 0.135, so a height of 0.14 puts the vehicles just
    /// above it.
    /// </summary>
    private static Model Vehicle(string id, Color color, float x, float yaw) => Units.Vehicle(id, new Look { Tint = color }).Root
        .At(x, 0.14f, 0.1f).Rotated(yaw, 0).Scaled(2.05f);

    private static Mesh Build()
    {
        var stadium = new MeshBuilder();
        stadium.At(0, -0.3, 0).Prism(Sides, 2.78, 0.3, Palette.Masonry.MultiplyRgb(0.7f), taper: 1.03);
        stadium.Prism(Sides, 2.86, 0.08, stone, bevel: 0.03);
        Field(stadium.At(0, 0.08, 0));
        for (var side = 0; side < Sides; side++)
        {
            var angle = (side + 0.5) * 360 / Sides;
            // The angle away from +z in either direction, which makes both halves symmetric. The
            // sides at 15, 45 and 75 degrees get one, two and three rows and those behind get
            // five, so the near stands stay low in front of the field.
            var fromViewer = Math.Min(angle, 360 - angle);
            Stand(stadium.Rotated(angle).At(0, 0.08, 0), angle > 180 ? blue : red, side, rows: fromViewer switch
            {
                < 40 => 1,
                < 70 => 2,
                < 100 => 3,
                _ => 5,
            });
        }
        foreach (var (x, color) in new[] { (-1, blue), (1, red) })
        {
            Flag(stadium.At(x * 2.5, 0.08, 1.1), color, height: 1.25);
            Lights(stadium.At(x * 1.72, 0.08, -2.3).Rotated(x * -22));
        }
        return stadium.Build("Stadium");
    }

    private static void Field(MeshBuilder at)
    {
        at.Prism(Sides, 1.86, 0.02, sand);
        var grass = at.Rotated(30);
        // The prisms share one base, and each is smaller and taller than the last. What remains
        // visible of the lower ones is the dark edge and the light line.
        grass.Prism(6, 1.66, 0.04, edge).Prism(6, 1.58, 0.05, line).Prism(6, 1.52, 0.055, field);
        // The profile returns to its first point to close the ring. Its top at 0.062 clears the
        // grass at 0.055.
        at.At(0, 0.05, 0).Lathe(20, line, (0.4, 0), (0.4, 0.012), (0.46, 0.012), (0.46, 0), (0.4, 0));
        at.At(0, 0.05, 0).Box(0.05, 0.01, 2.6, line);
    }

    private static void Stand(MeshBuilder at, Color color, int seed, int rows)
    {
        for (var row = 0; row < rows; row++)
        {
            var distance = Apothem + row * RowDepth;
            var seats = at.At(0, 0, distance + RowDepth / 2);
            // The width is taken at the back of the row, where it is greatest, so that
            // neighbouring stands meet there. Each row is a solid block from the ground up.
            var (width, height) = (Width(distance + RowDepth), 0.2 + row * RowRise);
            seats.Box(width, height, RowDepth, row % 2 == 0 ? stone : step);
            var count = 5 + row / 2;
            for (var i = 0; i < count; i++)
            {
                // Decides whether a seat is taken, and the fan's looks. Side 1, row 0, seat 1
                // gives 31 + 13 = 44, a multiple of 11, so that seat stays empty.
                var number = seed * 31 + row * 7 + i * 13;
                // Centres the seats. Dividing by 2.0 keeps the half that an even count needs: six
                // seats start at -2.5 steps.
                var x = (i - (count - 1) / 2.0) * (width - 0.04) / count;
                if (number % 11 != 0) Fan(seats.At(x, height, 0), number % 5 == 0 ? line : color, number);
            }
        }
        // The wall ends 0.21 above the last row; with five rows that is 1.09 against 0.88.
        var (outside, top) = (Apothem + rows * RowDepth, 0.24 + rows * RowRise);
        var wall = at.At(0, 0, outside + 0.05);
        wall.Box(Width(outside + 0.1), top, 0.1, color);
        wall.At(0, top, 0).Box(Width(outside + 0.13), 0.07, 0.16, gold, bevel: 0.02);
        wall.At(0, top * 0.5, 0.05).AlongZ().Prism(4, 0.13, 0.03, gold).Prism(4, 0.08, 0.045, line);
        at.At(0, 0, Apothem - 0.03).Box(Width(Apothem), 0.24, 0.06, color, top: gold);
        // Sides 3 to 8 have five rows, so the flags stand on sides 4, 6 and 8.
        if (seed % 2 == 0 && rows > 3) Flag(wall.At(Width(outside) / 2, top, 0), color, height: 0.66);
    }

    // The length of a side at a distance from the centre.
    private static double Width(double distance) => 2 * distance * Math.Tan(Math.PI / Sides);

    /// <summary>
    /// The seed must not be negative, as its remainder is an index into the skins. Every fourth
    /// number gets raised arms.
    /// </summary>
    private static void Fan(MeshBuilder at, Color shirt, int seed)
    {
        var height = 0.1 + seed % 3 * 0.02;
        at.Box(0.13, height, 0.1, shirt, bevel: 0.02);
        at.At(0, height, 0).Box(0.085, 0.085, 0.085, skins[seed % 3], bevel: 0.02);
        if (seed % 4 == 0) at.Mirrored().At(0.075, height * 0.6, 0).Rotated(0, 0, -16).Box(0.035, 0.14, 0.035, skins[seed % 3]);
    }

    private static void Flag(MeshBuilder at, Color color, double height)
    {
        at.Prism(6, 0.035, height, stone);
        at.At(0, height, 0).Dome(0.06, 0.07, gold, 6, 2);
        at.At(0.21, height - 0.36, 0).Box(0.4, 0.32, 0.03, color);
        // Thicker than the cloth, so the stripe shows on both faces.
        at.At(0.21, height - 0.24, 0).Box(0.4, 0.08, 0.04, line);
    }

    private static void Lights(MeshBuilder at)
    {
        at.Prism(6, 0.06, 1.95, Palette.Steel);
        var panel = at.At(0, 1.86, 0.03).Rotated(0, 14);
        panel.Box(0.66, 0.44, 0.08, Palette.Iron, bevel: 0.02);
        // Two rows of three lamps. The integer division i / 3 must come before the multiplication
        // to give the row, 0 or 1.
        for (var i = 0; i < 6; i++)
            panel.At(i % 3 * 0.2 - 0.2, i / 3 * 0.19 + 0.05, 0.05).Box(0.15, 0.14, 0.04, new Color(1.5f, 1.4f, 0.9f));
    }
}
