/*
 * Draws the pictures of abilities, such as rockets, a shield and a bomb, into a builder that the
 * caller passes in. Recipes, in another part of this class, names these methods and gives the view
 * angles for each. Flat symbols are built on the ground and turned to the viewer with AlongZ or
 * Upright, after which a local height is a distance towards the viewer. Colours and the helpers
 * Star, Cutout and Upright are shared with the rest of the class.
 */
namespace Skirmish.Templates.Models;

/// <summary>Pictures of active abilities, for their buttons.</summary>
internal static partial class PictureModels
{
    private static void Meteor(MeshBuilder at)
    {
        var rock = at.At(-0.35, -0.4, 0.2);
        rock.Jittered(0.08).Lathe(8, Color.Hex("#5A2A20"), (0.25, -0.62), (0.62, -0.3), (0.7, 0.1), (0.45, 0.5), (0, 0.62));
        // The core sits 0.35 nearer the viewer and is 0.38 wide at most, so it reaches 0.73 and
        // breaks just through the rock's radius of about 0.7.
        rock.At(0, 0.05, 0.35).Jittered(0.05).Lathe(6, new Color(1.3f, 0.5f, 0.08f), (0.18, -0.3), (0.38, -0.05), (0.2, 0.28),
            (0, 0.34));
        var tail = at.At(-0.3, -0.3, 0).Rotated(0, 0, -42);
        // The x of 0.1 also marks the brightest flame, which is moved 0.24 forward so that the
        // wide one does not hide it. The test compares exact values, so change both places
        // together.
        foreach (var (x, size, color) in ((double, double, Color)[])
            [(0, 1.75, new(1.15f, 0.28f, 0.04f)), (0.42, 1.2, new(1.25f, 0.5f, 0.06f)), (-0.42, 1.25, new(1.25f, 0.5f, 0.06f)),
                (0.1, 1.25, new(1.4f, 0.85f, 0.2f))])
            tail.At(x, 0.2, x == 0.1 ? 0.24 : 0).Lathe(7, color, (0.42, 0), (0.36, size * 0.4), (0, size));
    }

    private static void Rockets(MeshBuilder at)
    {
        foreach (var (x, y, z) in ((double, double, double)[])[(-0.42, -0.1, 0.3), (0.42, 0.1, -0.2)])
        {
            // The last step back by 0.9 comes after the turn, so the rocket, about 1.7 long, tilts
            // around its middle and not its tail.
            var rocket = at.At(x, y, z).Rotated(0, 0, -35).At(0, -0.9, 0);
            rocket.Lathe(9, white, (0.26, 0), (0.3, 0.3), (0.3, 1.05));
            rocket.At(0, 1.05, 0).Lathe(9, red, (0.3, 0), (0.24, 0.3), (0, 0.66));
            rocket.At(0, 0.66, 0).Prism(9, 0.32, 0.16, blue);
            rocket.RepeatedAroundY(4).At(0, 0.02, 0.36).Box(0.08, 0.44, 0.34, red, taper: 0.5);
            // The half turn points the flame down from the tail, and its start at -0.02 keeps it
            // off the rocket's base.
            rocket.At(0, -0.02, 0).Rotated(180, 180).Lathe(7, new Color(1.3f, 0.55f, 0.08f), (0.22, 0), (0.26, 0.2), (0, 0.75));
        }
    }

    private static void Frost(MeshBuilder at)
    {
        var flake = at.AlongZ();
        flake.Prism(6, 0.34, 0.3, ice[4], bevel: 0.06);
        var arm = flake.RepeatedAroundY(6);
        arm.At(0, 0, 0.62).Box(0.2, 0.24, 0.95, ice[1], bevel: 0.05);
        // Each arm gets two side branches, 48 degrees to either side, so six arms carry twelve.
        foreach (var side in (double[])[-1, 1]) arm.At(side * 0.17, 0, 0.78).Rotated(side * 48).Box(0.15, 0.22, 0.44, ice[0],
            bevel: 0.04);
    }

    private static void Shield(MeshBuilder at)
    {
        // Here y counts downwards: -1.05 is the top of the shield and 1.12 its lower tip. Cutout
        // takes y upwards instead and flips it.
        Vector2[] outline = Footprint.WithStandardWinding(new(0, -1.05f), new(0.5f, -0.86f), new(0.92f, -0.86f),
            new(0.88f, 0.05f),
            new(0.52f, 0.72f), new(0, 1.12f), new(-0.52f, 0.72f), new(-0.88f, 0.05f), new(-0.92f, -0.86f), new(-0.5f, -0.86f));
        var front = at.AlongZ();
        front.Extrude(outline, 0.3, silver.MultiplyRgb(1.15f), bevel: 0.07);
        // The field runs from 0.2 to 0.36 and the silver from 0 to 0.3, so the blue stands 0.06
        // proud inside a rim 0.19 wide.
        front.At(0, 0.2, 0).Extrude(Footprint.Inset(outline, 0.19f), 0.16, blue, bevel: 0.05);
        Star(front.At(0, 0.34, 0).Rotated(180), 5, 0.46f, 0.23f, paleGold);
    }

    private static void Repair(MeshBuilder at)
    {
        var front = at.AlongZ();
        front.Box(0.72, 0.36, 2, green, bevel: 0.1);
        front.Box(2, 0.36, 0.72, green, bevel: 0.1);
        // The light bars end at 0.4, just 0.04 in front of the green cross, which leaves a green
        // border.
        front.At(0, 0.3, 0).Box(0.34, 0.1, 1.5, new Color(0.7f, 1.2f, 0.55f)).Box(1.5, 0.1, 0.34, new Color(0.7f, 1.2f, 0.55f));
    }

    private static void Bomb(MeshBuilder at)
    {
        var ball = at.At(-0.1, -0.2, 0).Rotated(0, 0, -30);
        ball.Lathe(12, new Color(0.16f, 0.18f, 0.3f), (0.3, -0.78), (0.66, -0.5), (0.84, 0), (0.66, 0.5), (0.3, 0.76), (0, 0.8));
        ball.At(0, 0.72, 0).Prism(8, 0.28, 0.22, silver, bevel: 0.04);
        // The fuse starts 0.02 inside the neck and ends at 1.26, close under the spark at 1.34.
        ball.At(0, 0.92, 0).Prism(6, 0.08, 0.34, wood);
        Star(Upright(ball.At(0, 1.34, 0)), 8, 0.44f, 0.2f, new Color(1.4f, 0.8f, 0.15f));
    }

    private static void Stun(MeshBuilder at)
    {
        Star(Upright(at), 8, 1.1f, 0.62f, new Color(1.3f, 0.95f, 0.12f));
        // The large star's peak is 1.1 * 0.44 = 0.48 deep. Starting at 0.36, the small one peaks
        // at 0.62 and so comes out in front.
        Star(Upright(at.At(0, 0, 0.36)), 8, 0.6f, 0.34f, new Color(1.6f, 1.5f, 0.9f));
    }

    /// <summary>
    /// Both chevrons turn around the common centre, since the roll is applied before the corners
    /// are laid out: 0 points them up, 90 lays them sideways.
    /// </summary>
    private static void Chevrons(MeshBuilder at, Color color, double roll)
    {
        foreach (var y in (double[])[-0.62, 0.22])
            Cutout(at.Rotated(0, 0, roll), color, 0.3, (0, 0.72 + y), (0.95, -0.08 + y), (0.95, -0.58 + y), (0, 0.18 + y),
                (-0.95, -0.58 + y), (-0.95, -0.08 + y));
    }
}
