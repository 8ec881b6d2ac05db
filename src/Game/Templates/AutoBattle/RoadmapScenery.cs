/*
 * Builds the roadmap's three landscapes, each as one model: a ground shape, plants scattered
 * between road and coast, islands out at sea and a few sailboats. The public methods differ in
 * look, seed and lists of kinds, while Region does the placing with Prop and Island. One random
 * source, made from the seed, is passed along in a fixed order, so an extra draw shifts everything
 * placed after it.
 */
using Skirmish.Templates.Models;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The regions of the roadmap: land, plants along the road and islands in the sea.</summary>
internal static class RoadmapScenery
{
    private const int PropsPerCamp = 44;

    /// <summary>Kept free of plants around the centre of each camp.</summary>
    private const float CampRadius = 4.4f;

    private static readonly Look
        driedUp = new() { Tint = Color.Hex("#C98A3B") }, snowy = new() { Tint = Palette.Snow }, natural = new();

    public static Model Meadow() => Region("Meadow", natural, seed: 11,
        ["Trees/Fir", "Trees/Oak", "Trees/Fir", "Trees/Birch", "Trees/Fir", "Stones/Rock", "Tiles/Flowers", "Tiles/Tuft"],
        ["Islands/Mountains", "Islands/Reef", "Islands/Lighthouse", "Islands/Islet"]);

    public static Model Desert() => Region("Desert", driedUp, seed: 5,
        ["Trees/Palm", "Trees/Cactus", "Stones/Rock", "Trees/Scrub", "Trees/Cactus", "Tiles/Pebbles", "Trees/Palm",
            "Trees/Scrub"],
        ["Islands/Mesas", "Islands/Reef", "Islands/Pyramids", "Islands/Reef"]);

    public static Model Snowfield() => Region("Snowfield", snowy, seed: 3,
        ["Trees/Fir", "Trees/Fir", "Stones/Rock", "Trees/Fir", "Tiles/Drift", "Trees/Fir", "Tiles/Drift", "Tiles/Pebbles"],
        ["Islands/Glacier", "Islands/Iceberg", "Islands/Mountains", "Islands/Floe"]);

    private static Model Region(string land, Look weather, int seed, string[] props, string[] islands)
    {
        var region = Shape($"Roadmap/{land}");
        var random = new RandomSource(seed);
        // Kind and side both follow from i. As the lists have eight entries, an even number,
        // entries at even positions land on side -1 and those at odd positions on side 1.
        for (var i = 0; i < PropsPerCamp * 10; i++) region.Has(Prop(props[i % props.Length], i, random, weather));
        // Side -1 takes entry i and side 1 takes entry i + 2, so the two coasts are two entries
        // apart.
        for (var i = 0; i < 10; i++)
            foreach (var side in (int[])[-1, 1])
                region.Has(Island(islands[(i + side + 1) % islands.Length], i, side, random, weather));
        for (var i = 0; i < 6; i++)
        {
            var distance = (i + 0.4f) * RoadmapParts.RegionLength / 6;
            var side = i % 2 * 2 - 1;
            region.Has(Shape("Islands/Sailboat").Rotated(i * 110).Scaled(2)
                .At(side * (RoadmapParts.CoastX(distance, side) + 6), 0, -distance).Bobbing(0.06f, seconds: 3));
        }
        return region;
    }

    private static Model Prop(string kind, int index, RandomSource random, Look weather)
    {
        var distance = random.Range(0f, RoadmapParts.RegionLength);
        var side = index % 2 * 2 - 1;
        // Signed distance to the nearest multiple of the camp spacing. Within CampRadius of it the
        // margin to the road grows from 2.6 to 4.8.
        var toCamp = distance - MathF.Round(distance / RoadmapParts.CampDistance) * RoadmapParts.CampDistance;
        var margin = MathF.Abs(toCamp) < CampRadius ? 2.6f + 2.2f : 2.6f;
        // The square root pushes plants towards the coast: a draw of 0.25 already lands halfway. x
        // is measured outwards on the plant's own side, hence the factor side here and again in
        // the position.
        var x = float.Lerp(RoadmapParts.RoadX(distance) * side + margin, RoadmapParts.CoastX(distance, side) - 1.8f,
            MathF.Sqrt(random.Value));
        var scale = kind.StartsWith("Trees") ? random.Range(1.7f, 2.6f) : 1.7f;
        return Shape(kind, weather).At(side * x, 0, -distance).Rotated(index * 77).Scaled(scale);
    }

    private static Model Island(string kind, int index, int side, RandomSource random, Look weather)
    {
        var distance = (index + random.Value) * RoadmapParts.CampDistance;
        // A kind missing from this list counts as large, so it stands 9 to 14 off the coast
        // instead of 4 to 9.
        var isLarge = kind is not ("Islands/Reef" or "Islands/Islet" or "Islands/Floe" or "Islands/Iceberg");
        var x = RoadmapParts.CoastX(distance, side) + (isLarge ? random.Range(9f, 14f) : random.Range(4f, 9f));
        return Shape(kind, weather).At(side * x, 0, -distance).Rotated(random.Range(-30f, 30f))
            .Scaled(isLarge ? random.Range(1.7f, 2.2f) : 1.7f);
    }
}
