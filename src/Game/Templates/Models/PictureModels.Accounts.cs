/*
 * Draws a computer, a cloud with an arrow, a gamepad and a letter into the builder it is given.
 * Recipes picks the method and the view angles, and Cutout, Star and Upright do the flat symbols.
 * Details are set a few hundredths in front of the surface behind them, and those small offsets
 * decide what is seen.
 */
namespace Skirmish.Templates.Models;

// Symbols of the account and cloud-save screens.
internal static partial class PictureModels
{
    private static void Computer(MeshBuilder at)
    {
        at.At(0, 0, 0).Box(0.9, 0.1, 0.5, silver, bevel: 0.03);
        at.At(0, 0.1, -0.06).Box(0.24, 0.34, 0.12, silver.MultiplyRgb(0.8f));
        at.At(0, 0.4, 0).Box(2.1, 1.34, 0.16, dark, bevel: 0.05);
        // The frame's front is at 0.08, the picture's at 0.085 and the side bar's at 0.095.
        // Without these steps the surfaces would fight for the same depth.
        at.At(0, 0.52, 0.06).Box(1.88, 1.1, 0.05, ice[0]);
        at.At(-0.42, 0.52, 0.075).Box(0.3, 1.1, 0.04, ice[3]);
        Star(Upright(at.At(0.1, 1.05, 0.1)), 5, 0.36f, 0.18f, white);
    }

    private static void Cloud(MeshBuilder at)
    {
        (double, double, double)[] puffs = [(-0.95, 0.42, 0.5), (-0.3, 0.78, 0.72), (0.48, 0.62, 0.6), (1.04, 0.38, 0.42)];
        foreach (var (x, y, radius) in puffs)
        {
            at.At(x, y, 0).Dome(radius, radius, white, 14, 5);
            // The underside is the same dome turned over and only 0.75 as deep, which makes the
            // cloud flatter below than above.
            at.At(x, y, 0).Rotated(0, 0, 180).Dome(radius, radius * 0.75, new Color(0.72f, 0.84f, 1.1f), 14, 4);
        }
        // The arrow starts at 0.68 and is 0.12 deep, so its face at 0.8 clears the largest puff,
        // whose radius is 0.72.
        Cutout(at.At(0.05, 0.5, 0.68), blue, 0.12,
            (0, 0.46), (0.44, 0.02), (0.17, 0.02), (0.17, -0.42), (-0.17, -0.42), (-0.17, 0.02), (-0.44, 0.02));
    }

    private static void Gamepad(MeshBuilder at)
    {
        // The pad lies flat with its buttons on top, at 0.26, which is why its recipe looks down
        // at 48 degrees.
        at.Box(1.5, 0.26, 0.8, violet, bevel: 0.08);
        at.Mirrored().At(0.72, 0, 0.22).Rotated(18).Box(0.5, 0.28, 0.96, violet, bevel: 0.1);
        at.At(-0.5, 0.26, 0).Box(0.4, 0.07, 0.14, white, bevel: 0.02);
        at.At(-0.5, 0.26, 0).Box(0.14, 0.07, 0.4, white, bevel: 0.02);
        (double, double, Color)[] buttons = [(0.5, -0.17, gold), (0.5, 0.17, green), (0.33, 0, ice[0]), (0.67, 0, red)];
        foreach (var (x, z, color) in buttons)
            at.At(x, 0.26, z).Cylinder(0.09, 0.07, color, bevel: 0.02);
    }

    private static void Letter(MeshBuilder at)
    {
        at.Box(2, 1.3, 0.14, white, bevel: 0.04);
        // The silver flap is a little larger than the white one in front of it, so its edge shows
        // as the fold line.
        Cutout(at.At(0, 0, 0.07), silver, 0.05, (-0.94, 1.24), (0.94, 1.24), (0, 0.42));
        Cutout(at.At(0, 0, 0.09), white, 0.06, (-0.84, 1.25), (0.84, 1.25), (0, 0.54));
        at.At(0, 0.5, 0.12).AlongZ().Cylinder(0.2, 0.08, red, bevel: 0.03);
    }
}
