using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit.Style;

namespace Skirmish.Templates.Models;

/// <summary>The podium of a won fight, in the player's colours.</summary>
internal static class Podium
{
    private static readonly Color blue = Color.Hex("#1F6AE6"), top = Color.Hex("#3C6FD0"), gold = new(0.92f, 0.44f, 0.07f);

    /// <summary>Three vehicles, by unit id. The first one stands in the middle.</summary>
    public static Artwork Squad(string first, string second, string third) => new($"Squad {first} {second} {third}", () =>
    {
        var look = new Look { Tint = blue };
        return new Model(Build()).Has(
            Units.Vehicle(first, look).Root.Rotated(18).Scaled(1.15f),
            Units.Vehicle(second, look).Root.At(-0.68f, -0.1f, 0.02f).Rotated(38),
            Units.Vehicle(third, look).Root.At(0.68f, -0.1f, 0.02f).Rotated(-24));
    }, Yaw: 0, Pitch: 16);

    private static Mesh Build()
    {
        var podium = new MeshBuilder();
        podium.At(0, -0.2, 0).Box(0.74, 0.2, 0.62, blue, bevel: 0.02, top: top);
        foreach (var x in (double[])[-0.68, 0.68]) podium.At(x, -0.2, 0.02).Box(0.62, 0.1, 0.58, blue, bevel: 0.02, top: top);
        podium.At(0, -0.24, 0).Box(2.06, 0.05, 0.72, gold, bevel: 0.012);
        return podium.Build("Podium");
    }
}
