/*
 * Adds reusable parts, such as gates, roofs and tracks, to a mesh that the caller is building.
 * Building makes the MeshBuilder that a caller goes on with; the other methods extend a given one,
 * return nothing and leave the caller's own frame as it was. Parts stand on y = 0 of that frame or
 * are centred on it, and those with a front face +z. Sizes are in the caller's units, so an
 * earlier Scaled applies to them too.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Mesh parts shared by several models. Each is added at the builder's current transform.</summary>
internal static class MeshParts
{
    /// <summary>Starts a building mesh with its paved base. It is scaled up to stay readable on a small screen.</summary>
    public static MeshBuilder Building(double plot = 0.7)
    {
        // The returned builder keeps this scale, so it applies to whatever the caller adds. The
        // paving ends at 0.06, and callers put their walls there.
        var building = new MeshBuilder().Scaled(1.25);
        building.Prism(16, plot * 0.9, 0.04, Steel, bevel: 0.02);
        building.Prism(16, plot * 0.84, 0.06, Color.Hex("#DDD6C8"), bevel: 0.01);
        return building;
    }

    /// <summary>A roof slab that slopes down towards +z, with an overhang on every side.</summary>
    public static void Roof(this MeshBuilder builder, double width, double height, double depth, Paint paint)
    {
        const double thickness = 0.04, eaves = 0.03;
        // Both ends run on by the eaves along the same slope, so the underside still passes
        // through the wall's edges. A height of 0.19 over 0.27 gives 0.70, and the low edge drops
        // by 0.021. The depth must not be 0. The width is used as given, so a caller includes the
        // side overhang in it.
        var slope = height / depth;
        builder.ExtrudeProfile(width, paint, 0.015,
            (depth / 2 + eaves, -eaves * slope), (-depth / 2 - eaves, height + eaves * slope),
            (-depth / 2 - eaves, height + eaves * slope + thickness), (depth / 2 + eaves, thickness - eaves * slope));
    }

    public static void Gable(this MeshBuilder builder, double width, double height, double depth, Paint paint, Paint wall)
    {
        // The wall is a full triangle, and each roof slab covers half of its depth. Moved out by a
        // quarter, a slab has its high edge on the ridge at z = 0; the turn by 180 degrees adds
        // the other half.
        builder.ExtrudeProfile(width, wall, 0, (depth / 2, 0), (-depth / 2, 0), (0, height));
        foreach (var side in (double[])[0, 180])
            builder.Rotated(side).At(0, 0, depth / 4).Roof(width + 0.06, height, depth / 2, paint);
    }

    public static void Chimney(this MeshBuilder builder, double height)
    {
        builder.Cylinder(0.075, height, Wall, taper: 0.8);
        // The shaft has narrowed to about 0.066 at this height, so a band of 0.07 stands out from
        // it.
        builder.At(0, height * 0.62, 0).Cylinder(0.07, height * 0.16, Owner);
        builder.At(0, height, 0).Cylinder(0.075, 0.05, Steel, bevel: 0.01, top: Iron);
    }

    /// <summary>A roller door with a frame, facing +z.</summary>
    public static void Gate(this MeshBuilder builder, double width, double height)
    {
        builder.Box(width + 0.08, height + 0.04, 0.04, Warning, bevel: 0.01);
        // Each layer comes further forward, or the one behind would hide it: the frame ends at z =
        // 0.02, the door at 0.03 and the ribs at 0.04.
        builder.At(0, 0, 0.015).Box(width, height, 0.03, Iron);
        builder.At(0, height / 2, 0.025).Repeated(3, 0, height / 4, 0).Box(width, 0.015, 0.03, Steel);
    }

    public static void Windows(this MeshBuilder builder, int count, double step, double size = 0.09)
    {
        builder.Repeated(count, step, 0, 0).Box(size + 0.03, size + 0.03, 0.02, Steel);
        // The pane is 0.03 smaller than its frame, so a lift of 0.015 centres it.
        builder.At(0, 0.015, 0.008).Repeated(count, step, 0, 0).Box(size, size, 0.02, Glass);
    }

    public static void Wheel(this MeshBuilder builder, double radius, double width, Paint hub)
    {
        // Lifting by the radius puts the tyre on y = 0. The hub goes on one end only, the one at
        // the full width.
        var wheel = builder.At(0, radius, 0).AlongX(width);
        wheel.Cylinder(radius, width, Iron, bevel: 0.01);
        wheel.At(0, width, 0).Prism(8, radius * 0.58, 0.008, hub).Prism(6, radius * 0.22, 0.014, Steel);
    }

    /// <summary>One track of a tracked vehicle.</summary>
    public static void Track(this MeshBuilder builder, double length, Paint hub, double width = 0.1, double height = 0.11)
    {
        var half = length / 2;
        // The cut slants all four corners of the side view. The length must be more than twice the
        // cut, or the outline crosses itself.
        var cut = height * 0.4;
        builder.ExtrudeProfile(width, Iron, 0.01,
            (half - cut, 0), (-half + cut, 0), (-half, cut), (-half, height - cut), (-half + cut, height), (half - cut, height),
            (half, height - cut), (half, cut));
        // The cast drops the fraction: a length of 1 gives 11 wheels, and one below 0.09 gives
        // none. A hub in the wheels' own Concrete is swapped for Steel so that it stays visible.
        builder.At(width / 2, height / 2, 0).Repeated((int)(length / 0.09), 0, 0, 0.085).AlongX(0.016)
            .Prism(8, height * 0.33, 0.016, Concrete).Prism(5, height * 0.15, 0.024, hub == Concrete ? Steel : hub);
        // The pitch turns the boxes to point outwards and stacks the three above each other. They
        // start half a height inside the end and are 0.54 of it long, so 0.04 of the height sticks
        // out as tread.
        builder.RepeatedAroundY(2).At(0, height / 2, half - height / 2).Rotated(0, 90).Repeated(3, 0, 0, 0.028)
            .Box(width * 0.9, height * 0.54, 0.012, Steel);
    }

    /// <summary>A propeller duct, open towards +z.</summary>
    public static void FanRing(this MeshBuilder builder, double radius)
    {
        var ring = builder.AlongZ();
        ring.Lathe(12, Steel, (radius, 0), (radius * 1.2, 0), (radius * 1.2, 0.07), (radius, 0.07), (radius, 0));
        // The plate is wider than the opening, so it meets the duct's wall without a gap. At 0.02
        // against a depth of 0.07, it closes the back only.
        ring.Cylinder(radius * 1.05, 0.02, Iron);
    }

    public static void Crate(this MeshBuilder builder, double size)
    {
        builder.Box(size, size, size, Wood.MultiplyRgb(1.25f), bevel: size * 0.1);
        builder.At(0, size * 0.4, 0).Box(size * 1.05, size * 0.2, size * 1.05, Wood);
    }
}
