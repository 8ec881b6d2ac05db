/*
 * Builds scenery for the sea: islets, hills, ice and a boat. Most methods lay down a wide,
 * jittered base and then run through a small table of places and sizes to set peaks, rocks or
 * figures on it. Lathe outlines are pairs of radius and height, and the bases made with them start
 * below y = 0, so that no lower edge shows at the water line. Numbers from a table row also set
 * the turn of a part, so moving a peak along x changes how it looks as well.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Decorative islands and boats, with the water line at y = 0. None may resemble a playable tile.</summary>
internal static class Islands
{
    [Asset("Models/Islands/Islet")]
    private static Mesh Islet()
    {
        var islet = new MeshBuilder();
        islet.Jittered(0.05).Lathe(9, Sand, (0.85, -0.1), (0.65, 0.1), (0.3, 0.17), (0, 0.18));
        return islet.Build("Islet");
    }

    [Asset("Models/Islands/Reef")]
    private static Mesh Reef()
    {
        var reef = new MeshBuilder();
        // Height and roughness follow from the table. The jitter is 0.14 of the radius, about
        // 0.048 for the large rock and 0.024 for the smallest, so that small rocks keep their
        // shape.
        foreach (var (x, z, radius, height) in ((double, double, double, double)[])
            [(0, 0, 0.34, 0.6), (0.46, 0.2, 0.22, 0.3), (-0.36, 0.34, 0.17, 0.18)])
        {
            reef.At(x, 0, z).Rotated(x * 300).Jittered(radius * 0.14).Lathe(6, BiomeTinted(Rock),
                (radius, -0.1), (radius * 0.85, height * 0.45), (radius * 0.5, height * 0.85), (0, height));
        }
        return reef.Build("Reef");
    }

    [Asset("Models/Islands/Sailboat")]
    private static Mesh Sailboat()
    {
        var boat = new MeshBuilder();
        // The hull and the deck share this outline, with the bow at z = 0.46. The hull spans -0.05
        // to 0.12, and the deck starts where it ends.
        Vector2[] hull = Footprint.WithStandardWinding(new(-0.13f, -0.36f), new(0.13f, -0.36f), new(0.17f, 0.05f), new(0, 0.46f),
            new(-0.17f, 0.05f));
        boat.At(0, -0.05, 0).Extrude(hull, 0.17, Wood, taper: 1.15);
        boat.At(0, 0.12, 0).Extrude(Footprint.Inset(hull, -0.01f), 0.03, Wall);
        boat.At(0, 0.12, 0).Prism(6, 0.018, 0.95, Wood);
        // Sail points are z and height. This sail runs back from the mast to -0.36 and the next
        // one forward to 0.32. Each is moved 0.02 away from the mast's axis.
        boat.At(0, 0.24, -0.02).ExtrudeProfile(0.02, Wall, 0, (0, 0), (-0.36, 0.03), (0, 0.78));
        boat.At(0, 0.24, 0.02).ExtrudeProfile(0.02, Danger, 0, (0.32, 0), (0, 0), (0, 0.6));
        return boat.Build("Sailboat");
    }

    [Asset("Models/Islands/Mountains")]
    private static Mesh Mountains()
    {
        var range = new MeshBuilder();
        // The squeeze in z applies to this base only. The peaks start again from the unscaled
        // builder and stay round.
        range.Scaled(1, 1, 0.7).Jittered(0.12)
            .Lathe(13, new Paint(Grass, TintShare: 1), (3.5, -0.2), (3.3, 0.25), (2.4, 0.55), (0, 0.7));
        foreach (var (x, z, radius, height) in ((double, double, double, double)[])
            [(-0.5, -0.4, 1.35, 2.6), (1, 0, 1.05, 1.8), (-1.7, 0.1, 0.95, 1.4)])
        {
            var peak = range.At(x, 0.4, z).Rotated(x * 50).Jittered(0.1);
            // The rock ends at the same radius and height at which the snow begins, 0.3 and 0.74
            // of the full size. Change both pairs together, or a step or hole appears. The peak of
            // height 2.6 turns white at 1.92 above its foot.
            peak.Lathe(7, BiomeTinted(Rock), (radius, 0), (radius * 0.62, height * 0.42), (radius * 0.3, height * 0.74));
            peak.Lathe(7, Snow, (radius * 0.3, height * 0.74), (radius * 0.14, height * 0.92), (0, height));
        }
        return range.Build("Mountains");
    }

    [Asset("Models/Islands/Lighthouse")]
    private static Mesh Lighthouse()
    {
        var rock = new MeshBuilder();
        rock.Jittered(0.1).Lathe(9, BiomeTinted(Rock), (1.5, -0.2), (1.3, 0.3), (0.9, 0.62), (0, 0.66));
        var tower = rock.At(0, 0.6, 0);
        // Each segment starts about as wide as the one below ends: 0.34 * 0.9 = 0.306 against
        // 0.305 for the next. The four of 0.4 reach 1.6, where the gallery sits, so a change in
        // their count or height moves all the parts above.
        for (var i = 0; i < 4; i++)
            tower.At(0, i * 0.4, 0).Prism(10, 0.34 - i * 0.035, 0.4, i % 2 == 0 ? Wall : Danger, taper: 0.9);
        tower.At(0, 1.6, 0).Cylinder(0.3, 0.06, Steel);
        tower.At(0, 1.66, 0).Cylinder(0.16, 0.22, Lamp);
        tower.At(0, 1.88, 0).Cone(0.24, 0.22, Danger, sides: 10);
        rock.At(0.75, 0.45, 0.3).Rotated(20).Box(0.5, 0.3, 0.4, Wall);
        rock.At(0.75, 0.75, 0.3).Rotated(20).Gable(0.4, 0.2, 0.5, Danger, Wall);
        return rock.Build("Lighthouse");
    }

    [Asset("Models/Islands/Mesas")]
    private static Mesh Mesas()
    {
        var hills = new MeshBuilder();
        hills.Scaled(1, 1, 0.7).Jittered(0.12).Lathe(13, Dune, (3.4, -0.2), (3.2, 0.2), (2.2, 0.45), (0, 0.5));
        // Each hill is four slabs of a quarter of its height, so a slab starts where the last one
        // ends. Every layer is 7% of the base radius narrower and turned 3 degrees further. For
        // the first hill that means slabs of 0.475, with a top radius of 0.83.
        foreach (var (x, z, radius, height) in ((double, double, double, double)[])
            [(-0.7, -0.3, 1.05, 1.9), (1.2, -0.1, 0.75, 1.2), (-2.1, 0.3, 0.5, 0.8)])
            for (var layer = 0; layer < 4; layer++)
                hills.At(x, 0.35 + layer * height / 4, z).Rotated(x * 40 + layer * 3).Jittered(0.04)
                    .Prism(8, radius * (1 - layer * 0.07), height / 4, layer % 2 == 0 ? Sandstone : Dune.MultiplyRgb(0.92f));
        return hills.Build("Mesas");
    }

    [Asset("Models/Islands/Pyramids")]
    private static Mesh Pyramids()
    {
        var site = new MeshBuilder();
        site.Scaled(1, 1, 0.7).Jittered(0.1).Lathe(13, Dune, (3, -0.2), (2.8, 0.2), (0, 0.35));
        foreach (var (x, z, size) in ((double, double, double)[])[(-0.8, -0.2, 1.5), (1.2, 0.2, 0.95)])
        {
            site.At(x, 0.2, z).Rotated(35).Prism(4, size, size * 0.9, Sand.MultiplyRgb(0.95f), taper: 0.2);
            // The gold cap continues the cut-off body, so its place, turn and size repeat the
            // body's numbers. With a size of 1.5, the body narrows to 1.5 * 0.2 = 0.3 at a height
            // of 1.35, and the cap starts there with radius 0.3.
            site.At(x, 0.2 + size * 0.9, z).Rotated(35).Cone(size * 0.2, size * 0.2, Gold, sides: 4);
        }
        return site.Build("Pyramids");
    }

    [Asset("Models/Islands/Iceberg")]
    private static Mesh Iceberg()
    {
        var berg = new MeshBuilder();
        berg.Jittered(0.07).Lathe(6, Snow, (0.64, -0.1), (0.5, 0.35), (0.3, 0.5), (0.1, 0.85));
        // The smaller block stands apart from the main one and has its own jitter and turn,
        // because both chains start from the plain builder.
        berg.At(0.36, 0, 0.3).Rotated(40).Jittered(0.04).Lathe(5, Ice, (0.3, -0.1), (0.2, 0.2), (0, 0.36));
        return berg.Build("Iceberg");
    }

    /// <summary>An ice floe with penguins.</summary>
    [Asset("Models/Islands/Floe")]
    private static Mesh Floe()
    {
        var floe = new MeshBuilder();
        // The floe starts at the water line itself and is 0.12 thick, which is the height at which
        // the penguins stand.
        floe.Jittered(0.04).Prism(7, 0.7, 0.12, Snow, bevel: 0.03);
        foreach (var (x, z, yaw) in ((double, double, double)[])[(-0.15, 0.1, 20), (0.2, -0.05, -25), (0.08, 0.3, 5)])
        {
            var penguin = floe.At(x, 0.12, z).Rotated(yaw);
            penguin.Lathe(7, Iron, (0.05, 0), (0.085, 0.07), (0.07, 0.18), (0.055, 0.24), (0, 0.29));
            // The white front is a thinner body moved 0.035 forward. It reaches 0.035 + 0.062 =
            // 0.097 where the dark body has at most 0.085, so it shows in front and stays hidden
            // behind.
            penguin.At(0, 0.03, 0.035).Lathe(6, Wall, (0.03, 0), (0.062, 0.05), (0.045, 0.15), (0, 0.17));
            penguin.At(0, 0.22, 0.05).AlongZ().Cone(0.018, 0.05, Warning, sides: 4);
        }
        return floe.Build("Floe");
    }

    [Asset("Models/Islands/Glacier")]
    private static Mesh Glacier()
    {
        var ice = new MeshBuilder();
        ice.Scaled(1, 1, 0.7).Jittered(0.14).Lathe(12, Snow, (3.3, -0.2), (3.1, 0.4), (2.2, 0.7), (0, 0.8));
        // The spikes start at 0.5, inside the base, which rises to 0.8 in the middle. Their x also
        // sets the lean, four degrees per unit, so spikes on opposite sides get opposite pitches:
        // 6.8 at x = 1.7 and -7.6 at x = -1.9.
        foreach (var (x, z, radius, height) in ((double, double, double, double)[])
            [(-0.6, -0.2, 0.9, 2.4), (0.7, -0.4, 0.75, 1.7), (1.7, 0.1, 0.5, 1.1), (-1.9, 0.2, 0.6, 1.2)])
            ice.At(x, 0.5, z).Rotated(x * 60, x * 4).Jittered(0.06)
                .Lathe(5, Ice, (radius, 0), (radius * 0.75, height * 0.6), (0, height));
        return ice.Build("Glacier");
    }

    /// <summary>
    /// Gives rock a tint share of 0.4, where the grass under the mountains has the full 1. Snow,
    /// sand and ice are passed as plain colours.
    /// </summary>
    private static Paint BiomeTinted(Color color) => new(color, TintShare: 0.4f);
}
