using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// What several models are put together from. Every part stands where the builder is.
internal static class Parts
{
    /// A building on its paved ground. It is larger than life, to be read on a small screen.
    public static MeshBuilder Building(double plot = 0.7)
    {
        var building = new MeshBuilder().Scaled(1.25);
        building.Prism(16, plot * 0.9, 0.04, Steel, bevel: 0.02);
        building.Prism(16, plot * 0.84, 0.06, Color.Hex("#DDD6C8"), bevel: 0.01);
        return building;
    }

    /// A slab of roof that falls from the back to the front, and stands out a little on every side.
    public static void Roof(this MeshBuilder at, double width, double height, double depth, Paint paint)
    {
        const double thick = 0.04, eaves = 0.03;
        var fall = height / depth;
        at.Profile(width, paint, 0.015,
            (depth / 2 + eaves, -eaves * fall), (-depth / 2 - eaves, height + eaves * fall),
            (-depth / 2 - eaves, height + eaves * fall + thick), (depth / 2 + eaves, thick - eaves * fall));
    }

    public static void Gable(this MeshBuilder at, double width, double height, double depth, Paint paint, Paint wall)
    {
        at.Profile(width, wall, 0, (depth / 2, 0), (-depth / 2, 0), (0, height));
        foreach (var side in (double[])[0, 180]) at.Turned(side).At(0, 0, depth / 4).Roof(width + 0.06, height, depth / 2, paint);
    }

    public static void Chimney(this MeshBuilder at, double height)
    {
        at.Cylinder(0.075, height, Wall, taper: 0.8);
        at.At(0, height * 0.62, 0).Cylinder(0.07, height * 0.16, Owner);
        at.At(0, height, 0).Cylinder(0.075, 0.05, Steel, bevel: 0.01, top: Iron);
    }

    /// A rolling door with its frame, on the front of a wall.
    public static void Gate(this MeshBuilder at, double width, double height)
    {
        at.Box(width + 0.08, height + 0.04, 0.04, Warning, bevel: 0.01);
        at.At(0, 0, 0.015).Box(width, height, 0.03, Iron);
        at.At(0, height / 2, 0.025).Repeated(3, 0, height / 4, 0).Box(width, 0.015, 0.03, Steel);
    }

    public static void Windows(this MeshBuilder at, int count, double step, double size = 0.09)
    {
        at.Repeated(count, step, 0, 0).Box(size + 0.03, size + 0.03, 0.02, Steel);
        at.At(0, 0.015, 0.008).Repeated(count, step, 0, 0).Box(size, size, 0.02, Glass);
    }

    public static void Wheel(this MeshBuilder at, double radius, double width)
    {
        var wheel = at.At(0, radius, 0).Sideways(width);
        wheel.Cylinder(radius, width, Iron, bevel: 0.01);
        wheel.At(0, width, 0).Cylinder(radius * 0.5, 0.01, Concrete);
    }

    /// One side of a tracked vehicle, as long as told.
    public static void Track(this MeshBuilder at, double length, double width = 0.1, double height = 0.11)
    {
        var (half, cut) = (length / 2, height * 0.4);
        at.Profile(width, Iron, 0.01,
            (half - cut, 0), (-half + cut, 0), (-half, cut), (-half, height - cut), (-half + cut, height), (half - cut, height),
            (half, height - cut), (half, cut));
        at.At(width / 2, height / 2, 0).Repeated(4, 0, 0, length * 0.2).Sideways(0.02).Cylinder(height * 0.28, 0.02, Concrete);
    }

    public static void Barrel(this MeshBuilder at, double radius, double length)
    {
        var barrel = at.Forwards();
        barrel.Prism(8, radius, length, Steel);
        barrel.At(0, length, 0).Prism(8, radius * 1.5, length * 0.16, Iron, bevel: 0.005);
    }

    /// The ring that a propeller turns in, open towards the front.
    public static void FanRing(this MeshBuilder at, double radius)
    {
        var ring = at.Forwards();
        ring.Lathe(12, Steel, (radius, 0), (radius * 1.2, 0), (radius * 1.2, 0.07), (radius, 0.07), (radius, 0));
        ring.Cylinder(radius * 1.05, 0.02, Iron);
    }

    public static void Crate(this MeshBuilder at, double size)
    {
        at.Box(size, size, size, Wood.Times(1.25f), bevel: size * 0.1);
        at.At(0, size * 0.4, 0).Box(size * 1.05, size * 0.2, size * 1.05, Wood);
    }
}
