/*
 * Builds the propeller and the air strike plane as two independent meshes. Both methods are
 * private, reached through their Asset paths, and finish with Build on their builder. Long round
 * parts are drawn upright and laid along z by AlongZ.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

internal static class Aircraft
{
    /// <summary>Faces +z, with a radius of 1.</summary>
    [Asset("Models/Units/Propeller")]
    private static Mesh Propeller()
    {
        var propeller = new MeshBuilder().AlongZ();
        // Moving out by 0.5 puts the inner end of the 0.9 blade at 0.05, inside the hub.
        propeller.RepeatedAroundY(5).At(0, 0, 0.5).Rotated(0, 0, 25).Box(0.3, 0.06, 0.9, Wall);
        propeller.Prism(6, 0.22, 0.4, Iron, taper: 0.5);
        return propeller.Build("Propeller");
    }

    /// <summary>The air strike plane.</summary>
    [Asset("Models/Units/Plane")]
    private static Mesh Plane()
    {
        var plane = new MeshBuilder();
        // With the start at -0.55, the outline puts the tail at z = -0.6 and the nose at 0.57.
        plane.At(0, 0, -0.55).AlongZ()
            .Lathe(8, Owner, (0.02, -0.05), (0.06, 0), (0.13, 0.4), (0.14, 0.75), (0.11, 1), (0.05, 1.12));
        plane.At(0, 0.07, 0.22).AlongZ().Lathe(8, Glass, (0.03, -0.12), (0.08, 0), (0.08, 0.1), (0.03, 0.2));
        plane.Mirrored().At(0, -0.02, 0.1).Extrude(
            Footprint.WithStandardWinding(new(0.05f, 0.17f), new(0.78f, -0.05f), new(0.78f, -0.2f), new(0.05f, -0.2f)), 0.035,
                Wall,
                bevel: 0.01);
        plane.Mirrored().At(0.68, -0.025, -0.02).Box(0.1, 0.045, 0.2, Owner, bevel: 0.01);
        plane.Mirrored().At(0.33, -0.01, 0.05).AlongZ().Cylinder(0.06, 0.24, Steel, bevel: 0.02);
        plane.Mirrored().At(0.14, 0, -0.5).Box(0.26, 0.025, 0.14, Wall, bevel: 0.008);
        plane.At(0, 0.03, -0.5).ExtrudeProfile(0.03, Owner, 0.008, (0.12, 0), (-0.08, 0), (-0.1, 0.24), (0, 0.24));
        return plane.Build("Plane");
    }
}
