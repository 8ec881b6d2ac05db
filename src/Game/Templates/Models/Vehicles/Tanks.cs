/*
 * Assembles the tank models on a common tracked chassis. Each public method first calls Chassis,
 * which fills the hull and returns the turret builder, and then adds the turret, the weapons and
 * any extra hull parts. Cupola supplies the rounded turret for Tank and Badger; the others shape
 * their own. Muzzle is set last, relative to the turret, and has to follow the position, length
 * and tilt of the gun. Grade changes the chassis in steps, while the trim colour runs through most
 * of the details.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Tracked vehicles with a sloped hull.</summary>
internal static class Tanks
{
    public static void Tank(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        Cupola(turret, 0.12, tank.Trim);
        turret.At(0, 0.05, 0.08).Cannon(0.02, 0.25, Wall);
        // The gun starts at z = 0.08 and ends at 0.08 + 0.25 * 1.02 = 0.335, so the muzzle is just
        // in front of it.
        tank.Muzzle = new Vector3(0, 0.05f, 0.34f);
    }

    /// <summary>A dozer blade and a gun shield.</summary>
    public static void Badger(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        // The blade's tilt is kept in this builder, so its stripes and teeth stay on its face when
        // the angle changes.
        var blade = tank.Hull.At(0, 0.015, 0.28).Rotated(0, -18);
        blade.Box(0.42, 0.1, 0.025, Concrete, bevel: 0.008);
        // The stripes are as thick as the blade but moved forward by 0.004, so only that much
        // stands out of the front.
        blade.At(0, 0.01, 0.004).Repeated(3, 0.13, 0, 0).Box(0.05, 0.085, 0.025, tank.Trim);
        // A pitch of 125 degrees tips the cones past horizontal, so the teeth point forwards and
        // down.
        blade.At(0, 0.01, 0.005).Repeated(5, 0.085, 0, 0).Rotated(0, 125).Cone(0.02, 0.05, Wall, sides: 4);
        Cupola(turret, 0.125, tank.Trim);
        var shield = turret.Mirrored().At(0.075, 0.005, 0.115).Rotated(28, -12);
        shield.Box(0.11, 0.125, 0.02, Concrete, bevel: 0.006);
        shield.At(0, 0.015, 0.004).Repeated(2, 0.05, 0, 0).Box(0.03, 0.095, 0.02, tank.Trim);
        turret.At(0, 0.055, 0.08).Cannon(0.025, 0.22, tank.Trim);
        tank.Muzzle = new Vector3(0, 0.055f, 0.31f);
    }

    /// <summary>An anvil-shaped turret with a long gun and a sight.</summary>
    public static void Anvil(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        turret.Box(0.17, 0.04, 0.18, Steel, bevel: 0.01);
        // The profile is given as forward and up pairs. It reaches back to -0.2 but forward only
        // to 0.14, which leaves an overhang behind the pedestal.
        turret.ExtrudeProfile(0.24, Owner, 0.015, (0.08, 0.02), (-0.1, 0.02), (-0.2, 0.1), (-0.2, 0.13), (0.14, 0.13),
            (0.14, 0.07));
        turret.At(0, 0.13, -0.03).Box(0.06, 0.004, 0.31, tank.Trim);
        turret.At(-0.07, 0.13, -0.08).Hatch(0.036, tank.Trim);
        turret.At(0.075, 0.155, 0).AlongZ().Tube(0.026, 0.11, Steel, Danger);
        turret.Mirrored().At(0.12, 0.085, -0.01).Repeated(3, 0, 0, 0.07).AlongX(0.016).Prism(6, 0.014, 0.016, tank.Trim);
        turret.At(0, 0.085, 0.12).Cannon(0.026, 0.3, tank.Trim);
        // The brake is 0.06 high from 0.055, which centres it on the gun's axis at 0.085. It ends
        // at z = 0.44, so the muzzle is at 0.45 and not at the end of the barrel.
        turret.At(0, 0.055, 0.41).Box(0.1, 0.06, 0.06, Steel, bevel: 0.01);
        tank.Muzzle = new Vector3(0, 0.085f, 0.45f);
    }

    /// <summary>A crater-shaped turret with fuel tanks and a flamethrower.</summary>
    public static void Volcano(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        turret.Prism(8, 0.145, 0.07, Owner, bevel: 0.015);
        var crater = turret.At(0, 0.07, 0);
        // The profile climbs the slope, crosses the rim and goes down 0.02 inside, which gives the
        // crater a visible lip. The crystals below fill its mouth.
        crater.Lathe(8, Steel, (0.125, 0), (0.07, 0.12), (0.055, 0.12), (0.05, 0.1));
        // The lava strips lie on the crater's slope, which goes in 0.055 over a rise of 0.12, or
        // about 25 degrees. The yaw of 45 puts them on the diagonals.
        crater.RepeatedAroundY(4).Rotated(45).At(0, 0.02, 0.113).Rotated(0, -25).Box(0.018, 0.11, 0.014, Ember, taper: 2);
        crater.At(0, 0.09, 0).Crystal(0.045, 0.15, Lamp);
        crater.At(0, 0.1, 0).RepeatedAroundY(5).At(0, 0, 0.03).Rotated(0, 22).Crystal(0.028, 0.1, Ember);
        // AlongZ lays the fuel tanks down, so the later y offsets of the bands run along their
        // length.
        var fuel = turret.Mirrored().At(0.155, 0.065, -0.14).AlongZ();
        fuel.Prism(8, 0.045, 0.18, Danger, bevel: 0.015);
        fuel.At(0, 0.085, 0).Repeated(2, 0, 0.09, 0).Prism(8, 0.049, 0.018, tank.Trim);
        var nozzle = turret.At(0, 0.05, 0.11).AlongZ().Prism(8, 0.03, 0.16, Steel);
        nozzle.At(0, 0.07, 0).Repeated(3, 0, 0.03, 0).Prism(8, 0.04, 0.012, tank.Trim);
        // The flared mouth starts before the pipe ends at 0.16 and finishes at 0.21, which is z =
        // 0.32 on the turret, just behind the muzzle.
        nozzle.At(0, 0.14, 0).Prism(8, 0.032, 0.07, Iron, taper: 1.7, top: Ember);
        tank.Muzzle = new Vector3(0, 0.05f, 0.33f);
    }

    /// <summary>A castle keep with shields and a siege mortar.</summary>
    public static void Bastion(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        tank.Hull.Mirrored().At(0.225, 0.1, 0).Repeated(3, 0, 0, 0.14).ExtrudeProfile(0.02, Wall, 0.005,
            (0, -0.07), (-0.05, -0.02), (-0.05, 0.06), (0.05, 0.06), (0.05, -0.02));
        tank.Hull.Mirrored().At(0.235, 0.11, 0).Repeated(3, 0, 0, 0.14).AlongX(0.014).Prism(4, 0.028, 0.014, Gold);
        // Half of the octagon's 45 degree step. The battlements below are placed on the unturned
        // turret, so this decides whether they line up with the walls or with the corners.
        var keep = turret.Rotated(22.5);
        keep.Prism(8, 0.155, 0.13, Wall, taper: 0.88);
        keep.Prism(8, 0.165, 0.025, Gold);
        keep.At(0, 0.125, 0).Prism(8, 0.17, 0.04, Owner, bevel: 0.008);
        turret.At(0, 0.16, 0).RepeatedAroundY(8).At(0, 0, 0.135).Box(0.07, 0.045, 0.04, Owner, top: Gold);
        turret.At(0, 0.16, 0).Prism(8, 0.06, 0.06, Wall).At(0, 0.06, 0).Cone(0.085, 0.1, Owner);
        turret.At(0, 0.29, 0).Pennant(0.12, Danger);
        turret.At(0, 0.06, 0.1).Rotated(0, -14).Cannon(0.044, 0.22, Gold);
        // The mortar is raised by 14 degrees, so the muzzle is higher than its base: 0.06 + 0.2244
        // * sin 14 is about 0.114, and z is 0.1 + 0.2244 * cos 14, about 0.318. Recalculate both
        // when the tilt or length changes.
        tank.Muzzle = new Vector3(0, 0.115f, 0.33f);
    }

    /// <summary>Twin rail guns, missile pods and a reactor.</summary>
    public static void Titan(VehicleDesign tank)
    {
        var turret = Chassis(tank);
        tank.Hull.At(0, 0.08, 0.22).Repeated(3, 0.07, 0, 0).AlongZ().Cone(0.028, 0.1, Gold, sides: 4);
        turret.Box(0.3, 0.025, 0.28, Gold, bevel: 0.012);
        turret.At(0, 0.02, 0).Box(0.29, 0.11, 0.28, Owner, bevel: 0.03, taper: 0.85, edge: Gold);
        var guns = turret.Mirrored().At(0.06, 0.07, 0.11);
        guns.Cannon(0.024, 0.32, Gold);
        // Cannon turns its own copy of the axes, so here z still runs along the barrel and the
        // rings must be turned by AlongZ themselves.
        guns.At(0, 0, 0.11).Repeated(2, 0, 0, 0.035).AlongZ().Prism(8, 0.034, 0.014, Plasma);
        var pods = turret.Mirrored().At(0.185, 0.14, -0.1).Rotated(0, -15);
        pods.RocketPod(0.058, 0.18, Owner, Coral);
        pods.At(0, 0, 0.11).AlongZ().Prism(8, 0.063, 0.025, Gold);
        var reactor = turret.At(0, 0.13, -0.02).Prism(8, 0.075, 0.025, Iron);
        reactor.At(0, 0.09, 0).Ball(0.06, Plasma);
        reactor.RepeatedAroundY(4).Rotated(45).At(0, 0, 0.065).Rotated(0, 14).Crystal(0.02, 0.18, Gold);
        turret.Mirrored().At(0.09, 0.12, -0.12).Pennant(0.22, Coral);
        // The design holds a single muzzle, so it lies midway between the two guns at x = 0.06 and
        // -0.06, level with their ends.
        tank.Muzzle = new Vector3(0, 0.07f, 0.44f);
    }

    /// <summary>Builds the hull and returns the builder of the turret.</summary>
    private static MeshBuilder Chassis(VehicleDesign tank)
    {
        var (hull, sides) = (tank.Hull, tank.Hull.Mirrored());
        sides.At(0.15, 0, 0).Track(0.48, hub: tank.Trim);
        // Side view of the hull as forward and up pairs. The star and the headlights are placed on
        // its front slope and the grille on its top at 0.17, so they need to move with it.
        hull.ExtrudeProfile(0.22, Owner, 0.012, (0.2, 0.04), (-0.21, 0.04), (-0.24, 0.13), (-0.21, 0.17), (0.12, 0.17),
            (0.25, 0.1));
        sides.At(0.155, 0.11, 0).ExtrudeProfile(0.115, Owner.Darker(0.12f), 0.006,
            (0.25, -0.02), (0.2, 0.005), (-0.21, 0.005), (-0.25, -0.02), (-0.22, 0.035), (0.2, 0.035));
        sides.At(0.155, 0.145, 0.14).Box(0.1, 0.004, 0.03, tank.Trim);
        sides.At(0.16, 0.145, -0.14).Box(0.06, 0.03, 0.09, tank.Grade < 2 ? Wood : Steel, bevel: 0.006);
        sides.At(0.078, 0.13, 0.205).Headlight();
        // The first rotation lays the star on the front slope, which drops 0.07 over 0.13, or
        // about 28 degrees. The half turn comes second so that it happens within that sloped
        // plane.
        hull.At(0, 0.142, 0.175).Rotated(0, 28).Rotated(180).Star(0.04, tank.Grade < 4 ? Wall : Gold);
        hull.At(0, 0.17, -0.175).Grille(0.14, 0.06);
        // Exhausts grow with the grade, from 0.07 at grade 0 to 0.15 at grade 5.
        sides.At(0.07, 0.12, -0.235).Rotated(0, -20).Tube(0.018, 0.07 + 0.016 * tank.Grade, Concrete, Iron);
        // Side armour appears from grade 2, the same grade at which the stowage boxes change from
        // Wood to Steel.
        if (tank.Grade >= 2)
            sides.At(0.212, 0.08, 0).Repeated(4, 0, 0, 0.098).Box(0.02, 0.065, 0.09, Owner, bevel: 0.007, edge: tank.Trim);
        hull.At(0, 0.17, -0.02).Cylinder(0.105, 0.02, Iron);
        // The origin is centred on the ring above and 0.005 below its top at 0.19, so the turret
        // leaves no gap.
        return tank.Turret(0.185f, -0.02f);
    }

    /// <summary>
    /// Builds a rounded turret with its hatch, sight, rear box and antenna. The radius scales only
    /// the shell and moves the rear box; the heights and the other offsets are fixed. They suit
    /// radii near 0.12, and a much smaller one would leave the fittings hanging over the edge.
    /// </summary>
    private static void Cupola(MeshBuilder turret, double radius, Paint trim)
    {
        turret.Lathe(10, Owner, (radius * 0.9, 0), (radius, 0.03), (radius * 0.92, 0.075), (radius * 0.68, 0.105));
        turret.At(-0.025, 0.105, -0.015).Hatch(0.045, trim);
        turret.At(0.048, 0.095, 0.04).Box(0.035, 0.026, 0.025, Glass, top: Steel);
        turret.At(0, 0.02, -radius).Box(0.13, 0.055, 0.05, Steel, bevel: 0.01);
        turret.At(0.06, 0.07, -0.08).Antenna(0.15, Danger);
    }
}
