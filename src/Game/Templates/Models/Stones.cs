/*
 * Composes rocks and a ruined corner from a few repeated shapes. Stone makes one irregular
 * boulder, which the rock and the cliff place three times at different sizes and angles so that
 * the copies don't look alike. The ruin uses its own local Wall twice and adds loose debris.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Meshes of rocks and ruins.</summary>
internal static class Stones
{
    private static readonly Color weathered = Color.Lerp(Masonry, Sand, 0.35f);
    private static readonly Paint moss = new(Leaf, TintShare: 0.5f);

    [Asset("Models/Stones/Rock")]
    private static Mesh Boulder()
    {
        var rock = new MeshBuilder();
        Stone(rock.Rotated(15), 0.26, 0.32);
        Stone(rock.At(0.2, 0, 0.12).Rotated(80), 0.13, 0.14);
        Stone(rock.At(-0.2, 0, 0.14).Rotated(130), 0.09, 0.09);
        return rock.Build("Rock");
    }

    [Asset("Models/Stones/Cliff")]
    private static Mesh Cliff()
    {
        var rock = new MeshBuilder();
        Stone(rock.At(-0.08, 0, -0.05), 0.3, 0.62);
        Stone(rock.At(0.2, 0, 0.04).Rotated(50), 0.22, 0.38);
        Stone(rock.At(-0.12, 0, 0.24).Rotated(110), 0.17, 0.2);
        return rock.Build("Cliff");
    }

    [Asset("Models/Stones/Ruin")]
    private static Mesh Ruin()
    {
        var ruin = new MeshBuilder();
        // Two walls that meet in a corner and are lower towards their broken ends.
        Wall(ruin.At(-0.38, 0, 0));
        // The quarter turn lays this wall along x, so the high ends of both walls meet at the
        // corner near (-0.38, -0.38).
        Wall(ruin.At(0, 0, -0.38).Rotated(90).Mirrored());
        ruin.Jittered(0.015).At(0.1, 0.07, 0.3).Rotated(35).AlongX(0.4).Prism(8, 0.07, 0.4, weathered, bevel: 0.01);
        ruin.Jittered(0.015).At(-0.16, 0, 0.36).Rotated(20).Box(0.16, 0.1, 0.12, weathered, bevel: 0.01);
        return ruin.Build("Ruin");

        static void Wall(MeshBuilder builder)
        {
            // Points are position along the wall and height. The top falls in steps from 0.6 at
            // the corner end to 0.08 at the other.
            builder.ExtrudeProfile(0.14, weathered, 0.012, (0.42, 0), (-0.45, 0), (-0.45, 0.6), (-0.24, 0.6), (-0.2, 0.42),
                (0, 0.42), (0.05, 0.24), (0.24, 0.22), (0.3, 0.1), (0.42, 0.08));
            var ivy = builder.Jittered(0.02);
            ivy.At(0.03, 0.54, -0.32).Dome(0.13, 0.11, moss, sides: 7, rings: 2);
            ivy.At(0.05, 0.36, -0.08).Dome(0.12, 0.1, moss, sides: 7, rings: 2);
            ivy.At(0.07, 0, 0.14).Dome(0.13, 0.15, moss, sides: 7, rings: 2);
        }
    }

    /// <summary>
    /// Jitter grows with the radius, so small stones keep their shape: 0.26 gives about 0.031. The
    /// profile starts at -0.02, which hides the uneven lower edge in the ground.
    /// </summary>
    private static void Stone(MeshBuilder builder, double radius, double height) => builder.Jittered(radius * 0.12)
        .Lathe(6, new Paint(DarkRock, TintShare: 0.15f),
            (radius, -0.02), (radius * 0.92, height * 0.45), (radius * 0.6, height * 0.85), (radius * 0.2, height));
}
