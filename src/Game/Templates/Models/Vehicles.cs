/*
 * Builds the meshes of ground vehicles, aircraft, turrets and rotating parts. The mesh methods are
 * private, are reached through their Asset paths, and draw into one builder before calling Build.
 * Chassis holds the body of the tank, while Truck holds the base that Buffer and Medic share.
 * Turrets, rotor and dish have their origin on their own turning axis, so their dimensions must
 * keep matching the bodies that carry them. Ground vehicles stand on y = 0.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Vehicle meshes, facing +z. Rotating parts are separate meshes.</summary>
internal static class Vehicles
{
    [Asset("Models/Units/Tank")]
    private static Mesh Tank()
    {
        var tank = new MeshBuilder();
        Chassis(tank);
        // The turret ring starts at 0.17, the height of the flat chassis top. Its radius of 0.11
        // is a little less than that of the turrets, so they cover it.
        tank.At(0, 0.17, -0.02).Cylinder(0.11, 0.02, Steel);
        return tank.Build("Tank");
    }

    [Asset("Models/Units/TankTurret")]
    private static Mesh TankTurret()
    {
        var turret = new MeshBuilder();
        turret.Prism(8, 0.125, 0.1, Owner, bevel: 0.025, taper: 0.85);
        turret.At(0, 0.05, 0.08).Barrel(0.022, 0.26);
        turret.At(-0.04, 0.1, -0.03).Cylinder(0.04, 0.02, Steel, bevel: 0.01);
        turret.At(0, 0.02, -0.13).Box(0.14, 0.06, 0.05, Steel, bevel: 0.01);
        return turret.Build("Tank turret");
    }

    [Asset("Models/Units/Helicopter")]
    private static Mesh Helicopter()
    {
        var copter = new MeshBuilder();
        // In this frame y runs forward and negative z runs up. The body therefore reaches from z =
        // -0.2 to 0.21, and the canopy's -0.035 below raises it.
        var body = copter.At(0, 0.16, -0.16).AlongZ();
        body.Lathe(8, Owner, (0.05, -0.04), (0.11, 0.04), (0.135, 0.16), (0.12, 0.26), (0.07, 0.34), (0.02, 0.37));
        body.At(0, 0.17, -0.035).Lathe(8, Glass, (0.09, 0), (0.11, 0.05), (0.09, 0.12), (0.04, 0.18));
        // The half turn comes before AlongZ, so the boom grows backwards, from -0.16 to -0.5.
        copter.At(0, 0.19, -0.16).Rotated(180).AlongZ().Prism(6, 0.035, 0.34, Owner, taper: 0.6);
        copter.At(0, 0.18, -0.47)
            .ExtrudeProfile(0.025, Owner.Darker(), 0.005, (0.05, 0), (-0.05, 0), (-0.08, 0.15), (-0.01, 0.15));
        copter.At(0, 0.2, -0.42).Box(0.2, 0.015, 0.06, Owner.Darker());
        copter.At(0, 0.27, -0.02).Box(0.1, 0.05, 0.16, Steel, bevel: 0.015);
        copter.At(0, 0.31, -0.02).Prism(6, 0.015, 0.05, Iron);
        copter.Mirrored().At(0.1, 0, 0.02).Box(0.02, 0.02, 0.38, Iron);
        // Two struts per skid, 0.2 apart and centred. The roll leans them inwards, and mirroring
        // gives the other side the opposite lean.
        copter.Mirrored().At(0.1, 0.01, 0.02).Repeated(2, 0, 0, 0.2).Rotated(0, roll: 18).Box(0.014, 0.1, 0.014, Iron);
        return copter.Build("Helicopter");
    }

    [Asset("Models/Units/Rotor")]
    private static Mesh Rotor()
    {
        var rotor = new MeshBuilder();
        rotor.Prism(6, 0.03, 0.025, Iron);
        rotor.At(0, 0.01, 0).RepeatedAroundY(3).At(0, 0, 0.14).Box(0.05, 0.01, 0.26, Steel);
        // The tips are slightly wider and higher than the blades, so their colour covers the ends.
        // They reach from 0.235 to 0.285, while the blades stop at 0.27.
        rotor.At(0, 0.011, 0).RepeatedAroundY(3).At(0, 0, 0.26).Box(0.052, 0.011, 0.05, Warning);
        return rotor.Build("Rotor");
    }

    /// <summary>Faces +z, with a radius of 1.</summary>
    [Asset("Models/Units/Propeller")]
    private static Mesh Propeller()
    {
        // Turning the frame first lets the blades repeat around y although the finished propeller
        // spins about z. The roll of 25 degrees below sets the blades at an angle, and they run
        // from 0.05 to 0.95 along the radius.
        var propeller = new MeshBuilder().AlongZ();
        propeller.RepeatedAroundY(5).At(0, 0, 0.5).Rotated(0, 0, 25).Box(0.3, 0.06, 0.9, Wall);
        propeller.Prism(6, 0.22, 0.4, Iron, taper: 0.5);
        return propeller.Build("Propeller");
    }

    [Asset("Models/Units/Hovercraft")]
    private static Mesh Hovercraft()
    {
        var craft = new MeshBuilder();
        Vector2[] hull = [new(-0.17f, -0.26f), new(0.17f, -0.26f), new(0.2f, 0.08f), new(0.1f, 0.28f), new(-0.1f, 0.28f),
            new(-0.2f, 0.08f)];
        // The winding is settled once here because both Extrude and Inset use this outline.
        hull = Footprint.WithStandardWinding(hull);
        craft.Extrude(hull, 0.09, Iron, bevel: 0.035, edge: Steel);
        // The deck begins 0.02 below the top of the skirt, so the inset leaves no gap. Its top at
        // 0.12 carries the cabin.
        craft.At(0, 0.07, 0).Extrude(Footprint.Inset(hull, 0.025f), 0.05, Owner, bevel: 0.015);
        craft.At(0, 0.12, 0.08).Box(0.18, 0.08, 0.14, Wall, bevel: 0.02, taper: 0.85);
        // The taper follows the cabin walls, which are about 0.175 wide at the lower edge of the
        // glass and 0.163 at the upper. The extra depth and the forward shift make the glass stand
        // out about 0.01 at the front.
        craft.At(0, 0.135, 0.085).Box(0.175, 0.035, 0.145, Glass, taper: 0.93);
        craft.At(0, 0.23, -0.18).Rotated(180).FanRing(0.085);
        craft.At(0, 0.1, -0.17).Box(0.05, 0.08, 0.05, Steel);
        return craft.Build("Hovercraft");
    }

    /// <summary>The support truck that buffs other units. Its dish is a separate mesh.</summary>
    [Asset("Models/Units/Buffer")]
    private static Mesh Buffer()
    {
        var truck = new MeshBuilder();
        Truck(truck);
        // The body must end behind z = 0.1, where the cab of Truck begins. This one ends at 0.06,
        // and it starts 0.01 inside the frame so that no gap shows.
        truck.At(0, 0.12, -0.08).Box(0.25, 0.08, 0.28, Owner, bevel: 0.02);
        truck.At(0, 0.2, -0.08).Cylinder(0.06, 0.03, Steel);
        return truck.Build("Buffer");
    }

    [Asset("Models/Units/BufferDish")]
    private static Mesh BufferDish()
    {
        var dish = new MeshBuilder();
        dish.Prism(6, 0.025, 0.08, Steel);
        var bowl = dish.At(0, 0.09, 0).Rotated(0, 45);
        // The outline climbs the outside to the rim at 0.17 and returns along the inside, which
        // gives the bowl its thickness.
        bowl.Lathe(10, Wall, (0.03, 0), (0.12, 0.03), (0.17, 0.08), (0.15, 0.08), (0.1, 0.05), (0, 0.03));
        // Drawing calls return the frame they were called on, so the dome lands on the tip of the
        // 0.13 rod.
        bowl.Prism(4, 0.01, 0.13, Steel).At(0, 0.13, 0).Dome(0.025, 0.03, Warning, sides: 6, rings: 2);
        return dish.Build("Buffer dish");
    }

    [Asset("Models/Units/Medic")]
    private static Mesh Medic()
    {
        var truck = new MeshBuilder();
        Truck(truck);
        truck.At(0, 0.12, -0.08).Box(0.27, 0.18, 0.3, Wall, bevel: 0.02);
        truck.At(0, 0.12, -0.08).Box(0.28, 0.04, 0.31, Owner);
        // Two crossed bars on the roof, whose height is 0.12 + 0.18 = 0.3.
        foreach (var yaw in (double[])[0, 90]) truck.At(0, 0.3, -0.08).Rotated(yaw).Box(0.055, 0.012, 0.18, Danger);
        truck.At(0, 0.25, 0.14).Box(0.12, 0.025, 0.04, Glass);
        return truck.Build("Medic");
    }

    /// <summary>This turret and the next two fit the tank chassis.</summary>
    [Asset("Models/Units/MortarTurret")]
    private static Mesh MortarTurret()
    {
        var turret = new MeshBuilder();
        turret.Cylinder(0.12, 0.04, Steel, bevel: 0.01);
        turret.Mirrored().At(0.075, 0.03, 0)
            .ExtrudeProfile(0.03, Owner, 0.006, (0.09, 0), (-0.09, 0), (-0.03, 0.13), (0.03, 0.13));
        var tube = turret.At(0, 0.06, -0.05).Rotated(0, 42);
        // The outline turns inwards at the mouth and goes back down to 0.06, so the tube looks
        // hollow from the front.
        tube.Lathe(8, Steel, (0.06, -0.03), (0.06, 0.2), (0.045, 0.2), (0.045, 0.06));
        // The inner radius of 0.05 lies within the tube wall, and the outer one stands 0.008
        // beyond it.
        tube.At(0, 0.15, 0).Lathe(8, Warning, (0.05, 0), (0.068, 0), (0.068, 0.035), (0.05, 0.035));
        return turret.Build("Mortar turret");
    }

    [Asset("Models/Units/FrostTurret")]
    private static Mesh FrostTurret()
    {
        var turret = new MeshBuilder();
        turret.Prism(6, 0.125, 0.07, Owner, bevel: 0.02);
        // Moving out before pitching makes the five shards lean away from the centre, around the
        // tall upright one.
        turret.At(0, 0.06, 0).RepeatedAroundY(5).At(0, 0, 0.06).Rotated(0, 28).Prism(5, 0.03, 0.14, Ice, taper: 0.15);
        turret.At(0, 0.06, 0).Prism(5, 0.045, 0.22, Ice.MultiplyRgb(1.08f), taper: 0.1);
        turret.At(0, 0.04, 0.09).Barrel(0.026, 0.14);
        return turret.Build("Frost turret");
    }

    [Asset("Models/Units/StormTurret")]
    private static Mesh StormTurret()
    {
        var turret = new MeshBuilder();
        turret.Prism(8, 0.125, 0.06, Owner, bevel: 0.02);
        turret.At(0, 0.06, 0).Prism(8, 0.035, 0.18, Steel);
        // The repeat is centred, so the three rings start at 0.085, 0.13 and 0.175 along the rod.
        turret.At(0, 0.08, 0).Repeated(3, 0, 0.045, 0).At(0, 0.05, 0).Cylinder(0.065, 0.02, Gold, bevel: 0.006);
        // The ball spans 0.22 to 0.34 and swallows the end of the rod at 0.24.
        turret.At(0, 0.28, 0).Lathe(8, Spark, (0, -0.06), (0.05, -0.04), (0.068, 0), (0.05, 0.04), (0, 0.06));
        return turret.Build("Storm turret");
    }

    /// <summary>The air strike plane.</summary>
    [Asset("Models/Units/Plane")]
    private static Mesh Plane()
    {
        var plane = new MeshBuilder();
        plane.At(0, 0, -0.55).AlongZ()
            .Lathe(8, Owner, (0.02, -0.05), (0.06, 0), (0.13, 0.4), (0.14, 0.75), (0.11, 1), (0.05, 1.12));
        plane.At(0, 0.07, 0.22).AlongZ().Lathe(8, Glass, (0.03, -0.12), (0.08, 0), (0.08, 0.1), (0.03, 0.2));
        // One wing is outlined, and mirroring supplies the other. The points run the opposite way
        // round from the hovercraft hull, which WithStandardWinding evens out. The inner edge at
        // 0.05 is hidden in the fuselage.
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

    /// <summary>
    /// The flat top lies at 0.17 and runs from z = -0.19 to 0.12. The turret ring in Tank relies on
    /// both, as it covers -0.13 to 0.09.
    /// </summary>
    private static void Chassis(MeshBuilder tank)
    {
        tank.Mirrored().At(0.15, 0, 0).Track(0.46);
        tank.ExtrudeProfile(0.22, Owner, 0.012, (0.2, 0.05), (-0.21, 0.05), (-0.23, 0.13), (-0.19, 0.17), (0.12, 0.17),
            (0.24, 0.1));
        tank.Mirrored().At(0.15, 0.11, -0.01).Box(0.11, 0.025, 0.42, Owner.Darker(0.1f), bevel: 0.008);
        tank.Mirrored().At(0.08, 0.115, 0.2).Box(0.035, 0.035, 0.03, Lamp);
    }

    /// <summary>
    /// Draws wheels, frame, cab and lamps, and leaves the frame behind the cab free for the
    /// caller's body.
    /// </summary>
    private static void Truck(MeshBuilder truck)
    {
        // Three wheels on each side, at z = -0.19, -0.02 and 0.15.
        truck.Mirrored().At(0.12, 0, -0.02).Repeated(3, 0, 0, 0.17).Wheel(0.055, 0.06);
        truck.At(0, 0.06, -0.02).Box(0.22, 0.07, 0.5, Steel, bevel: 0.01);
        truck.At(0, 0.1, 0.16).ExtrudeProfile(0.25, Owner, 0.015, (0.1, 0), (-0.06, 0), (-0.06, 0.14), (0.03, 0.14), (0.1, 0.06));
        // The pitch matches the slope of the cab front, which goes back 0.07 while rising 0.08, or
        // about 41 degrees.
        truck.At(0, 0.175, 0.217).Rotated(0, -41).Box(0.2, 0.075, 0.02, Glass);
        truck.Mirrored().At(0.08, 0.115, 0.255).Box(0.04, 0.03, 0.02, Lamp);
    }
}
