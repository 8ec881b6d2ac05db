namespace Skirmish.Battle.Map.Views.Tiles;

/// The looks of the ground around everybody's buildings.
public sealed record OwnersTileViewData(IReadOnlyDictionary<Owner, TileViewData> Data);
