namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>Territory colours by owner.</summary>
public sealed record OwnersTileViewData(IReadOnlyDictionary<Owner, TileViewData> Data);
