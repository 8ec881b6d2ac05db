namespace Skirmish.Battle.Map.Views.Tiles;

/// The colours that a tile may take. Without any, it has those of its biome.
public sealed record TileViewData(params IReadOnlyList<Color> TileColors)
{
    /// Runs around all neighbouring tiles that have the same; clear for none.
    public Color Border { get; init; } = Color.Clear;
}
