/*
 * Draws six helicopters into the VehicleDesign that the caller passes in. The public methods begin
 * with Fuselage, which draws the common body and sets Muzzle, and then add their own parts to
 * Hull. All but Phoenix call MainRotor, while Phoenix places two rotors over its wings. Spinning
 * rotors go on Spinner, apart from the fixed hull. Parts that touch the body depend on the
 * dimensions in Fuselage and on the width given to it.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Rotorcraft with a glass nose and skids. They have no turret: the whole aircraft turns to its target.</summary>
internal static class Helicopters
{
    public static void Helicopter(VehicleDesign copter)
    {
        Fuselage(copter, width: 1);
        MainRotor(copter, blades: 3, Warning);
    }

    /// <summary>Four insect wings, bulging eyes and a banded tail.</summary>
    public static void Dragonfly(VehicleDesign copter)
    {
        Fuselage(copter, width: 0.85);
        var sides = copter.Hull.Mirrored();
        sides.At(0.06, 0.215, 0.13).Ball(0.052, copter.Trim);
        // Two yaw angles, mirrored, give the four wings. The roll lifts their tips.
        foreach (var yaw in (double[])[-8, 26])
        {
            var wing = sides.At(0.06, 0.2, -0.03).Rotated(yaw, roll: 12);
            wing.Wing(0.008, Foam, (0, 0.015), (0.17, 0.045), (0.26, 0.01), (0.19, -0.04), (0, -0.015));
            wing.At(0.12, 0.002, 0).Box(0.24, 0.01, 0.012, copter.Trim);
        }
        copter.Hull.At(0, 0.19, -0.28).Repeated(3, 0, 0, 0.06).AlongZ().Prism(6, 0.04, 0.022, copter.Trim);
        MainRotor(copter, blades: 2, copter.Trim);
    }

    /// <summary>Swept wings with twin guns, and a forked tail.</summary>
    public static void Swift(VehicleDesign copter)
    {
        Fuselage(copter, width: 0.85);
        var sides = copter.Hull.Mirrored();
        copter.Hull.At(0, 0.145, 0.19).AlongZ().Cone(0.05, 0.14, copter.Trim);
        sides.At(0, 0.15, 0).Wing(0.02, Owner, (0.05, 0.08), (0.27, -0.06), (0.29, -0.16), (0.05, -0.07));
        // The trim is thicker than the wing and set slightly lower, so it shows on both faces.
        sides.At(0, 0.148, 0).Wing(0.026, copter.Trim, (0.22, -0.025), (0.28, -0.06), (0.32, -0.22), (0.23, -0.14));
        sides.At(0.16, 0.13, -0.02).Cannon(0.017, 0.24, copter.Trim);
        sides.At(0, 0.2, -0.38).Rotated(0, roll: 25)
            .Wing(0.012, copter.Trim, (0, 0.03), (0.09, -0.02), (0.13, -0.16), (0, -0.05));
        MainRotor(copter, blades: 4, copter.Trim);
    }

    /// <summary>A gunship with four rocket pods and a mast radar.</summary>
    public static void Tempest(VehicleDesign copter)
    {
        Fuselage(copter, width: 1.1);
        var sides = copter.Hull.Mirrored();
        sides.At(0.19, 0.18, -0.02).Box(0.2, 0.024, 0.12, Owner, bevel: 0.008, edge: copter.Trim);
        // Two pods per side, at x = 0.1725 and 0.2675, make four once mirrored.
        sides.At(0.22, 0.135, -0.08).Repeated(2, 0.095, 0, 0).RocketPod(0.046, 0.17, copter.Trim, Danger);
        sides.At(0.29, 0.215, -0.1).Missile(0.016, 0.16, Spark);
        sides.At(0.1, 0.265, 0.02).Jet(0.04, 0.18, Steel, Spark);
        // The flattened ball ends at about 0.384, which keeps it above the rotor at 0.355.
        copter.Hull.At(0, 0.42, -0.02).Scaled(1, 0.65, 1).Ball(0.055, copter.Trim);
        MainRotor(copter, blades: 5, copter.Trim);
    }

    /// <summary>Two boosters, a bomb and contra-rotating rotors.</summary>
    public static void Comet(VehicleDesign copter)
    {
        Fuselage(copter, width: 1.05);
        var sides = copter.Hull.Mirrored();
        copter.Hull.At(0, 0.145, 0.19).AlongZ().Cone(0.055, 0.13, Gold);
        sides.At(0, 0.15, 0).Wing(0.022, Owner, (0.05, 0.12), (0.3, -0.06), (0.3, -0.15), (0.05, -0.1));
        sides.At(0.2, 0.17, 0.07).Jet(0.056, 0.27, Wall, Plasma);
        sides.At(0.2, 0.17, 0.05).AlongZ().Cone(0.052, 0.1, Gold);
        sides.At(0.2, 0.17, -0.06).Repeated(2, 0, 0, 0.06).AlongZ().Prism(8, 0.06, 0.02, Gold);
        sides.At(0.3, 0.15, -0.1).Rotated(0, roll: -20)
            .ExtrudeProfile(0.014, Gold, 0, (0.06, 0), (-0.06, 0), (-0.13, 0.14), (-0.06, 0.14));
        copter.Hull.At(0, 0.06, -0.13).Ball(0.06, Danger);
        MainRotor(copter, blades: 3, Gold);
        copter.Hull.At(0, 0.36, -0.02).Prism(6, 0.012, 0.06, Gold);
        // The upper rotor turns against the main one, as its speed has the opposite sign. It sits
        // 0.055 higher, on the mast extension drawn just before.
        copter.Spinner(0, 0.41, -0.02, Vector3.UnitY, -760).Rotated(60).Rotor(3, 0.27, Gold);
    }

    /// <summary>A firebird with a beak, a crest and feathered wings that carry the rotors.</summary>
    public static void Phoenix(VehicleDesign copter)
    {
        Fuselage(copter, width: 1.05);
        var hull = copter.Hull;
        hull.At(0, 0.15, 0.18).Rotated(0, 102).Cone(0.06, 0.17, Gold, sides: 4);
        // The roll stands the feathers upright, and the yaw within that frame then tips them
        // backwards by 25, 45 and 65 degrees.
        for (var i = 0; i < 3; i++) Feather(hull.At(0, 0.28, 0.04 - 0.05 * i).Rotated(0, roll: 90).Rotated(25 + 20 * i), 0.2);
        // A yaw of 90 points straight back. The fan therefore spreads from 46 to 134 degrees, with
        // the longest feather, 0.3, in the middle.
        for (var i = -2; i <= 2; i++) Feather(hull.At(0, 0.2, -0.33).Rotated(90 + 22 * i, roll: 18), 0.3 - 0.03 * Math.Abs(i));
        var wing = hull.Mirrored().At(0.07, 0.19, 0).Rotated(0, roll: 16);
        wing.Wing(0.028, Owner, (0, 0.09), (0.2, 0.12), (0.27, 0.04), (0.16, -0.05), (0, -0.08));
        // Goes from the wing tip inwards. The feathers turn from -4 to 72 degrees and shorten from
        // 0.25 to 0.19, so they fan out along the rear edge.
        for (var i = 0; i < 5; i++) Feather(wing.At(0.21 - 0.04 * i, 0, 0.06 - 0.02 * i).Rotated(-4 + 19 * i), 0.25 - 0.015 * i);
        hull.Mirrored().At(0.23, 0.22, 0.05).Prism(8, 0.036, 0.12, Gold, taper: 0.5);
        // The side flips both position and speed, so the two rotors turn in opposite directions.
        // Their height of 0.34 is the top of the gold pylons drawn above.
        foreach (var side in (int[])[-1, 1])
            copter.Spinner(0.23 * side, 0.34, 0.05, Vector3.UnitY, 820 * side).Rotor(3, 0.17, Ember);

        // Points along +x.
        static void Feather(MeshBuilder feather, double length)
        {
            // The outline is in x and z and begins at the root, so callers place the root and turn
            // the feather about it.
            feather.Wing(0.01, Ember, (0, 0.015), (length * 0.65, 0.038), (length, 0), (length * 0.65, -0.038), (0, -0.015));
            feather.At(0, -0.003, 0).Wing(0.016, Gold, (0, 0), (length * 0.5, 0.02), (length * 0.75, 0), (length * 0.5, -0.02));
        }
    }

    /// <summary>
    /// Draws the body, tail, skids and nose gun. The width scales only the body shell, so parts on
    /// its sides must allow for it themselves, as the star does.
    /// </summary>
    private static void Fuselage(VehicleDesign copter, double width)
    {
        var (hull, sides) = (copter.Hull, copter.Hull.Mirrored());
        // Scaling comes before AlongZ, so width acts on x and 0.92 on the height, while the length
        // stays the same.
        var body = hull.At(0, 0.16, -0.16).Scaled(width, 0.92, 1).AlongZ();
        body.Lathe(10, Owner, (0.04, -0.05), (0.1, 0.03), (0.128, 0.14), (0.12, 0.25), (0.08, 0.34), (0.03, 0.38));
        // Grade 0 gets a plain band, and other grades show the trim colour.
        body.At(0, 0.09, 0).Lathe(10, copter.Grade == 0 ? Wall : copter.Trim, (0.119, 0), (0.129, 0.035));
        body.At(0, 0.19, -0.04).Lathe(10, Glass, (0.08, 0), (0.1, 0.04), (0.085, 0.11), (0.035, 0.17));
        body.At(0, 0.225, -0.04).Lathe(10, Wall, (0.103, 0), (0.101, 0.014));
        // The roll turns the star to face sideways, and the yaw then turns it within its own
        // plane.
        sides.At(0.12 * width, 0.165, 0).Rotated(0, roll: -90).Rotated(-90).Star(0.038, Wall);
        hull.At(0, 0.19, -0.16).Rotated(180).AlongZ().Prism(6, 0.042, 0.27, Owner, taper: 0.55);
        hull.At(0, 0.17, -0.41).ExtrudeProfile(0.02, Owner.Darker(), 0.005, (0.05, 0), (-0.03, -0.03), (-0.08, 0.15),
            (-0.02, 0.15));
        hull.At(0, 0.195, -0.35).Box(0.17, 0.012, 0.05, copter.Trim);
        var tailRotor = hull.At(0.02, 0.26, -0.45).AlongX(0.012);
        tailRotor.Ring(0.048, 0.01, copter.Trim, sides: 8);
        tailRotor.RepeatedAroundY(2).Rotated(30).Box(0.014, 0.008, 0.09, Iron);
        hull.At(0, 0.255, -0.05).Box(0.11, 0.06, 0.17, Owner.Darker(), bevel: 0.018);
        sides.At(0.04, 0.285, -0.12).Rotated(180).AlongZ().Tube(0.02, 0.05, Concrete, Iron);
        sides.At(0.1, 0, 0).ExtrudeProfile(0.02, Steel, 0, (0.16, 0), (-0.16, 0), (-0.16, 0.018), (0.15, 0.018), (0.2, 0.05));
        sides.At(0.1, 0.01, 0).Repeated(2, 0, 0, 0.17).Rotated(0, roll: 20).Box(0.014, 0.09, 0.016, Steel);
        hull.At(0, 0.07, 0.13).Cannon(0.013, 0.15, copter.Trim);
        // This is in the hull's frame, as there is no turret. The gun ends at 0.13 + 0.15 = 0.28,
        // so shots start 0.02 in front of it.
        copter.Muzzle = new Vector3(0, 0.07f, 0.3f);
    }

    /// <summary>
    /// The mast reaches 0.36 and the rotor sits at 0.355, just inside its top. Tempest and Comet
    /// stack parts above this height, so raising it affects them.
    /// </summary>
    private static void MainRotor(VehicleDesign copter, int blades, Paint tip)
    {
        copter.Hull.At(0, 0.31, -0.02).Prism(6, 0.016, 0.05, Iron);
        copter.Spinner(0, 0.355, -0.02, Vector3.UnitY, 820).Rotated(20).Rotor(blades, 0.3, tip);
    }
}
