/*
 * Assembles the support truck models, which share one chassis and differ in the emitter on the
 * deck. Each public method calls Chassis, builds on the turret builder it returns and sets Muzzle
 * relative to that turret. Moving ornaments are spinners, which are separate meshes placed in
 * vehicle coordinates, so they add DeckHeight and DeckCenter to line up with the emitter. Colours
 * and some fittings depend on the design's grade.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Six-wheeled trucks that carry an emitter instead of a gun.</summary>
internal static class SupportTrucks
{
    /// <summary>
    /// Origin of the turret in vehicle coordinates. Chassis passes it to the design and the
    /// spinners add their own height to it, so both stay aligned when it changes.
    /// </summary>
    private const float DeckHeight = 0.21f, DeckCenter = -0.1f;

    /// <summary>
    /// Carries a dish pitched 50 degrees forward from straight up. The muzzle is at the tip of its
    /// receiver, 0.15 along the tilted axis: y = 0.11 + 0.15 * cos 50, about 0.2, and z = -0.02 +
    /// 0.15 * sin 50, about 0.1.
    /// </summary>
    public static void Buffer(VehicleDesign truck)
    {
        var mount = Chassis(truck).Prism(6, 0.028, 0.1, Steel);
        mount.At(0, 0.11, -0.02).Rotated(0, 50).Dish(0.15, Owner);
        truck.Muzzle = new Vector3(0, 0.2f, 0.1f);
    }

    /// <summary>A striped lighthouse with two lenses.</summary>
    public static void Beacon(VehicleDesign truck)
    {
        var tower = Chassis(truck);
        // Each storey is 0.05 high and starts where the last one ends. A taper of 0.9 narrows the
        // top to about the next storey's radius, as in 0.08 * 0.9 = 0.072, so the wall looks
        // continuous.
        for (var i = 0; i < 4; i++)
            tower.At(0, 0.05 * i, 0).Prism(8, 0.08 - 0.008 * i, 0.05, i % 2 == 0 ? Wall : Owner, taper: 0.9);
        var lamp = tower.At(0, 0.2, 0).Prism(8, 0.088, 0.016, truck.Trim);
        lamp.Prism(8, 0.052, 0.085, Lamp).At(0, 0.085, 0).Cone(0.085, 0.06, Owner);
        // Two copies half a turn apart give one lens facing forwards and one backwards. They sit
        // at 0.2 + 0.05 = 0.25, the height of the muzzle.
        lamp.At(0, 0.05, 0).RepeatedAroundY(2).AlongZ().Prism(8, 0.024, 0.11, Steel, taper: 1.7, top: Lamp);
        lamp.At(0, 0.15, 0).Ball(0.016, truck.Trim);
        truck.Muzzle = new Vector3(0, 0.25f, 0.12f);
    }

    /// <summary>A large crystal in a claw, orbited by coloured shards.</summary>
    public static void Prism(VehicleDesign truck)
    {
        var mount = Chassis(truck).Prism(6, 0.09, 0.035, truck.Trim, bevel: 0.01);
        mount.RepeatedAroundY(3).At(0, 0.02, 0.06).Rotated(0, 24).Prism(4, 0.022, 0.14, Steel, taper: 0.4);
        // The profile starts and ends at radius 0, so the gem is closed at both points.
        mount.At(0, 0.04, 0).Lathe(6, Plasma, (0, 0), (0.085, 0.12), (0.07, 0.2), (0, 0.32));
        var orbit = truck.Spinner(0, DeckHeight + 0.15, DeckCenter, Vector3.UnitY, 110);
        // Five shards at steps of 72 degrees fill the circle; another number of colours needs
        // another step. Turning before moving by 0.16 puts them on an orbit.
        foreach (var (i, color) in ((Color[])[Coral, Lamp, Heal, Spark, Blossom]).Index())
            orbit.Rotated(72 * i).At(0, 0, 0.16).Crystal(0.026, 0.085, color);
        truck.Muzzle = new Vector3(0, 0.18f, 0.09f);
    }

    /// <summary>A high-voltage coil between two electrodes.</summary>
    public static void Conductor(VehicleDesign truck)
    {
        var coil = Chassis(truck).Prism(8, 0.1, 0.04, Owner, bevel: 0.012, edge: truck.Trim);
        coil.Prism(8, 0.032, 0.28, Steel);
        // The windings narrow upwards, from radius 0.078 at height 0.075 to 0.045 at 0.219.
        for (var i = 0; i < 4; i++) coil.At(0, 0.075 + 0.048 * i, 0).Ring(0.078 - 0.011 * i, 0.019, Copper, sides: 10);
        coil.At(0, 0.32, 0).Ball(0.07, Spark);
        // The electrode keeps its outward lean of 26 degrees as its frame, so the discs and the
        // ball that follow are placed along the tilted rod.
        var electrode = coil.Mirrored().At(0.085, 0.03, 0).Rotated(0, 15, -26).Prism(6, 0.012, 0.2, Concrete);
        electrode.At(0, 0.09, 0).Repeated(3, 0, 0.03, 0).Prism(6, 0.028, 0.012, Wall);
        electrode.At(0, 0.21, 0).Ball(0.03, Lamp);
        truck.Muzzle = new Vector3(0, 0.32f, 0.07f);
    }

    /// <summary>An eye inside rotating gold rings.</summary>
    public static void Oracle(VehicleDesign truck)
    {
        var mount = Chassis(truck).Lathe(8, Gold, (0.105, 0), (0.09, 0.025), (0.035, 0.05), (0.03, 0.09), (0.07, 0.12));
        var eye = mount.At(0, 0.2, 0);
        eye.Ball(0.1, Snow);
        // The lid is slightly larger than the eyeball, 0.11 against 0.1, so it covers it, and the
        // pitch of -40 degrees tips it back to leave the front open.
        eye.At(0, 0, -0.012).Rotated(0, -40).Dome(0.11, 0.11, Owner, sides: 8);
        // After AlongZ, y points forwards, so moving by 0.02 puts the pupil in front of the iris.
        eye.At(0, 0, 0.082).AlongZ().Dome(0.058, 0.026, Plasma, rings: 2).At(0, 0.02, 0).Dome(0.028, 0.012, Iron, rings: 1);
        eye.At(0, 0.1, -0.02).Crystal(0.025, 0.12, Gold);
        // The height equals that of the eye, 0.2 above the turret's origin, so the rings circle
        // its centre. The second ring is half a turn away from the first, which makes the two
        // tilts cross.
        var rings = truck.Spinner(0, DeckHeight + 0.2, DeckCenter, Vector3.UnitY, 80).RepeatedAroundY(2).Rotated(0, roll: 26);
        rings.Ring(0.175, 0.012, Gold, sides: 16);
        rings.At(0.175, 0, 0).Ball(0.03, Heal);
        truck.Muzzle = new Vector3(0, 0.2f, 0.12f);
    }

    /// <summary>A fan of crystals in aurora colours behind a star, under a halo.</summary>
    public static void Aurora(VehicleDesign truck)
    {
        var mount = Chassis(truck).Lathe(8, Gold, (0.115, 0), (0.1, 0.03), (0.05, 0.05), (0.04, 0.12));
        Color[] colors = [Foam, Heal, Plasma, Spark, Blossom];
        // The rays fan out on both sides, from upright at i = 0 to 80 degrees at i = 4, while
        // their crystals shrink from 0.25 to 0.15. The colour count sets the number of rays, so a
        // further colour would widen the fan by 20 degrees.
        for (var i = 0; i < colors.Length; i++)
        {
            var ray = mount.Mirrored().At(0, 0.1, -0.04).Rotated(0, -8, 20 * i);
            ray.Prism(4, 0.014, 0.13, Gold).At(0, 0.11, 0).Crystal(0.04, 0.25 - 0.025 * i, colors[i]);
        }
        var core = mount.At(0, 0.17, 0.03);
        core.Ball(0.06, Coral);
        core.AlongZ().Ring(0.085, 0.016, Gold);
        truck.Hull.Mirrored().At(0.13, 0.16, 0.16).Rotated(0, roll: 35)
            .Wing(0.012, Gold, (0, 0.04), (0.08, -0.02), (0.13, -0.16), (0.05, -0.1), (0, -0.1));
        // The negative speed turns this ring the opposite way to the spinners of the other trucks.
        var orbit = truck.Spinner(0, DeckHeight + 0.05, DeckCenter, Vector3.UnitY, -70);
        orbit.Ring(0.19, 0.008, Plasma, sides: 16);
        orbit.RepeatedAroundY(4).At(0, 0, 0.19).Ball(0.022, Snow);
        truck.Muzzle = new Vector3(0, 0.17f, 0.1f);
    }

    /// <summary>Builds the truck and returns the builder of the emitter on its deck.</summary>
    private static MeshBuilder Chassis(VehicleDesign truck)
    {
        var (hull, sides) = (truck.Hull, truck.Hull.Mirrored());
        foreach (var z in (double[])[-0.19, -0.06, 0.16]) sides.At(0.135, 0, z).Wheel(0.06, 0.06, hub: truck.Trim);
        hull.At(0, 0.05, -0.01).Box(0.21, 0.07, 0.52, Iron);
        hull.At(0, 0.1, 0.16).ExtrudeProfile(0.25, Owner, 0.015, (0.11, 0), (-0.08, 0), (-0.08, 0.16), (0.03, 0.16),
            (0.11, 0.07));
        // The pitch follows the sloped front of the cab profile above, which goes back 0.08 over a
        // rise of 0.09: atan(0.08 / 0.09) is about 41.6 degrees. Change both together.
        hull.At(0, 0.178, 0.258).Rotated(0, -41.6).Box(0.2, 0.09, 0.014, Glass);
        // The panes are centred at x = 0.122 and 0.012 thick, so they stand 0.003 out of the cab,
        // whose side is at 0.125.
        sides.At(0.122, 0.18, 0.15).ExtrudeProfile(0.012, Glass, 0, (0.085, 0), (-0.04, 0), (-0.04, 0.055), (0.035, 0.055));
        hull.At(0, 0.26, 0.135).Repeated(3, 0.055, 0, 0).Box(0.04, 0.018, 0.035, Warning, bevel: 0.005);
        hull.At(0, 0.07, 0.275).Box(0.28, 0.035, 0.035, truck.Trim, bevel: 0.008);
        hull.At(0, 0.135, 0.268).AlongZ().Grille(0.1, 0.05);
        sides.At(0.088, 0.135, 0.26).Headlight();
        sides.At(0.14, 0.12, 0.16).Box(0.065, 0.016, 0.14, truck.Trim, bevel: 0.006);
        hull.At(0, 0.12, DeckCenter).Box(0.3, 0.08, 0.33, Owner, bevel: 0.018, edge: truck.Trim);
        // Grade shows in the fittings: side panels turn from Steel to Plasma at grade 2, and
        // upright exhausts appear from grade 3.
        sides.At(0.15, 0.138, DeckCenter).Repeated(3, 0, 0, 0.09).Box(0.012, 0.036, 0.06, truck.Grade < 2 ? Steel : Plasma);
        if (truck.Grade >= 3) sides.At(0.125, 0.12, 0.06).Tube(0.018, 0.2, truck.Trim, Iron);
        // The mounting ring reaches 0.213, slightly above the turret's origin at 0.21, so the
        // emitter's base is sunk into it.
        hull.At(0, 0.195, DeckCenter).Cylinder(0.09, 0.018, Steel);
        return truck.Turret(DeckHeight, DeckCenter);
    }
}
