/*
 * Builds the meshes of a chest, its lid and a coin from simple solids. The mesh methods are
 * private and reached through their Asset paths. Calls such as At and Mirrored give views with
 * their own frame that draw into the same mesh, so one Build on the root collects the parts.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

internal static class Treasure
{
    [Asset("Models/Treasure/Chest")]
    private static Mesh Chest()
    {
        var chest = new MeshBuilder();
        chest.Box(0.6, 0.28, 0.4, Wood.MultiplyRgb(1.1f), bevel: 0.015);
        // The gold bands are 0.01 taller and 0.03 deeper than the wood, so they stand proud of it
        // at the top, front and back.
        chest.Mirrored().At(0.2, 0, 0).Box(0.07, 0.29, 0.43, Gold, bevel: 0.015);
        chest.Box(0.63, 0.05, 0.43, Gold, bevel: 0.015);
        chest.At(0, 0.28, 0).Box(0.5, 0.02, 0.3, Gold.MultiplyRgb(1.1f));
        return chest.Build("Chest");
    }

    /// <summary>The origin is at the hinge, at the back of the chest.</summary>
    [Asset("Models/Treasure/Lid")]
    private static Mesh Lid()
    {
        var lid = new MeshBuilder();
        Arch(lid, 0.6, 0, Wood.MultiplyRgb(1.2f));
        Arch(lid.Mirrored().At(0.2, 0, 0), 0.07, 0.02, Gold);
        lid.At(0, -0.06, 0.41).Box(0.12, 0.14, 0.04, Gold, bevel: 0.015);
        lid.At(0, -0.02, 0.425).Box(0.03, 0.05, 0.04, Iron);
        return lid.Build("Chest lid");

        // Profile points are (z, y), with z running forward from the hinge. A margin of 0.02 makes
        // the bands reach from -0.02 to 0.42 and rise to 0.19, just outside the wooden arch.
        static void Arch(MeshBuilder at, double width, double margin, Paint paint) => at.ExtrudeProfile(width, paint, 0.015,
            (0.4 + margin, 0), (-margin, 0), (-margin, 0.08), (0.08, 0.17 + margin), (0.32, 0.17 + margin), (0.4 + margin, 0.08));
    }

    /// <summary>Upright, facing +z.</summary>
    [Asset("Models/Treasure/Coin")]
    private static Mesh Coin()
    {
        var coin = new MeshBuilder();
        var face = coin.At(0, 0.16, 0).Rotated(0, 90);
        face.At(0, -0.025, 0).Cylinder(0.16, 0.05, Gold.MultiplyRgb(0.9f), bevel: 0.015, top: Gold);
        // The second pass flips the frame to decorate the back. The face lies at 0.025 and the
        // diamond ends at 0.035, so 0.01 shows.
        foreach (var side in (double[])[0, 180])
            face.Rotated(0, side).At(0, 0.02, 0).Rotated(45).Box(0.1, 0.015, 0.1, Gold.MultiplyRgb(1.15f), bevel: 0.005);
        return coin.Build("Coin");
    }
}
