/*
 * Combines basic shapes into parts such as guns, lamps, flags and engines, as extension methods on
 * MeshBuilder. The methods keep no state and return nothing, so a caller holds on to its own
 * builder to place further parts. Some grow from the builder's origin along +y, while those that
 * call AlongZ point forwards instead. Larger parts reuse smaller ones: Cannon and Headlight are
 * made with Tube, Pennant with Antenna, and Dish with Ring and Ball.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Mesh parts shared by several vehicles. Each is added at the builder's current transform.</summary>
internal static class VehicleParts
{
    /// <summary>A gun barrel along +z with a mantlet, a coloured band and a muzzle brake.</summary>
    public static void Cannon(this MeshBuilder builder, double radius, double length, Paint band)
    {
        // From here y runs along the barrel, and sizes are fractions of the radius and length. The
        // muzzle brake starts at 0.86 and is 0.16 long, so the gun ends at 1.02 times the length,
        // which matters when placing a Muzzle.
        var gun = builder.AlongZ();
        gun.Prism(8, radius * 1.7, length * 0.22, Owner.Darker(), taper: 0.8);
        gun.Prism(8, radius, length, Steel.MultiplyRgb(1.35f));
        gun.At(0, length * 0.52, 0).Prism(8, radius * 1.28, length * 0.12, band);
        gun.At(0, length * 0.86, 0).Tube(radius * 1.45, length * 0.16, Steel, Iron);
    }

    /// <summary>An open pipe whose inside has its own colour.</summary>
    public static void Tube(this MeshBuilder builder, double radius, double length, Paint wall, Paint inside)
    {
        // The pipe is a solid prism. A thin disc of 0.68 of its radius on the end face, in the
        // inner colour, gives the look of an opening.
        builder.Prism(8, radius, length, wall);
        builder.At(0, length, 0).Prism(8, radius * 0.68, 0.002, inside);
    }

    /// <summary>
    /// Scales a profile of radius 1, which runs from y = -1 to 1. The ball is therefore centred on
    /// the builder's position and does not stand on it.
    /// </summary>
    public static void Ball(this MeshBuilder builder, double radius, Paint paint) => builder.Scaled(radius)
        .Lathe(8, paint, (0, -1), (0.6, -0.8), (1, -0.28), (1, 0.28), (0.6, 0.8), (0, 1));

    /// <summary>
    /// Sweeps a diamond-shaped section around y and returns to its first corner to close it.
    /// Thickness counts to each side of the radius: 0.078 with 0.019 spans 0.059 to 0.097.
    /// </summary>
    public static void Ring(this MeshBuilder builder, double radius, double thickness, Paint paint, int sides = 12) =>
        builder.Lathe(sides, paint, (radius, -thickness), (radius + thickness, 0), (radius, thickness), (radius - thickness, 0),
            (radius, -thickness));

    /// <summary>
    /// Widest at 62 percent of the height, with a base of 0.55 of the radius and a pointed tip.
    /// </summary>
    public static void Crystal(this MeshBuilder builder, double radius, double height, Paint paint) =>
        builder.Lathe(5, paint, (radius * 0.55, 0), (radius, height * 0.62), (0, height));

    public static void Hatch(this MeshBuilder builder, double radius, Paint paint) =>
        builder.Prism(8, radius, 0.016, Steel).At(0, 0.016, 0).Dome(radius * 0.8, 0.014, paint, sides: 8, rings: 1);

    /// <summary>
    /// The tip stands on the mast, so the total is 0.024 more than the height.
    /// </summary>
    public static void Antenna(this MeshBuilder builder, double height, Paint tip) =>
        builder.Prism(4, 0.005, height, Iron).At(0, height, 0).Crystal(0.012, 0.024, tip);

    /// <summary>
    /// The flag flies towards -z with a notch in its rear edge. It starts 0.06 below the mast's top
    /// and is 0.056 high, so the mast has to be longer than 0.06.
    /// </summary>
    public static void Pennant(this MeshBuilder builder, double height, Paint paint)
    {
        builder.Antenna(height, Gold);
        builder.At(0, height - 0.06, 0)
            .ExtrudeProfile(0.006, paint, 0, (0, 0), (-0.11, 0), (-0.08, 0.028), (-0.11, 0.056), (0, 0.056));
    }

    /// <summary>
    /// The short tube faces +z, so its Lamp disc is the lit glass.
    /// </summary>
    public static void Headlight(this MeshBuilder builder) => builder.AlongZ().Tube(0.022, 0.022, Steel, Lamp);

    /// <summary>A cooling grille that lies flat.</summary>
    public static void Grille(this MeshBuilder builder, double width, double depth)
    {
        // The slats start at the same level as the plate but are twice as high, so 0.005 of them
        // shows. Dividing by 3 and 7 leaves gaps between them at any depth.
        builder.Box(width, 0.005, depth, Iron);
        builder.Repeated(3, 0, 0, depth / 3).Box(width * 0.9, 0.01, depth / 7, Concrete);
    }

    /// <summary>A five-pointed star that lies flat.</summary>
    public static void Star(this MeshBuilder builder, double radius, Paint paint) => builder.Extrude(
        [.. Footprint.Polygon(10, (float)radius).Select((corner, i) => i % 2 == 0 ? corner : corner * 0.45f)], 0.005, paint);

    /// <summary>A flat, horizontal polygon for wings and fins.</summary>
    public static void Wing(
        this MeshBuilder builder, double thickness, Paint paint, params (double Right, double Forward)[] corners) =>
        builder.Extrude(
            Footprint.WithStandardWinding([.. corners.Select(corner => new Vector2((float)corner.Right, (float)corner.Forward))]),
            thickness, paint);

    /// <summary>
    /// The nose adds 2.4 radii in front of the given length.
    /// </summary>
    public static void Missile(this MeshBuilder builder, double radius, double length, Paint tip) =>
        builder.AlongZ().Prism(6, radius, length, Wall).At(0, length, 0).Cone(radius, radius * 2.4, tip, sides: 6);

    /// <summary>A cylindrical launcher along +z with five warheads.</summary>
    public static void RocketPod(this MeshBuilder builder, double radius, double length, Paint paint, Paint tip)
    {
        // The builder is moved to the front face after the tube is added, so the warheads start
        // there. They reach 0.52 + 0.28 = 0.8 of the radius and stay inside the rim.
        var pod = builder.AlongZ().Prism(8, radius, length, paint, bevel: radius * 0.15, top: Iron).At(0, length, 0);
        pod.RepeatedAroundY(5).At(0, 0, radius * 0.52).Cone(radius * 0.28, radius * 0.7, tip, sides: 4);
    }

    /// <summary>A jet engine whose nozzle and flame point along -z.</summary>
    public static void Jet(this MeshBuilder builder, double radius, double length, Paint paint, Color flame)
    {
        // The half turn comes before AlongZ, so y now runs backwards from the intake to the flame.
        var jet = builder.Rotated(180).AlongZ();
        jet.Lathe(8, paint, (radius * 0.7, 0), (radius, length * 0.2), (radius, length * 0.8));
        // A dark disc just in front of the casing's narrow end serves as the intake.
        jet.At(0, -0.004, 0).Prism(8, radius * 0.55, 0.004, Iron);
        jet.At(0, length * 0.8, 0).Prism(8, radius * 0.95, length * 0.2, Iron, taper: 0.8);
        // The flame starts at the end of the nozzle and adds two radii: with 0.042 and 0.22 it
        // reaches 0.304 behind the origin.
        jet.At(0, length, 0).Cone(radius * 0.65, radius * 2, flame, sides: 6);
    }

    /// <summary>
    /// Adds a hub and blades that turn around y. The tips run from 0.82 to 1 of the radius and
    /// overlap the blades, which end at 0.84; being slightly wider and thicker, they cover them
    /// there.
    /// </summary>
    public static void Rotor(this MeshBuilder builder, int count, double radius, Paint tip)
    {
        builder.Dome(0.03, 0.032, tip, sides: 6, rings: 2);
        var blades = builder.At(0, 0.006, 0).RepeatedAroundY(count);
        blades.At(0, 0, radius * 0.42).Box(0.036, 0.008, radius * 0.84, Steel);
        blades.At(0, 0, radius * 0.91).Box(0.038, 0.009, radius * 0.18, tip);
    }

    /// <summary>A satellite dish that opens towards +y.</summary>
    public static void Dish(this MeshBuilder builder, double radius, Paint rim)
    {
        // Scaling first lets all the sizes below be fractions of the radius, including those
        // passed on to Ring and Ball.
        var dish = builder.Scaled(radius);
        // The profile goes up the outside to the rim and back down the inside to the centre, so
        // the bowl has both surfaces.
        dish.Lathe(12, Wall, (0.2, 0), (0.7, 0.18), (1, 0.45), (0.9, 0.45), (0.6, 0.27), (0, 0.16));
        dish.At(0, 0.45, 0).Ring(0.97, 0.09, rim);
        dish.Prism(4, 0.06, 0.8, Steel).At(0, 0.85, 0).Ball(0.15, Danger);
    }
}
