/*
 * Draws three boss vehicles into the VehicleDesign that the caller passes in. Fixed parts go on
 * Hull, guns that turn go on the builder returned by Turret, and the airship's rotors go on
 * Spinner. The methods end by setting Muzzle in the turret's own frame, so it must move along when
 * the guns do. Crown adds the shared boss emblem to the turret.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Bosses, built at the size of ordinary vehicles. Their templates scale them up.</summary>
internal static class BossVehicles
{
    /// <summary>A land battleship on four tracks, with a spiked roller and three guns.</summary>
    public static void Juggernaut(VehicleDesign boss)
    {
        var (hull, sides) = (boss.Hull, boss.Hull.Mirrored());
        // Two tracks on each side with centres 0.31 apart. At a length of 0.29 they leave a gap of
        // 0.02.
        var tracks = sides.At(0.19, 0, 0).Repeated(2, 0, 0, 0.31);
        tracks.Track(0.29, width: 0.12, hub: Gold);
        tracks.At(0, 0.11, 0).Box(0.135, 0.03, 0.26, Owner, bevel: 0.012, edge: Gold);
        hull.ExtrudeProfile(0.28, Steel, 0.015, (0.26, 0.04), (-0.28, 0.04), (-0.3, 0.18), (0.2, 0.18), (0.3, 0.1));
        hull.At(0, 0.17, -0.04).Box(0.3, 0.05, 0.42, Owner, bevel: 0.02);
        var roller = hull.At(0, 0.07, 0.37).AlongX(0.4).Prism(8, 0.055, 0.4, Iron);
        // In the roller's frame y runs along the axle, so five rings of six spikes spread over its
        // 0.4 length. The spikes start at 0.045, inside the roller's radius of 0.055.
        roller.At(0, 0.2, 0).Repeated(5, 0, 0.08, 0).RepeatedAroundY(6).At(0, 0, 0.045).AlongZ().Cone(0.02, 0.05, Wall, sides: 4);
        sides.At(0.21, 0.06, 0.32).Box(0.02, 0.035, 0.14, Gold);
        sides.At(0.09, 0.15, 0.24).Headlight();
        sides.At(0.09, 0.2, -0.25).Rotated(0, -12).Tube(0.034, 0.2, Iron, Ember);
        var sponsons = sides.At(0.19, 0.14, 0).Repeated(2, 0, 0, 0.32).Rotated(55);
        sponsons.Dome(0.052, 0.06, Steel, sides: 8, rings: 2).At(0, 0.028, 0.03).Cannon(0.011, 0.11, Gold);
        var turret = boss.Turret(0.22f, -0.02f).Box(0.25, 0.1, 0.25, Owner, bevel: 0.03, taper: 0.85, edge: Gold);
        turret.At(0, 0.05, 0.1).Repeated(3, 0.068, 0, 0).Cannon(0.019, 0.25, Gold);
        turret.At(0, 0.1, -0.03).Prism(8, 0.065, 0.04, Iron).At(0, 0.04, 0).Crown(0.06);
        // The barrels start at 0.1 and are 0.25 long, so this point lies 0.01 in front of them,
        // level with the middle one.
        boss.Muzzle = new Vector3(0, 0.05f, 0.36f);
    }

    /// <summary>A four-legged walker with one red eye.</summary>
    public static void Stomper(VehicleDesign boss)
    {
        // A leg is drawn once, pointing along +z. The yaw moves the four copies to the diagonals,
        // clear of the front.
        var leg = boss.Hull.RepeatedAroundY(4).Rotated(45);
        leg.ExtrudeProfile(0.055, Steel, 0.008, (0.08, 0.17), (0.08, 0.23), (0.26, 0.32), (0.27, 0.26));
        leg.At(0, 0.29, 0.26).AlongX(0.1).Prism(8, 0.045, 0.1, Gold, bevel: 0.008);
        leg.ExtrudeProfile(0.085, Owner, 0.012, (0.25, 0.27), (0.3, 0.35), (0.38, 0.2), (0.37, 0.04), (0.31, 0.04));
        leg.At(0, 0, 0.34).Prism(6, 0.07, 0.05, Iron, bevel: 0.015);
        leg.At(0, 0.02, 0.38).Repeated(3, 0.035, 0, 0).AlongZ().Cone(0.016, 0.06, Wall, sides: 4);
        boss.Hull.Lathe(8, Iron, (0.04, 0.09), (0.14, 0.16), (0.15, 0.24));
        boss.Hull.At(0, 0.23, 0).Ring(0.15, 0.018, Ember);
        var head = boss.Turret(0.25f, 0).Lathe(8, Owner, (0.14, 0), (0.18, 0.06), (0.16, 0.15), (0.09, 0.21));
        head.At(0, 0.11, 0.13).AlongZ().Tube(0.06, 0.055, Iron, Lamp);
        head.At(0, 0.11, 0.185).AlongZ().Dome(0.026, 0.014, Danger);
        head.Mirrored().At(0.2, 0.07, -0.02).Cannon(0.026, 0.27, Gold);
        head.Mirrored().At(0.15, 0.2, -0.13).Rotated(0, -25).RocketPod(0.055, 0.15, Steel, Danger);
        head.At(0, 0.21, 0).Crown(0.07);
        // Shots leave from in front of the eye, at its height of 0.11, and not from the side
        // cannons.
        boss.Muzzle = new Vector3(0, 0.11f, 0.24f);
    }

    /// <summary>An armoured airship with a gun deck on its back.</summary>
    public static void Dreadnought(VehicleDesign boss)
    {
        var (hull, sides) = (boss.Hull, boss.Hull.Mirrored());
        var envelope = hull.At(0, 0.24, 0).AlongZ();
        envelope.Lathe(12, Owner, (0.03, -0.44), (0.11, -0.32), (0.165, -0.15), (0.165, 0.15), (0.12, 0.3), (0.05, 0.38));
        // The hoops sit at -0.15, 0 and 0.15, the stretch where the envelope keeps its full radius
        // of 0.165.
        envelope.Repeated(3, 0, 0.15, 0).Ring(0.165, 0.012, Gold);
        envelope.At(0, 0.35, 0).Cone(0.075, 0.16, Gold);
        envelope.At(0, -0.34, 0).RepeatedAroundY(4)
            .ExtrudeProfile(0.016, Wall, 0, (0.08, 0.08), (0.04, -0.08), (0.22, -0.13), (0.2, -0.02));
        hull.Box(0.13, 0.1, 0.32, Steel, bevel: 0.02);
        hull.At(0, 0.035, 0).Box(0.136, 0.03, 0.326, Lamp, bevel: 0.001);
        sides.At(0.22, 0.2, 0).Box(0.2, 0.02, 0.3, Steel, bevel: 0.008);
        sides.At(0.22, 0.17, -0.02).Missile(0.026, 0.2, Danger);
        sides.At(0.32, 0.17, 0).Repeated(2, 0, 0, 0.28).Prism(8, 0.045, 0.11, Owner, bevel: 0.015, edge: Gold);
        // The corners, at 0.32 and 0.14 from the centre, match the four pods above, and 0.28 is
        // the height of the pod tops. Change them together. The Y of a corner is used as z.
        foreach (var corner in Footprint.Rectangle(0.64f, 0.28f))
            boss.Spinner(corner.X, 0.28, corner.Y, Vector3.UnitY, 600).Rotor(3, 0.125, Warning);
        hull.At(0, 0.38, 0).Box(0.17, 0.035, 0.34, Iron, bevel: 0.012);
        // The turret stands on the gun deck, whose top is 0.38 + 0.035 = 0.415.
        var turret = boss.Turret(0.415f, 0.02f).Prism(8, 0.09, 0.065, Steel, bevel: 0.018, edge: Gold);
        turret.Mirrored().At(0.035, 0.035, 0.06).Cannon(0.016, 0.2, Gold);
        turret.At(0, 0.065, 0).Crown(0.05);
        boss.Muzzle = new Vector3(0, 0.035f, 0.27f);
    }

    /// <summary>
    /// Sizes follow the radius. At 0.06 the band is 0.024 high and the five points start at 0.018,
    /// sunk into it so that no gap opens as they lean outwards by 14 degrees.
    /// </summary>
    private static void Crown(this MeshBuilder builder, double radius)
    {
        builder.Prism(10, radius, radius * 0.4, Gold, top: Danger);
        builder.At(0, radius * 0.3, 0).RepeatedAroundY(5).At(0, 0, radius * 0.8).Rotated(0, 14)
            .Cone(radius * 0.36, radius, Gold, sides: 4);
    }
}
