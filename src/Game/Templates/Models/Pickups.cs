/*
 * Builds the meshes of the bonuses and of the fire and ice fields out of simple shapes. Each
 * method starts a fresh MeshBuilder, adds coloured shapes to it and ends with Build, which is
 * given a display name; no state passes from one method to another. At, Rotated, Repeated and the
 * like give a builder for the placed copy, so a chain can branch off while the first builder stays
 * usable for the next part. The Asset attribute above a method holds the path of its mesh.
 */
using Skirmish.Templates.Models.Vehicles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Meshes of collectable bonuses and of fire and ice fields.</summary>
internal static class Pickups
{
    [Asset("Models/Bonuses/Pad")]
    private static Mesh Pad()
    {
        var pad = new MeshBuilder();
        pad.Prism(6, 0.62, 0.06, Steel, bevel: 0.025).At(0, 0.06, 0).Ring(0.44, 0.03, Gold, sides: 6);
        // The studs start at 0.05, a little below the 0.06 top of the pad, so no gap shows under
        // them.
        pad.RepeatedAroundY(6).At(0, 0.05, 0.54).Dome(0.04, 0.04, Plasma, sides: 6, rings: 2);
        return pad.Build("Bonus pad");
    }

    /// <summary>A battery under two chevrons.</summary>
    [Asset("Models/Bonuses/Power")]
    private static Mesh Power()
    {
        var bonus = new MeshBuilder();
        bonus.Prism(8, 0.21, 0.32, Heal).Repeated(2, 0, 0.28, 0).At(0, 0.12, 0).Prism(8, 0.25, 0.08, Wall, bevel: 0.02);
        // A chevron is 0.15 high at its middle and 0.14 at its ends. The step of 0.2 therefore
        // leaves a gap of 0.05 to 0.06 between the two.
        bonus.At(0, 0.52, 0).Repeated(2, 0, 0.2, 0).ExtrudeProfile(0.12, Gold, 0.02,
            (0, 0.1), (-0.26, -0.08), (-0.26, 0.06), (0, 0.25), (0.26, 0.06), (0.26, -0.08));
        return bonus.Build("Power bonus");
    }

    /// <summary>A supply crate under a parachute.</summary>
    [Asset("Models/Bonuses/Squad")]
    private static Mesh Squad()
    {
        var bonus = new MeshBuilder();
        bonus.Crate(0.42);
        bonus.RepeatedAroundY(4).At(0, 0.21, 0.22).AlongZ().Rotated(180).Star(0.13, Wall);
        // The cords lean out by 35 degrees: 0.46 long, they end near height 0.4 + 0.38 = 0.78 and
        // radius 0.12 + 0.26 = 0.38, just inside the canopy's rim. Move the canopy and the cords
        // together.
        bonus.RepeatedAroundY(6).At(0, 0.4, 0.12).Rotated(0, 35).Prism(4, 0.012, 0.46, Iron);
        var canopy = bonus.At(0, 0.76, 0);
        // A lathe takes one colour, so the canopy is three bands. Each starts at the point where
        // the last one ended, which keeps the cloth closed.
        canopy.Lathe(12, Ember, (0.42, 0), (0.38, 0.1));
        canopy.Lathe(12, Wall, (0.38, 0.1), (0.26, 0.21));
        canopy.Lathe(12, Ember, (0.26, 0.21), (0, 0.28));
        return bonus.Build("Squad bonus");
    }

    [Asset("Models/Bonuses/Drone")]
    private static Mesh Drone()
    {
        var drone = new MeshBuilder();
        drone.Scaled(1, 0.65, 1.15).Ball(0.17, Owner);
        drone.At(0, 0.08, 0).Dome(0.08, 0.06, Plasma, sides: 8, rings: 2);
        var arm = drone.RepeatedAroundY(4).Rotated(45);
        arm.At(0, 0, 0.22).Box(0.05, 0.035, 0.26, Wall);
        // At 45 degrees a distance of 0.354 puts the ring centres at 0.25 along both x and z. The
        // separate rotor has a radius of 0.13, which fits in this ring of 0.15.
        arm.At(0, 0.05, 0.354).Ring(0.15, 0.022, Owner);
        drone.At(0, -0.1, 0.05).Cannon(0.024, 0.25, Warning);
        return drone.Build("Drone");
    }

    [Asset("Models/Bonuses/DroneRotor")]
    private static Mesh DroneRotor()
    {
        var rotor = new MeshBuilder();
        rotor.Rotor(2, 0.13, Warning);
        return rotor.Build("Drone rotor");
    }

    [Asset("Models/Fields/Fire")]
    private static Mesh Fire()
    {
        var field = new MeshBuilder();
        // Each disc is narrower and 0.02 higher than the one around it, so the inner colours show
        // and no two tops share a plane.
        field.Jittered(0.012).Prism(12, 0.8, 0.04, Iron).Prism(12, 0.68, 0.06, Danger).Prism(9, 0.52, 0.08, Ember);
        field.Prism(7, 0.26, 0.1, Lamp);
        field.RepeatedAroundY(9).At(0, 0, 0.7).Jittered(0.025).Dome(0.14, 0.15, Steel, sides: 5, rings: 2);
        field.Rotated(25).RepeatedAroundY(4).At(0, 0.05, 0.38).Jittered(0.02).Dome(0.11, 0.1, Iron, sides: 5, rings: 1);
        return field.Build("Fire field");
    }

    [Asset("Models/Fields/Ice")]
    private static Mesh Ice()
    {
        var field = new MeshBuilder();
        // The colour needs its class name here, because the plain name would mean this method.
        field.Prism(12, 0.82, 0.035, Snow, bevel: 0.02).Prism(9, 0.68, 0.05, Palette.Ice);
        field.Rotated(35).At(0, 0.05, 0).Repeated(2, 0.22, 0, 0.1).Box(0.06, 0.004, 0.7, Foam);
        var cluster = field.RepeatedAroundY(5).At(0, 0, 0.68);
        cluster.Rotated(0, 18).Crystal(0.08, 0.34, Plasma);
        // The side crystals lean 30 degrees away from the tall one, and mirroring gives the pair
        // from one chain.
        cluster.Mirrored().At(0.08, 0, 0).Rotated(0, 10, -30).Crystal(0.055, 0.2, Foam);
        return field.Build("Ice field");
    }
}
