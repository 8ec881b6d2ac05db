/*
 * Draws a gift box and a vault from boxes, prisms and the shared Ring and Gem helpers. Recipes
 * calls Gift twice with different paper colours, and Vault once.
 */
namespace Skirmish.Templates.Models;

// The symbols of the progressive offer and the growth fund.
internal static partial class PictureModels
{
    private static void Gift(MeshBuilder at, Color paper)
    {
        at.Box(1.5, 1.1, 1.5, paper, bevel: 0.04);
        at.At(0, 1.05, 0).Box(1.68, 0.34, 1.68, paper.MultiplyRgb(1.15f), bevel: 0.05);
        foreach (var yaw in (int[])[0, 90])
        {
            // The ribbon is 0.04 longer than the box, so it stands out 0.02 at either end. The
            // lid's ribbon keeps the same margin.
            at.Rotated(yaw).Box(0.34, 1.1, 1.54, deepGold);
            at.Rotated(yaw).At(0, 1.03, 0).Box(0.36, 0.39, 1.72, gold, bevel: 0.03);
        }

        // These 28 degrees are the opposite of the -28 view yaw that Recipes gives both gifts, so
        // change them together.
        var bow = at.Rotated(28);
        Ring(bow.Mirrored().At(0.44, 1.72, 0).Rotated(0, 0, 26).AlongZ().Scaled(1.15, 2.2, 0.72), 0.36, 0.1, gold, 10);
        bow.At(0, 1.4, 0).Dome(0.24, 0.34, paleGold);
    }

    private static void Vault(MeshBuilder at)
    {
        at.Mirrored().At(0.62, 0, 0).Box(0.36, 0.16, 1.2, dark, bevel: 0.03);
        at.At(0, 0.14, 0).Box(1.9, 1.8, 1.4, blue, bevel: 0.14);
        at.At(0, 0.32, 0.68).Box(1.56, 1.44, 0.1, silver, bevel: 0.04);
        foreach (var height in (double[])[0.52, 1.28]) at.At(-0.8, height, 0.76).Prism(8, 0.09, 0.3, gold, bevel: 0.02);

        // From here on, heights count out of the door, whose front is at 0.73.
        var wheel = at.At(0.04, 1.04, 0.73).AlongZ();
        wheel.Prism(16, 0.58, 0.05, dark);
        Ring(wheel.At(0, 0.18, 0), 0.42, 0.075, gold, 14);
        // The spokes reach from 0.03 to 0.65, past the ring at 0.42, so their ends serve as grips.
        wheel.RepeatedAroundY(6).At(0, 0.13, 0.34).Box(0.11, 0.11, 0.62, paleGold, bevel: 0.03);
        wheel.Prism(10, 0.2, 0.3, gold, bevel: 0.05);

        // The gem's lower tip is 1.15 * 0.58 = 0.67 below its centre, at 1.83, so it sinks about
        // 0.1 into the top at 1.94.
        Gem(at.At(0, 2.5, 0).Scaled(0.58), ice);
        Gem(at.Mirrored().At(0.62, 2.24, 0.3).Rotated(0, 0, -24).Scaled(0.36), ice);
    }
}
