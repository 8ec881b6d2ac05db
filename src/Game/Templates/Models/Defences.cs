/*
 * Builds the meshes of towers with their turrets, and of barricades and mines. Tower bases start
 * from Building, which supplies the paving and a scale of 1.25, so their parts stand at y = 0.06
 * on top of it. Turrets start from a plain MeshBuilder with their own origin and do not inherit
 * that scale. A part call such as Prism returns a builder at the same place, not on top of the new
 * part, so stacking needs an explicit At. Repeats and mirrors stay in force for all that is
 * chained after them.
 */
using Skirmish.Templates.Models.Vehicles;
using static Skirmish.Templates.Models.MeshParts;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Meshes of towers, barricades and mines.</summary>
internal static class Defences
{
    /// <summary>The turret is a separate mesh, so that it can rotate.</summary>
    [Asset("Models/Towers/Cannon")]
    private static Mesh CannonTower()
    {
        var tower = Building(0.6);
        // The tower narrows from 0.4 to 0.32 over a height of 0.6, a slope of about 7 degrees. The
        // tilt of -8 leans the gate back against it. A new taper needs a new tilt.
        tower.At(0, 0.06, 0.36).Rotated(0, -8).Gate(0.16, 0.2);
        // Half of a 45 degree step turns a flat side of the octagon, not a corner, towards the
        // gate at +z.
        var body = tower.At(0, 0.06, 0).Rotated(22.5);
        body.Prism(8, 0.4, 0.6, Wall, bevel: 0.02, taper: 0.8);
        body.Prism(8, 0.43, 0.08, Concrete, bevel: 0.02);
        body.At(0, 0.58, 0).Prism(8, 0.43, 0.1, Owner, bevel: 0.025);
        // The battlements hang on the unturned tower, so they fall on multiples of 45 degrees,
        // over the middles of the flat sides. They start 0.02 inside the coloured band, which ends
        // at 0.74.
        tower.At(0, 0.72, 0).RepeatedAroundY(8).At(0, 0, 0.34).Box(0.17, 0.09, 0.09, Wall, bevel: 0.015);
        return tower.Build("Cannon tower");
    }

    [Asset("Models/Towers/CannonTurret")]
    private static Mesh CannonTurret()
    {
        // The scale covers every size and offset below: the gun length of 0.34 becomes 0.51 in the
        // mesh.
        var turret = new MeshBuilder().Scaled(1.5);
        turret.Cylinder(0.15, 0.05, Steel);
        turret.At(0, 0.05, 0).Dome(0.17, 0.16, Owner, sides: 8);
        turret.Mirrored().At(0.06, 0.13, 0.1).Cannon(0.028, 0.34, Warning);
        return turret.Build("Cannon turret");
    }

    [Asset("Models/Towers/Rocket")]
    private static Mesh RocketTower()
    {
        var tower = Building(0.6);
        tower.At(0, 0.06, 0).Box(0.64, 0.2, 0.64, Wall, bevel: 0.03, taper: 0.9);
        tower.At(0, 0.06, 0).Box(0.68, 0.07, 0.68, Concrete, bevel: 0.02);
        var mast = tower.At(0, 0.24, 0);
        // Four legs on the diagonals lean inwards. A length of 0.52 at 12 degrees rises 0.51 and
        // moves 0.11 towards the middle, so the tops end inside the platform, which spans 0.48 to
        // 0.55.
        mast.RepeatedAroundY(4).Rotated(45).At(0, 0, 0.27).Rotated(0, -12).Prism(4, 0.035, 0.52, Steel);
        mast.Repeated(2, 0, 0.18, 0).At(0, 0.24, 0).Rotated(45).Prism(4, 0.25, 0.02, Steel);
        mast.At(0, 0.48, 0).Box(0.48, 0.07, 0.48, Owner, bevel: 0.02);
        return tower.Build("Rocket tower");
    }

    [Asset("Models/Towers/RocketTurret")]
    private static Mesh RocketTurret()
    {
        var turret = new MeshBuilder();
        turret.Cylinder(0.1, 0.1, Steel);
        var box = turret.At(0, 0.1, -0.02).Rotated(0, -20);
        box.Box(0.48, 0.26, 0.4, Owner, bevel: 0.03);
        box.At(0, 0.26, 0).Box(0.4, 0.01, 0.1, Warning);
        // The two repeats multiply to two rows of three. They sit on the front face, half of the
        // box's depth of 0.4 from its centre, and tilt with the box.
        var muzzles = box.At(0, 0.13, 0.2).Repeated(2, 0, 0.11, 0).Repeated(3, 0.14, 0, 0).AlongZ();
        muzzles.Prism(8, 0.048, 0.012, Iron);
        muzzles.Cone(0.036, 0.07, Danger);
        return turret.Build("Rocket turret");
    }

    /// <summary>A low bunker ringed by sandbags.</summary>
    [Asset("Models/Towers/Flak")]
    private static Mesh FlakTower()
    {
        var tower = Building(0.66);
        var bunker = tower.At(0, 0.06, 0).Prism(6, 0.46, 0.34, Wall, bevel: 0.02, taper: 0.82);
        // Half of a 60 degree step moves the slits from the corners to the flat sides. At this
        // height the tapered wall is about 0.356 from the centre and a slit reaches 0.365, so it
        // only just stands out.
        bunker.Rotated(30).RepeatedAroundY(6).At(0, 0.2, 0.345).Box(0.2, 0.05, 0.04, Iron);
        bunker.At(0, 0.33, 0).Prism(6, 0.45, 0.1, Owner, bevel: 0.03);
        // At radius 0.48 the circle is about 3.02 long, or 0.215 for each of the 14 bags. Being
        // 0.2 wide, they almost touch. A larger radius needs more bags.
        bunker.RepeatedAroundY(14).At(0, 0, 0.48).Box(0.2, 0.1, 0.12, Dune, bevel: 0.03);
        return tower.Build("Flak tower");
    }

    [Asset("Models/Towers/FlakTurret")]
    private static Mesh FlakTurret()
    {
        var turret = new MeshBuilder();
        turret.Cylinder(0.26, 0.05, Iron).At(0, 0.05, 0).Rotated(22.5).Prism(8, 0.3, 0.22, Owner, bevel: 0.05, taper: 0.85);
        turret.RepeatedAroundY(4).At(0, 0.16, 0.22).Cannon(0.042, 0.42, Warning);
        // The dome starts at the foot of the cylinder, not on it, so its lowest 0.04 is hidden.
        turret.At(0, 0.27, 0).Cylinder(0.12, 0.04, Wall).Dome(0.09, 0.14, Danger);
        return turret.Build("Flak turret");
    }

    /// <summary>Four pylons around a floating crystal, which is a separate mesh.</summary>
    [Asset("Models/Towers/Buff")]
    private static Mesh BuffTower()
    {
        var tower = Building(0.62);
        var body = tower.At(0, 0.06, 0).Prism(8, 0.42, 0.16, Wall, bevel: 0.03);
        body.At(0, 0.16, 0).Prism(8, 0.3, 0.2, Owner, bevel: 0.03, taper: 0.75).At(0, 0.2, 0).Ring(0.18, 0.035, Gold);
        var pylons = body.Rotated(45).RepeatedAroundY(4);
        // Profile points are distance from the centre and height. The pylon's foot spans 0.3 to
        // 0.5, and its tip bends in to 0.32, where the ball sits. Both calls go through the same
        // fourfold repeat, so they stay aligned.
        pylons.ExtrudeProfile(0.12, Owner, 0.015, (0.3, 0), (0.5, 0), (0.46, 0.45), (0.32, 0.74), (0.33, 0.4));
        pylons.At(0, 0.76, 0.32).Ball(0.055, Gold);
        return tower.Build("Buff tower");
    }

    /// <summary>
    /// The outline begins and ends at radius 0, which closes the crystal at both tips. Its lower
    /// tip is 0.1 below the origin.
    /// </summary>
    [Asset("Models/Towers/BuffCrystal")]
    private static Mesh BuffCrystal() =>
        new MeshBuilder().Lathe(6, Lamp, (0, -0.1), (0.2, 0.2), (0.17, 0.36), (0, 0.66)).Build("Buff crystal");

    /// <summary>A dashed circle, one unit across, that shows a range.</summary>
    [Asset("Models/Towers/Range")]
    private static Mesh RangeRing()
    {
        var ring = new MeshBuilder();
        // Raised above ice fields. The dark edge keeps the dashes visible on territory of their own colour.
        var dashes = ring.RepeatedAroundY(48).At(0, 0.014, 0.5);
        // Each of the 48 dashes has about 0.065 of the circle, so 0.044 leaves a gap of 0.021. The
        // coloured dash on top is smaller by 0.003 at each edge and twice as high, so the dark one
        // shows as a border.
        dashes.Box(0.044, 0.001, 0.014, Outline);
        dashes.Box(0.038, 0.002, 0.008, Owner);
        return ring.Build("Range ring").WithoutShadow();
    }

    [Asset("Models/Defences/Barricade")]
    private static Mesh Barricade()
    {
        var fence = new MeshBuilder();
        // The tip is chained after the repeat and the turn, so each of the five posts gets one
        // with the same twist.
        fence.Repeated(5, 0.3, 0, 0).Rotated(12).Box(0.1, 0.62, 0.1, Wood, bevel: 0.015).At(0, 0.62, 0)
            .Cone(0.07, 0.12, Wood.MultiplyRgb(1.2f), sides: 4);
        fence.Repeated(2, 0, 0.26, 0).At(0, 0.3, 0.07).Box(1.45, 0.09, 0.05, Wood.MultiplyRgb(1.25f), bevel: 0.01);
        // The braces start at z = 0.2 and lean back: 0.55 * sin 35 = 0.32, which carries their
        // tops through the line of posts to about z = -0.12.
        fence.Mirrored().At(0.45, 0, 0.2).Rotated(0, -35).Box(0.07, 0.55, 0.07, Wood.MultiplyRgb(0.8f));
        return fence.Build("Barricade");
    }

    /// <summary>A destroyed barricade.</summary>
    [Asset("Models/Defences/Planks")]
    private static Mesh Planks()
    {
        var heap = new MeshBuilder();
        // The first number sets three things: the place along x, a z of 0.3 times that, and the
        // shade. A value of -0.4 gives z = -0.12 and a brightness of 0.84.
        foreach (var (x, yaw) in ((double, double)[])[(-0.4, 20), (0.05, 65), (0.4, -30), (0.1, -10)])
            heap.At(x, 0.01, x * 0.3).Rotated(yaw).Box(0.55, 0.05, 0.09, Wood.MultiplyRgb(1 + (float)x * 0.4f), bevel: 0.01);
        return heap.Build("Planks");
    }

    [Asset("Models/Mines/Land")]
    private static Mesh LandMine()
    {
        var mine = new MeshBuilder();
        mine.Cylinder(0.2, 0.06, Steel, bevel: 0.02);
        mine.At(0, 0.06, 0).Cylinder(0.12, 0.03, Warning, bevel: 0.01);
        mine.At(0, 0.09, 0).Dome(0.05, 0.04, Danger);
        mine.RepeatedAroundY(6).At(0, 0.015, 0.19).Box(0.05, 0.03, 0.06, Iron, bevel: 0.008);
        return mine.Build("Land mine");
    }

    [Asset("Models/Mines/Sea")]
    private static Mesh SeaMine()
    {
        var mine = new MeshBuilder();
        mine.Lathe(10, Iron, (0, -0.2), (0.14, -0.14), (0.2, 0), (0.14, 0.14), (0, 0.2));
        mine.Lathe(10, Danger, (0.19, -0.03), (0.21, -0.03), (0.21, 0.03), (0.19, 0.03));
        // Pitch 0 points a spike straight up, 45 halfway down and 90 sideways, so the lower half
        // stays bare. A spike starts 0.18 from the centre, inside the body's radius of 0.2, so
        // that its foot is covered.
        foreach (var pitch in (double[])[0, 45, 90]) Spike(mine.RepeatedAroundY(6).Rotated(0, pitch));
        return mine.Build("Sea mine");

        static void Spike(MeshBuilder builder) =>
            builder.At(0, 0.18, 0).Prism(5, 0.022, 0.07, Steel).At(0, 0.07, 0).Dome(0.026, 0.02, Warning, sides: 5, rings: 1);
    }
}
