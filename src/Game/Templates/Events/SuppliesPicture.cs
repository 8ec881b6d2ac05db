/*
 * Builds the pictures of the supplies event from generated meshes and ready-made models. Create
 * layers the whole scene around the island, which Island assembles from the Land mesh and the
 * models standing on it; Airdrop and SupplyPlane can also be shown on their own. Land and On place
 * things by the same rule, a column being HexWidth wide, a row 1.5 deep and a height step one
 * Terrace tall, so a change in one must be repeated in the other.
 */
using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Map;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Events;

/// <summary>The picture below the supplies grid: an airdrop over an island base.</summary>
internal static class SuppliesPicture
{
    /// <summary>
    /// A hexagon of radius 1 measures about 1.732, the root of 3, between opposite sides, and its
    /// rows interlock 1.5 apart.
    /// </summary>
    private const double HexWidth = 1.732, Terrace = 0.42;

    /// <summary>
    /// Indexed by tile height, so a tile higher than 2 needs another colour here.
    /// </summary>
    private static readonly Color[] meadow = [Color.Hex("#57B838"), Color.Hex("#95D43F"), Color.Hex("#D3E662")];

    /// <summary>Column, row and height of each tile. Odd rows are shifted by half a tile.</summary>
    private static readonly (double X, int Row, int Height)[] tiles =
    [
        (-1, -2, 2), (0, -2, 2), (-1.5, -1, 1), (-0.5, -1, 1), (0.5, -1, 1), (1.5, -1, 1),
        (-2, 0, 0), (-1, 0, 0), (0, 0, 0), (1, 0, 0), (2, 0, 0), (-1.5, 1, 0), (-0.5, 1, 0), (0.5, 1, 0),
    ];

    private static Look Player => new() { Tint = Owners[0] };

    public static Artwork Airdrop => new("Airdrop", () => new Model(Parachute()), Yaw: 25, Pitch: 12);

    public static Artwork SupplyPlane => new("Supply plane", () => Units.Plane(Player), Yaw: -58, Pitch: 20);

    public static Image Create(Place place) => Showcase(Theme.Sky, place,
        Rays(Top(150, 250).Sized(900, 900), Theme.Cream, 0.9f),
        Art(new("Cloud", () => new Model(Cloud()), 0, 10), Top(215, -250).Sized(240, 110)),
        Art(new("Cloud", () => new Model(Cloud()), 0, 10), Top(56, 250).Sized(190, 90)),
        Panel(new Plate(Color.Hex("#35C4EA"), Color.Hex("#0A56B4")) { Radius = 0 }, Fraction(0, 0, 1, 0.56f)),
        Glow(Bottom(170).Sized(1100, 520), Foam, 0.35f),
        Art(new("Supply base", Island, 0, 30), Bottom(246).Sized(770, 500)),
        Art(SupplyPlane, Top(92, -170).Sized(330, 170)).Floating(2.1f),
        Art(Airdrop, Top(130, 70).Sized(110, 140)).Tilted(8).Floating(1.5f),
        Art(Airdrop, Top(200, 226).Sized(160, 200)).Tilted(-6).Floating(1.8f),
        Sparkles(Bottom(120).Sized(680, 200), 6, 36));

    /// <summary>
    /// Height -1 is the foot of the tiles, one Terrace below the lowest meadow, which puts the
    /// Breaker and the sailboat at water level.
    /// </summary>
    private static Model Island() => new Model(Land()).Has(
        On(Shape("Factories/Helicopter", Player).Rotated(-20), 0, -2, 2),
        On(Shape("Trees/Fir"), -1.15, -2, 2), On(Shape("Trees/Fir").Scaled(0.8f), -0.8, -1.8, 2),
        On(Shape("Factories/Tank", Player).Rotated(15), -1.5, -1, 1),
        On(Tower(), 1.5, -1, 1),
        On(Shape("Trees/Palm"), -2.1, 0.1, 0), On(Shape("Trees/Palm"), 2.15, 0, 0), On(Shape("Trees/Oak"), 0.6, -1, 1),
        On(Vehicle("Titan", 50), -1.2, 1.05, 0), On(Vehicle("Buffer", 65), 1.15, 0, 0),
        On(Vehicle("Tempest", 40), -0.5, -1, 1),
        On(Vehicle("Breaker", -50), 1.6, 1.35, -1),
        On(Shape("Islands/Sailboat").Rotated(70), -2.05, 1.9, -1));

    private static Mesh Land()
    {
        var land = new MeshBuilder();
        foreach (var (x, row, height) in tiles)
        {
            // Starting one Terrace below zero makes the meadow end at height * Terrace, where On
            // puts its models: for height 2, -0.42 + 3 * 0.42 = 0.84.
            var tile = land.At(x * HexWidth, -Terrace, row * 1.5);
            // The foam ends at -0.02, where the sand begins, so sand covers foam where the wide
            // discs of neighbouring tiles overlap.
            tile.At(0, -0.04, 0).Prism(12, 1.36, 0.02, Foam);
            tile.At(0, -0.02, 0).Prism(12, 1.22, 0.06, Sand);
            tile.Jittered(0.015).Prism(6, 0.99, (height + 1) * Terrace - 0.1, Earth);
            tile.At(0, (height + 1) * Terrace - 0.1, 0).Prism(6, 1, 0.1, meadow[height], bevel: 0.03);
        }
        foreach (var (x, y, z) in ((double, double, double)[])[(-0.3, 0, 0.2), (0.32, 0, 0.3), (0, 0.55, 0.22), (-0.4, 0, 1.6)])
            land.At(x - 0.3, y, z).Rotated(x * 40 + 15).Crate(0.55);
        PictureModels.Recipes["Coins3"].Build(land.At(0.85, 0, 1.45).Rotated(-18).Scaled(0.62));
        return land.Build("Supply base");
    }

    private static Mesh Parachute()
    {
        const int segments = 8;
        var drop = new MeshBuilder();
        drop.Crate(0.62);
        // The cords lean out by 44 degrees; at a length of 1.08 they rise about 0.78 and so end
        // near the canopy's rim at 1.38.
        drop.At(0, 0.62, 0).RepeatedAroundY(4).Rotated(0, 0, -44).Cylinder(0.015, 1.08, Wall);
        // Adjoining bands repeat their shared ring, such as (0.8, 0.22), to leave no gap, and the
        // radius of 0 closes the top.
        drop.At(0, 1.38, 0).Lathe(segments, Danger, (0.86, 0), (0.8, 0.22))
            .Lathe(segments, Wall, (0.8, 0.22), (0.62, 0.46)).Lathe(segments, Danger, (0.62, 0.46), (0.32, 0.64), (0, 0.7));
        return drop.Build("Airdrop");
    }

    private static Mesh Cloud()
    {
        var cloud = new MeshBuilder();
        foreach (var (x, radius) in ((double, double)[])[(-0.75, 0.5), (0, 0.8), (0.8, 0.58)])
            cloud.At(x, 0, 0).Dome(radius, radius, Snow, sides: 14, rings: 5);
        return cloud.Build("Cloud");
    }

    private static Model Tower()
    {
        var tower = Structures.RocketTower().Root;
        // RocketTower takes no look, so the tint is set on the finished model.
        tower.Object.SetLook(Player);
        return tower.Rotated(30);
    }

    private static Model Vehicle(string id, float yaw) => Units.Vehicle(id, Player).Root.Rotated(yaw).Scaled(2.1f);

    private static Model On(Model model, double x, double row, int height) =>
        model.At((float)(x * HexWidth), (float)(height * Terrace), (float)(row * 1.5));
}
