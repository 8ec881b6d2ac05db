namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>The colours of an owner's territory. With an empty list the tile keeps the biome's colours.</summary>
public sealed record TileViewData(params IReadOnlyList<Color> TileColors)
{
    /// <summary>Outlines each connected area with this border colour. Transparent means no border.</summary>
    public Color Border { get; init; } = Color.Clear;

    /// <summary>Replaces the biome's colour of cliff rims.</summary>
    public Color? Rim { get; init; }

    /// <summary>The fraction of white mixed in, by height. The list repeats for greater heights.</summary>
    public IReadOnlyList<float> WhiteByHeight { get; init; } = [0];

    public Color ColorAt(int height, RandomSource random) =>
        Color.Lerp(random.Pick(TileColors), Color.White, WhiteByHeight[height % WhiteByHeight.Count]);
}
