using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

internal static class Trees
{
    [Asset("Models/Trees/Fir")]
    private static Mesh Fir()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.045, 0.18, Wood);
        var crown = tree.Rough(0.018);
        crown.At(0, 0.12, 0).Cone(0.26, 0.36, Needle, sides: 7);
        crown.At(0, 0.32, 0).Turned(25).Cone(0.21, 0.32, Needle.Times(1.12f), sides: 7);
        crown.At(0, 0.52, 0).Turned(50).Cone(0.15, 0.28, Needle.Times(1.25f), sides: 7);
        return tree.Build("Fir");
    }

    [Asset("Models/Trees/Oak")]
    private static Mesh Oak()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.055, 0.24, Wood, taper: 0.8);
        var crown = tree.Rough(0.022);
        Crown(crown.At(0, 0.32, 0), 0.25, Leaf);
        Crown(crown.At(0.12, 0.44, 0.05).Turned(40), 0.17, Leaf.Times(1.14f));
        Crown(crown.At(-0.11, 0.48, -0.04).Turned(70), 0.16, Leaf.Times(1.2f));
        return tree.Build("Oak");
    }

    [Asset("Models/Trees/Birch")]
    private static Mesh Birch()
    {
        var tree = new MeshBuilder();
        tree.Prism(6, 0.032, 0.34, Wall, taper: 0.8);
        tree.Repeated(2, 0, 0.1, 0).At(0, 0.14, 0).Prism(6, 0.034, 0.02, Iron);
        tree.Rough(0.018).At(0, 0.24, 0)
            .Lathe(7, YoungLeaf, (0.06, 0), (0.16, 0.1), (0.175, 0.24), (0.12, 0.42), (0, 0.56));
        return tree.Build("Birch");
    }

    private static void Crown(MeshBuilder at, double radius, Color leaf) => at.Lathe(7, leaf,
        (radius * 0.55, -radius * 0.7), (radius, -radius * 0.15), (radius * 0.85, radius * 0.45), (radius * 0.4, radius * 0.85), (0, radius * 0.9));
}
