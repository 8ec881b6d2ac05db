using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Meshes of rocks and ruins.</summary>
internal static class Stones
{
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
        ruin.Jittered(0.012).Box(1, 0.05, 0.9, Steel, bevel: 0.03);
        var floor = ruin.At(0, 0.05, 0);
        Column(floor.At(-0.36, 0, 0.3), 0.5);
        Column(floor.At(0.36, 0, 0.3), 0.3);
        Column(floor.At(-0.36, 0, -0.3), 0.62);
        floor.At(-0.36, 0.555, 0).Rotated(0, 11).Box(0.2, 0.07, 0.8, Masonry.MultiplyRgb(0.95f), bevel: 0.015);
        floor.At(0.12, 0.06, -0.05).Rotated(35).AlongX(0.46).Prism(8, 0.07, 0.46, Masonry, bevel: 0.01);
        floor.Jittered(0.015).At(0.15, 0, -0.34)
            .ExtrudeProfile(0.62, Masonry.MultiplyRgb(0.92f), 0.01, (0.05, 0), (-0.05, 0), (-0.05, 0.3), (0.05, 0.26));
        floor.Jittered(0.01).At(0.36, 0, 0.02).Rotated(20).Box(0.13, 0.1, 0.1, Masonry);
        return ruin.Build("Ruin");

        static void Column(MeshBuilder builder, double height)
        {
            builder.Box(0.19, 0.05, 0.19, Masonry.MultiplyRgb(0.95f), bevel: 0.01);
            builder.Prism(8, 0.07, height, Masonry, bevel: 0.01);
        }
    }

    private static void Stone(MeshBuilder builder, double radius, double height) => builder.Jittered(radius * 0.12)
        .Lathe(6, new Paint(DarkRock, TintShare: 0.15f),
            (radius, -0.02), (radius * 0.92, height * 0.45), (radius * 0.6, height * 0.85), (radius * 0.2, height));
}
