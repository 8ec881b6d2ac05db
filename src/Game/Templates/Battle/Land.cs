using Skirmish.Battle.Map;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle;

/// The ground of a battlefield, and what grows on it. The same tile always looks the same.
public static class Land
{
    public static readonly Surroundings Temperate = new() { WaterLevel = Tiles.WaterLine };

    /// Owned ground takes its owner's look, free ground a shade of its own.
    public static Model Tile(Hex at, int height, Look? owner = null) =>
        Shape(height == 0 ? "Tiles/Low" : "Tiles/High", owner ?? Meadow(at)).On(at, height * Tiles.Step);

    /// The foam around a tile that touches the water: one line stays, the other comes and goes.
    public static Model Shore(Hex at) => Shape("Tiles/Foam").On(at, Tiles.WaterLine)
        .Has(Shape("Tiles/Wave").With(new Swell(0.05f, 4)));

    /// Leads over water, from the tile on its left to the one on its right.
    public static Model Bridge(Hex at) => Shape("Tiles/Bridge").On(at, 0).Turned(90);

    /// Leads up from a tile to a higher one beside it.
    public static Model Ramp(Hex from, Hex to)
    {
        var ramp = Shape("Tiles/Ramp");
        ramp.Transform.LocalRotation = Rotations.Look(to.ToVector(false) - from.ToVector(false));
        return ramp;
    }

    /// A few trees of a kind, in a loose group.
    public static void Wood(this Model tile, string kind, Hex at)
    {
        var random = RandomOf(at);
        var (count, turn) = (random.Range(2, 5), random.Range(0f, 360));
        for (var i = 0; i < count; i++)
        {
            var place = Around(turn + i * 360f / count + random.Range(-20f, 20), random.Range(0.27f, 0.5f));
            tile.Has(Shape($"Trees/{kind}").At(place.X, 0, place.Z).Turned(random.Range(0f, 360)).Scaled(random.Range(0.95f, 1.4f)));
        }
    }

    /// Grass and flowers here and there.
    public static void Sprinkle(this Model tile, Hex at)
    {
        var random = RandomOf(at);
        for (var i = random.Range(0, 4); i > 0; i--)
        {
            var place = Around(random.Range(0f, 360), random.Range(0.2f, 0.72f));
            var kind = random.Chance(0.3f) ? "Flowers" : "Tuft";
            tile.Has(Shape($"Tiles/{kind}").At(place.X, 0, place.Z).Turned(random.Range(0f, 360)).Scaled(random.Range(0.9f, 1.3f)));
        }
    }

    private static Look Meadow(Hex at)
    {
        var random = RandomOf(at);
        return new Look { Tint = Color.Lerp(Sand, Needle, random.Value).WithAlpha(random.Range(0.02f, 0.2f)) };
    }

    private static Model On(this Model model, Hex at, float height)
    {
        var center = at.ToVector(false);
        return model.At(center.X, height, center.Z);
    }

    private static Vector3 Around(float yaw, float distance) =>
        Vector3.Transform(Vector3.UnitZ * distance, Rotations.FromAngles(new Vector3(0, yaw, 0)));

    private static RandomSource RandomOf(Hex at) => new(at.Q * 7919L + at.R * 104729L);
}
