/*
 * Assembles the hovercraft models from mesh primitives, writing into the VehicleDesign that each
 * method receives. The public methods begin with Deck for the skirted hull, add one fan or a pair,
 * and then fill the turret builder, which comes from Cabin or, for Leviathan, straight from the
 * design. Parts added to that builder are placed relative to the turret's origin, while hull parts
 * and spinners use the vehicle's own coordinates. Every model also has to set Muzzle; Gun does
 * this for the models that use it. Nothing is returned, because VehicleDesign.Build turns the
 * collected parts into meshes.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Vehicles on a rubber skirt, driven by ducted fans.</summary>
internal static class Hovercrafts
{
    /// <summary>
    /// Plan of the hull seen from above, as x and z pairs, from the stern at z = -0.27 to the bow
    /// at 0.29. It is symmetrical about x = 0, which suits the mirrored details that Deck adds.
    /// Deck reuses it with two insets, so a changed corner moves all three layers of the hull.
    /// </summary>
    private static readonly Vector2[] outline = Footprint.WithStandardWinding(
        new(-0.13f, -0.27f), new(0.13f, -0.27f), new(0.2f, -0.2f), new(0.2f, 0.1f), new(0.15f, 0.22f), new(0.06f, 0.29f),
        new(-0.06f, 0.29f), new(-0.15f, 0.22f), new(-0.2f, 0.1f), new(-0.2f, -0.2f));

    public static void Hovercraft(VehicleDesign craft)
    {
        Deck(craft);
        Fan(craft, 0, 0.09);
        // Cabin runs first, as an argument, so its roof and turret position exist before Gun adds
        // to the turret.
        Gun(craft, Cabin(craft), 0.014);
    }

    /// <summary>Two boosters, floats and a flat tail.</summary>
    public static void Otter(VehicleDesign craft)
    {
        Deck(craft);
        Fan(craft, 0, 0.09);
        // The mirror is applied before the move, so x = 0.155 gives one booster at 0.155 and
        // another at -0.155.
        var sides = craft.Hull.Mirrored();
        sides.At(0.155, 0.17, -0.03).Jet(0.042, 0.22, craft.Trim, Lamp);
        sides.At(0.09, 0.21, 0.02).Ball(0.028, Owner.Darker());
        craft.Hull.At(0, 0.125, 0.25).Ball(0.032, Iron);
        craft.Hull.At(0, 0.08, -0.26).Wing(0.02, Owner, (0.04, 0), (0.07, -0.09), (0, -0.15), (-0.07, -0.09), (-0.04, 0));
        Gun(craft, Cabin(craft), 0.017);
    }

    /// <summary>A toothed ram and a load of explosives.</summary>
    public static void Breaker(VehicleDesign craft)
    {
        Deck(craft);
        TwinFans(craft, 0.07);
        var sides = craft.Hull.Mirrored();
        // One half of the ram is yawed by 38 degrees and its mirror image by the opposite angle,
        // which makes a wedge. The plate and teeth share this tilted frame, so they move together.
        var ram = sides.At(0.095, 0.03, 0.28).Rotated(38, -22);
        ram.Box(0.25, 0.13, 0.025, Concrete, bevel: 0.008, edge: craft.Trim);
        // The teeth start near the middle of the 0.13 high plate. AlongZ lays the cones down,
        // since they would otherwise point up.
        ram.At(0, 0.06, 0).Repeated(3, 0.075, 0, 0).AlongZ().Cone(0.024, 0.07, Steel, sides: 4);
        var barrels = sides.At(0.15, 0.12, -0.02).Repeated(2, 0, 0, 0.09);
        barrels.Prism(8, 0.04, 0.1, Danger, bevel: 0.008);
        // The band needs a larger radius than the barrel, 0.043 against 0.04, or it would be
        // hidden inside it.
        barrels.At(0, 0.04, 0).Prism(8, 0.043, 0.022, Warning);
        Gun(craft, Cabin(craft), 0.023);
    }

    /// <summary>Ice crystals on the deck and a frost cannon.</summary>
    public static void Glacier(VehicleDesign craft)
    {
        Deck(craft);
        TwinFans(craft, 0.075);
        var sides = craft.Hull.Mirrored();
        // Crystals grow towards the stern: z goes 0.12, 0.03, -0.06 while the height goes 0.12,
        // 0.155, 0.19. The roll of -28 leans them outwards on both sides, and the middle pair is
        // Snow.
        for (var i = 0; i < 3; i++)
            sides.At(0.14, 0.1, 0.12 - 0.09 * i).Rotated(0, -10, -28).Crystal(0.034, 0.12 + 0.035 * i, i == 1 ? Snow : Ice);
        craft.Hull.At(0, 0.11, 0.22).Repeated(3, 0.05, 0, 0).Rotated(0, 65).Crystal(0.025, 0.14, Ice);
        var turret = Cabin(craft).Prism(6, 0.085, 0.06, Owner, bevel: 0.015, edge: craft.Trim);
        turret.At(0, 0.05, 0).Crystal(0.048, 0.21, Foam);
        // Repeating around y before moving by 0.035 spreads the crystals in a circle. Each copy
        // has its own +z pointing outwards, so the pitch of 30 degrees splays them away from the
        // centre.
        turret.At(0, 0.05, 0).RepeatedAroundY(5).At(0, 0, 0.035).Rotated(0, 30).Crystal(0.028, 0.13, Ice);
        turret.At(0, 0.03, 0.06).Cannon(0.022, 0.16, craft.Trim);
        turret.At(0, 0.03, 0.2).AlongZ().Crystal(0.026, 0.08, Ice);
        // Matches the tip of the ice on the barrel, which starts at z = 0.2 and is 0.08 long.
        craft.Muzzle = new Vector3(0, 0.03f, 0.28f);
    }

    /// <summary>A rotating vortex above a trident, and two boosters.</summary>
    public static void Maelstrom(VehicleDesign craft)
    {
        Deck(craft);
        TwinFans(craft, 0.08);
        craft.Hull.Mirrored().At(0.21, 0.13, 0.1).Jet(0.042, 0.26, Gold, Plasma);
        var turret = Cabin(craft).Prism(8, 0.085, 0.055, Owner, bevel: 0.015, edge: Gold);
        // Prism hands back the builder at the shaft's base, still turned along z, so moving 0.18
        // along y puts the crystal near the front end of the 0.2 long shaft.
        turret.At(0, 0.03, 0.05).AlongZ().Prism(6, 0.016, 0.2, Gold).At(0, 0.18, 0).Crystal(0.024, 0.11, Plasma);
        turret.At(0, 0.018, 0.17).Box(0.15, 0.024, 0.024, Gold);
        turret.Mirrored().At(0.068, 0.03, 0.17).AlongZ().Crystal(0.02, 0.12, Gold);
        // The vortex is a spinner and not part of the turret mesh, so its position is in vehicle
        // coordinates. Its z of 0.05 equals the turret's in Cabin, which keeps it centred above
        // the turret when that turns; its y is 0.05 above the turret's origin.
        var vortex = craft.Spinner(0, 0.27, 0.05, Vector3.UnitY, 420);
        vortex.Lathe(8, Water, (0.015, 0), (0.04, 0.09), (0.11, 0.19));
        // The rings widen with the funnel, from radius 0.04 at height 0.035 to 0.121 at 0.185.
        // Each is tilted by 9 degrees in another direction, 100 degrees on from the last, so the
        // spin shows as a wobble.
        for (var i = 0; i < 4; i++)
            vortex.At(0, 0.035 + 0.05 * i, 0).Rotated(100 * i, 9).Ring(0.04 + 0.027 * i, 0.013, i % 2 == 0 ? Foam : Plasma, 10);
        vortex.At(0, 0.22, 0).Ball(0.04, Lamp);
        craft.Muzzle = new Vector3(0, 0.03f, 0.33f);
    }

    /// <summary>A sea serpent whose head is the turret.</summary>
    public static void Leviathan(VehicleDesign craft)
    {
        Deck(craft);
        TwinFans(craft, 0.08);
        var sides = craft.Hull.Mirrored();
        // The fins get longer towards the stern: the outer edge starts at 0.1 and gains 0.025 with
        // each step. The roll of 30 degrees lifts their outer ends.
        for (var i = 0; i < 3; i++)
            sides.At(0.17, 0.11, 0.12 - 0.1 * i).Rotated(0, roll: 30)
                .Wing(0.012, i == 1 ? Gold : Coral, (0, 0.05), (0.1 + 0.025 * i, -0.03), (0.11 + 0.025 * i, -0.12), (0, -0.05));
        craft.Hull.At(0, 0.11, 0.22).Repeated(3, 0.055, 0, 0).Rotated(0, 70).Crystal(0.024, 0.15, Gold);
        // The neck takes the place of the cabin, so the turret is requested directly and sits
        // lower, at 0.12 instead of 0.22. Everything built on it turns with the turret.
        var neck = craft.Turret(0.12f, 0.04f).Prism(8, 0.115, 0.04, Gold, bevel: 0.012);
        for (var i = 0; i < 4; i++)
        {
            // The sine bends the neck into an arch: for i = 0 to 3, z is about 0, -0.03, -0.03 and
            // 0, so the middle leans back and the top returns under the head. The balls shrink
            // from 0.088 to 0.067 as they rise.
            var segment = neck.At(0, 0.07 + 0.065 * i, -0.035 * Math.Sin(i * 1.05));
            segment.Ball(0.088 - 0.007 * i, Owner);
            segment.At(0, -0.005, 0.04).Ball(0.056 - 0.005 * i, Wall);
            segment.At(0, 0, -0.05).Rotated(0, -65).Crystal(0.024, 0.1, Ice);
        }
        var head = neck.At(0, 0.3, 0.02);
        head.ExtrudeProfile(0.13, Owner, 0.018, (0.2, 0.02), (-0.06, -0.02), (-0.07, 0.08), (0.05, 0.1), (0.19, 0.06));
        head.Rotated(0, 22).At(0, -0.035, 0.08).Box(0.1, 0.028, 0.18, Gold, bevel: 0.008, top: Coral);
        // A pitch of 180 degrees turns the cones upside down to make fangs.
        head.Mirrored().At(0.042, 0.025, 0.14).Repeated(2, 0, 0, 0.055).Rotated(0, 180).Cone(0.013, 0.05, Snow, sides: 4);
        head.Mirrored().At(0.058, 0.075, 0.06).Ball(0.021, Lamp);
        head.Mirrored().At(0.04, 0.07, -0.02).Rotated(0, -45, -20).Crystal(0.022, 0.18, Gold);
        head.At(0, -0.015, 0.11).Ball(0.03, Plasma);
        // Just in front of the snout, which ends at z = 0.02 + 0.2 = 0.22.
        craft.Muzzle = new Vector3(0, 0.29f, 0.24f);
    }

    /// <summary>
    /// Stacks three layers of the same outline, each starting slightly below the top of the one
    /// beneath so that no gap shows: the skirt ends at 0.085, the band spans 0.07 to 0.09 and the
    /// deck 0.085 to 0.125. Details on top are placed from that 0.125.
    /// </summary>
    private static void Deck(VehicleDesign craft)
    {
        var hull = craft.Hull;
        hull.Extrude(outline, 0.085, Iron, bevel: 0.028, edge: Steel, isBevelledBelow: true);
        hull.Mirrored().At(0.19, 0.02, -0.05).Repeated(5, 0, 0, 0.065).Box(0.028, 0.045, 0.012, Steel);
        // Grade 0 gets Wall here instead of its Trim colour, as in Fan.
        hull.At(0, 0.07, 0).Extrude(Footprint.Inset(outline, 0.012f), 0.02, craft.Grade == 0 ? Wall : craft.Trim);
        hull.At(0, 0.085, 0).Extrude(Footprint.Inset(outline, 0.025f), 0.04, Owner, bevel: 0.015);
        hull.Mirrored().At(0.085, 0.135, 0.19).Headlight();
        hull.At(0, 0.125, 0.205).Rotated(180).Star(0.036, Wall);
        hull.At(0, 0.125, -0.1).Grille(0.14, 0.06);
    }

    /// <summary>Builds the cabin and returns the builder of the turret on its roof.</summary>
    private static MeshBuilder Cabin(VehicleDesign craft)
    {
        var cabin = craft.Hull.At(0, 0.12, 0.06);
        cabin.Box(0.2, 0.035, 0.2, Wall, bevel: 0.015);
        cabin.At(0, 0.03, 0).Box(0.19, 0.05, 0.19, Glass, taper: 0.85);
        // One corner post is described and repeated in quarter turns, so equal x and z of 0.088
        // reach all four corners.
        cabin.RepeatedAroundY(4).At(0.088, 0.03, 0.088).Rotated(45, -20).Box(0.022, 0.058, 0.02, Wall);
        cabin.At(0, 0.078, 0).Box(0.185, 0.022, 0.185, Owner, bevel: 0.01);
        craft.Hull.At(-0.14, 0.12, -0.11).Antenna(0.2, Danger);
        // The height is that of the roof's top: 0.12 + 0.078 + 0.022 = 0.22. Change it together
        // with the cabin's boxes.
        return craft.Turret(0.22f, 0.05f);
    }

    /// <summary>
    /// Adds a domed gun turret and sets the muzzle. The barrel length is fixed, so one muzzle
    /// position fits every caliber: the barrel starts at z = 0.035 and ends at 0.035 + 0.18 * 1.02,
    /// about 0.219, just short of 0.23.
    /// </summary>
    private static void Gun(VehicleDesign craft, MeshBuilder turret, double caliber)
    {
        turret.Prism(8, 0.068, 0.012, craft.Trim);
        turret.At(0, 0.01, 0).Dome(0.062, 0.06, Owner, sides: 8, rings: 2);
        turret.At(0, 0.034, 0.035).Cannon(caliber, 0.18, craft.Trim);
        craft.Muzzle = new Vector3(0, 0.034f, 0.23f);
    }

    /// <summary>
    /// Places the centres 1.25 radii from the middle. The ducts reach 1.22 radii, so they stay just
    /// apart: for 0.08 the centres are at 0.1 and each duct extends 0.0976.
    /// </summary>
    private static void TwinFans(VehicleDesign craft, double radius)
    {
        Fan(craft, -radius * 1.25, radius);
        Fan(craft, radius * 1.25, radius);
    }

    /// <summary>
    /// Builds a duct, its rudder and pedestal on the hull, and the blades as a separate spinner,
    /// since only they rotate. The centre height of 0.15 + radius keeps the bottom of the opening
    /// at 0.15 for any radius, which is also the top of the pedestal.
    /// </summary>
    private static void Fan(VehicleDesign craft, double x, double radius)
    {
        var center = craft.Hull.At(x, 0.15 + radius, -0.23);
        var (inner, outer) = (radius, radius * 1.22);
        // The profile returns to its first point, which closes the duct's wall on the inside as
        // well as the outside.
        center.AlongZ().Lathe(12, Owner, (inner, 0), (outer, 0), (outer, 0.06), (inner, 0.06), (inner, 0));
        center.At(0, 0, 0.06).AlongZ().Ring(radius * 1.1, 0.013, craft.Grade == 0 ? Wall : craft.Trim);
        center.At(0, -radius, -0.025).Box(0.01, radius * 2, 0.05, Steel);
        craft.Hull.At(x, 0.11, -0.2).Box(0.05, 0.04, 0.07, Steel);
        // The spinner shares the duct's x and y and lies within its depth. AlongZ turns only the
        // mesh, so the axis is given separately as UnitZ; the two must agree or the blades would
        // tumble.
        var fan = craft.Spinner(x, 0.15 + radius, -0.21, Vector3.UnitZ, 700).AlongZ();
        // Each blade runs from 0.05 to 0.95 of the radius, which leaves clearance inside the duct.
        // The roll of 25 degrees gives it pitch.
        fan.RepeatedAroundY(5).At(0, 0, radius / 2).Rotated(0, 0, 25).Box(radius * 0.42, 0.006, radius * 0.9, Wall);
        fan.Cone(radius * 0.3, 0.06, Steel, sides: 6);
    }
}
