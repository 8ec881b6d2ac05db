/*
 * Builds plant meshes whose origin is on the ground at the foot of the plant. The mesh methods
 * draw a trunk or stems first and then the foliage through derived views, and Build on the root
 * returns the lot. Firs get their foliage from Tier, oaks from Crown, and Foliage sets the biome
 * tint for oak and birch. Jitter is applied to the crown view only, so trunks keep their exact
 * shape.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Plant meshes. Foliage is partly tinted by the biome.</summary>
internal static class Trees
{
    [Asset("Models/Trees/Fir")]
    private static Mesh Fir()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.045, 0.18, Wood);
        var crown = tree.Jittered(0.018);
        // Tier starts at its origin and grows upwards. This one ends at 0.48, above the start of
        // the next at 0.32, so no trunk shows between them. Its colour changes at 28% of the
        // height, where the radius is 72%, so both pieces lie on one straight cone.
        Tier(crown.At(0, 0.12, 0), 0.26, 0.36, Needle);
        // The yaw keeps the corners of the seven-sided tiers from lining up with those of the tier
        // below.
        Tier(crown.At(0, 0.32, 0).Rotated(25), 0.21, 0.32, Color.Lerp(Needle, Leaf, 0.3f));
        Tier(crown.At(0, 0.52, 0).Rotated(50), 0.15, 0.28, Color.Lerp(Needle, Leaf, 0.7f));
        return tree.Build("Fir");
    }

    [Asset("Models/Trees/Oak")]
    private static Mesh Oak()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.055, 0.24, Wood, taper: 0.8);
        var crown = tree.Jittered(0.022);
        // Unlike Tier, Crown reaches below its origin: with radius 0.25 it spans 0.145 to 0.545,
        // which hides the trunk's top at 0.24.
        Crown(crown.At(0, 0.32, 0), 0.25, Leaf);
        Crown(crown.At(0.12, 0.44, 0.05).Rotated(40), 0.17, Leaf.MultiplyRgb(1.14f));
        Crown(crown.At(-0.11, 0.48, -0.04).Rotated(70), 0.16, Leaf.MultiplyRgb(1.2f));
        return tree.Build("Oak");
    }

    [Asset("Models/Trees/Birch")]
    private static Mesh Birch()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.032, 0.34, Wall, taper: 0.8);
        // Repeated centres its copies on the origin, so the two dark bands start at 0.09 and 0.19.
        tree.Repeated(2, 0, 0.1, 0).At(0, 0.14, 0).Prism(6, 0.034, 0.02, Iron);
        tree.Jittered(0.018).At(0, 0.24, 0)
            .Lathe(7, Foliage(YoungLeaf), (0.06, 0), (0.16, 0.1), (0.175, 0.24), (0.12, 0.42), (0, 0.56));
        return tree.Build("Birch");
    }

    [Asset("Models/Trees/Palm")]
    private static Mesh Palm()
    {
        var tree = new MeshBuilder();
        tree.Rotated(0, 8).Prism(6, 0.04, 0.5, Wood.MultiplyRgb(1.2f), taper: 0.7);
        // This is the tip of the leaning trunk: 0.5 long at 8 degrees gives a height of 0.495 and
        // a forward shift of 0.07.
        var crown = tree.At(0, 0.49, 0.07).Scaled(0.85);
        // The second ring of fronds is smaller, and its negative pitch lifts the outer ends above
        // the first ring.
        foreach (var (fronds, color) in ((MeshBuilder, Color)[])
            [(crown.RepeatedAroundY(6), Needle), (crown.Scaled(0.8).RepeatedAroundY(5).Rotated(30, -28), Leaf)])
            fronds.ExtrudeProfile(0.09, color, 0, (0, -0.01), (0, 0.02), (0.16, 0.05), (0.3, -0.06), (0.3, -0.08), (0.16, 0.02));
        crown.RepeatedAroundY(3).At(0, -0.04, 0.04).Dome(0.03, 0.04, Wood, sides: 6, rings: 2);
        return tree.Build("Palm");
    }

    [Asset("Models/Trees/Cactus")]
    private static Mesh Cactus()
    {
        var cactus = new MeshBuilder();
        Arm(cactus, 0.075, 0.48);
        foreach (var (side, height) in ((double, double)[])[(0, 0.2), (180, 0.12)])
        {
            // The link is centred on 0.09, so it runs from 0.03, inside the trunk, to 0.15, the
            // axis of the upright arm.
            cactus.Rotated(side).At(0.09, height, 0).AlongX(0.12).Prism(7, 0.05, 0.12, Leaf);
            Arm(cactus.Rotated(side).At(0.15, height - 0.03, 0), 0.05, 0.2);
        }
        cactus.At(0, 0.48, 0).Dome(0.03, 0.03, Blossom, sides: 5, rings: 1);
        return cactus.Build("Cactus");

        static void Arm(MeshBuilder builder, double radius, double height) =>
            builder.Lathe(7, Leaf, (radius, 0), (radius, height * 0.85), (radius * 0.6, height), (0, height));
    }

    [Asset("Models/Trees/Scrub")]
    private static Mesh Scrub()
    {
        var scrub = new MeshBuilder();
        // The pitch comes after the repeat, so every stem leans outwards in its own direction
        // instead of the whole ring tilting one way.
        scrub.RepeatedAroundY(7).Rotated(0, 40).Cone(0.02, 0.2, Wood.MultiplyRgb(1.3f), sides: 3);
        scrub.RepeatedAroundY(5).Rotated(20, 15).Cone(0.02, 0.22, Sandstone, sides: 3);
        return scrub.Build("Scrub");
    }

    // Only the upper part takes the biome's tint, so that the branch tips stay green.
    private static void Tier(MeshBuilder builder, double radius, double height, Color needle) => builder
        .Lathe(7, needle, (radius, 0), (radius * 0.72, height * 0.28))
        .Lathe(7, new Paint(needle, TintShare: 0.9f), (radius * 0.72, height * 0.28), (0, height));

    private static Paint Foliage(Color color) => new(color, TintShare: 0.5f);

    /// <summary>
    /// The heights are relative to the middle of the blob, and everything scales with the radius,
    /// so one outline serves all three parts of the oak.
    /// </summary>
    private static void Crown(MeshBuilder builder, double radius, Color leaf) => builder.Lathe(7, Foliage(leaf),
        (radius * 0.55, -radius * 0.7), (radius, -radius * 0.15), (radius * 0.85, radius * 0.45), (radius * 0.4, radius * 0.85),
            (0, radius * 0.9));
}
