/*
 * Builds one mesh for each factory type on the paved base from Building, plus the dish that turns
 * on the buffer factory. Walls start at y = 0.06, the top of the paving, and all sizes are those
 * before Building's scale of 1.25. Gates, windows, roofs and fans come from MeshParts and face or
 * slope towards +z, so a method turns the builder first when a part must face another way.
 */
using static Skirmish.Templates.Models.MeshParts;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Factory meshes. The roof has the owner's colour, and its shape identifies the factory type.</summary>
internal static class Factories
{
    /// <summary>A hall with a sawtooth roof and a chimney.</summary>
    [Asset("Models/Factories/Tank")]
    private static Mesh Tank()
    {
        var hall = Building();
        hall.At(0, 0.06, 0).Box(0.96, 0.34, 0.76, Wall, bevel: 0.02);
        hall.At(0, 0.06, 0).Box(0.99, 0.07, 0.79, Iron, bevel: 0.01);

        // The repeat must come before the turn, so that the teeth follow each other along the
        // hall's width. Three steps of 0.32 fill its 0.96 exactly, and each tooth is as deep as
        // one step.
        var teeth = hall.At(0, 0.4, 0).Repeated(3, 0.32, 0, 0).Rotated(-90);
        teeth.Wedge(0.76, 0.19, 0.32, Wall);
        teeth.Roof(0.82, 0.19, 0.27, Owner);
        teeth.At(0, 0.2, -0.15).Box(0.84, 0.05, 0.04, Wall, bevel: 0.01);
        // The windows belong on the tooth's high back, at local -z, so they are turned by 180
        // degrees to look outwards.
        teeth.At(0, 0.05, -0.16).Rotated(180).Windows(3, 0.22, 0.08);

        hall.At(-0.1, 0.06, 0.38).Gate(0.4, 0.22);
        hall.At(0.32, 0.2, 0.375).Windows(1, 0);
        hall.At(0.3, 0.3, -0.26).Chimney(0.56);
        hall.At(0.5, 0.06, 0.36).Crate(0.12);
        hall.At(0.53, 0.06, 0.2).Rotated(20).Crate(0.09);
        return hall.Build("Tank factory");
    }

    /// <summary>A round hangar with a landing pad.</summary>
    [Asset("Models/Factories/Helicopter")]
    private static Mesh Helicopter()
    {
        var hangar = Building();

        var hall = hangar.At(-0.24, 0.06, -0.06);
        hall.Box(0.5, 0.16, 0.84, Wall, bevel: 0.02);
        // A prism of radius 1 becomes an oval vault, 0.28 to each side and 0.26 up. The length
        // runs along the builder's y, where the scale is 1, so 0.86 stays as written. The ribs
        // below are 0.01 larger so that they stand out.
        hall.At(0, 0.14, -0.43).AlongZ().Scaled(0.28, 1, 0.26).Prism(12, 1, 0.86, Owner, bevel: 0.02);
        hall.At(0, 0.14, 0.42).AlongZ().Scaled(0.23, 1, 0.21).Prism(12, 1, 0.015, Wall);
        hall.At(0, 0.14, -0.02).Repeated(3, 0, 0, 0.3).AlongZ().Scaled(0.29, 1, 0.27).Prism(12, 1, 0.04, Wall);
        hall.At(0, 0, 0.43).Gate(0.34, 0.2);

        var pad = hangar.At(0.36, 0.06, 0.16);
        pad.Cylinder(0.3, 0.07, Steel, bevel: 0.02, top: Iron);
        // The smaller Iron disc covers the middle of the Warning disc and leaves a ring 0.04 wide.
        // Its top is at 0.079, so the letter, which ends at 0.085, stays above it.
        pad.At(0, 0.07, 0).Cylinder(0.22, 0.005, Warning).At(0, 0.005, 0).Cylinder(0.18, 0.004, Iron);
        pad.At(0, 0.075, 0).Mirrored().At(0.06, 0, 0).Box(0.035, 0.01, 0.17, Wall);
        pad.At(0, 0.075, 0).Box(0.1, 0.01, 0.035, Wall);

        var tower = hangar.At(0.32, 0.06, -0.36);
        tower.Box(0.2, 0.5, 0.2, Wall, bevel: 0.02);
        tower.At(0, 0.5, 0).Box(0.26, 0.12, 0.26, Glass, taper: 1.15);
        tower.At(0, 0.62, 0).Box(0.34, 0.05, 0.34, Owner, bevel: 0.02);
        tower.At(0, 0.67, 0).Prism(4, 0.012, 0.18, Steel).At(0, 0.18, 0).Dome(0.025, 0.04, Danger);
        return hangar.Build("Helicopter factory");
    }

    /// <summary>A boathouse with a slipway and a fan.</summary>
    [Asset("Models/Factories/Hovercraft")]
    private static Mesh Hovercraft()
    {
        var house = Building();

        var hall = house.At(0, 0.06, -0.14);
        hall.Box(0.8, 0.24, 0.66, Wall, bevel: 0.02);
        // The ridge of a Gable runs along its width. The quarter turn lays it along z, so the
        // width takes the hall's depth of 0.66 and the depth its width of 0.8, and a gable end
        // faces the water side with the gate.
        hall.At(0, 0.24, 0).Rotated(90).Gable(0.66, 0.26, 0.8, Owner, Wall);
        hall.At(0, 0.255, 0).Repeated(2, 0, 0, 0.44).Rotated(90).Gable(0.01, 0.26, 0.8, Wall, Wall);
        hall.At(0, 0, 0.33).Gate(0.44, 0.26);
        hall.At(0, 0.37, 0.34).FanRing(0.11);

        var slip = house.At(0, 0.06, 0.42);
        slip.Wedge(0.5, 0.06, 0.4, Wood);
        // The pitch matches the wedge: 0.06 over 0.4 is about 8.5 degrees. Repeating after the
        // tilt makes the planks follow the slope.
        slip.At(0, 0.03, 0).Rotated(0, 8.5).Repeated(4, 0, 0, 0.09).Box(0.48, 0.02, 0.05, Wood.MultiplyRgb(1.3f));
        slip.Mirrored().At(0.3, 0, 0.02).Repeated(2, 0, 0, 0.22).Cylinder(0.03, 0.13, Wall, bevel: 0.01, top: Danger);
        return house.Build("Hovercraft factory");
    }

    /// <summary>An octagonal hall. The dish is a separate mesh, so that it can rotate.</summary>
    [Asset("Models/Factories/Buffer")]
    private static Mesh Buffer()
    {
        var station = Building();
        var hall = station.At(0, 0.06, 0);
        // The turned frame gives the octagon flat sides towards the axes, while the gate and
        // windows use the unturned hall. The flat sides are 0.5 * cos 22.5 = 0.462 from the
        // centre, which is why those parts sit at 0.45 and 0.46.
        var round = hall.Rotated(22.5);
        round.Prism(8, 0.5, 0.28, Wall, bevel: 0.02);
        round.Prism(8, 0.52, 0.06, Iron, bevel: 0.01);
        round.At(0, 0.26, 0).Prism(8, 0.54, 0.05, Iron, bevel: 0.02);
        round.At(0, 0.3, 0).Dome(0.48, 0.2, Owner, sides: 8);
        round.At(0, 0.44, 0).Prism(8, 0.27, 0.07, Wall, bevel: 0.02);
        hall.At(0, 0, 0.45).Gate(0.24, 0.2);
        hall.Mirrored().Rotated(45).At(0, 0.1, 0.46).Windows(2, 0.14);

        hall.Mirrored().At(0.46, 0, -0.34).Cylinder(0.09, 0.2, Concrete, bevel: 0.02).At(0, 0.2, 0).Dome(0.08, 0.05, Owner);
        return station.Build("Buffer factory");
    }

    [Asset("Models/Factories/Dish")]
    private static Mesh Dish()
    {
        var dish = new MeshBuilder();
        dish.Cylinder(0.06, 0.14, Steel);
        var bowl = dish.At(0, 0.15, 0).Rotated(0, 40);
        // The outline climbs the outside to the rim and returns along the inside, which gives the
        // bowl its thickness. It ends at height 0.05, where the rod starts.
        bowl.Lathe(12, Wall, (0.05, 0), (0.2, 0.05), (0.31, 0.14), (0.28, 0.14), (0.18, 0.08), (0, 0.05));
        bowl.At(0, 0.05, 0).Cylinder(0.015, 0.2, Steel).At(0, 0.2, 0).Dome(0.04, 0.05, Danger);
        return dish.Build("Dish");
    }
}
