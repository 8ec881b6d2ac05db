using Skirmish.Templates.Battle;
using Skirmish.Templates.Kit.Style;

namespace Skirmish.Templates.Models;

/// <summary>The podium of a won fight, in the player's colours.</summary>
internal static class Podium
{
    private static readonly Color blue = Color.Hex("#1F6AE6"), top = Color.Hex("#3C6FD0"), gold = new(0.92f, 0.44f, 0.07f);

    // The roll is that of a beaten vehicle.
    private static readonly (float X, float Height, float Yaw, float Scale, float Roll)[] places =
        [(0, 0, 18, 1.15f, 16), (-0.68f, -0.1f, 38, 1, -24), (0.68f, -0.1f, -24, 1, -16)];

    /// <summary>Up to three vehicles, by unit id. The first one stands in the middle.</summary>
    public static Artwork Squad(IEnumerable<string> ids) =>
        new($"Squad {Join(ids)}", () => new Model(Build()).Has([.. Vehicles(ids)]), Yaw: 0, Pitch: 16);

    /// <summary>The same vehicles without a podium, tipped over.</summary>
    public static Artwork BeatenSquad(IEnumerable<string> ids) =>
        new($"Beaten squad {Join(ids)}", () => new Model().Has([.. Vehicles(ids, isBeaten: true)]), Yaw: 0, Pitch: 16);

    private static string Join(IEnumerable<string> ids) => string.Join(' ', ids.Take(places.Length));

    private static IEnumerable<Model> Vehicles(IEnumerable<string> ids, bool isBeaten = false)
    {
        var look = new Look { Tint = blue };
        return ids.Zip(places, (id, place) => Units.Vehicle(id, look).Root.At(place.X, place.Height, 0.02f)
            .Rotated(place.Yaw, 0, isBeaten ? place.Roll : 0).Scaled(place.Scale));
    }

    private static Mesh Build()
    {
        var podium = new MeshBuilder();
        podium.At(0, -0.2, 0).Box(0.74, 0.2, 0.62, blue, bevel: 0.02, top: top);
        foreach (var x in (double[])[-0.68, 0.68]) podium.At(x, -0.2, 0.02).Box(0.62, 0.1, 0.58, blue, bevel: 0.02, top: top);
        podium.At(0, -0.24, 0).Box(2.06, 0.05, 0.72, gold, bevel: 0.012);
        return podium.Build("Podium");
    }
}
