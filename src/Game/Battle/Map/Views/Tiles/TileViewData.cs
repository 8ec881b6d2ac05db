namespace Skirmish.Battle.Map.Views.Tiles;

/// The colours that a tile may take. How much of its ground they cover is their alpha.
public sealed record TileViewData(params IReadOnlyList<Color> TileColors);
