/*
 * Indexes colour entries by owner for lookup.
 */
namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>Territory colours by owner.</summary>
public sealed class OwnersTileViewData(IEnumerable<TileOwnerRendererData> data)
{
    /// <summary>
    /// Built at the first read, then kept. An owner listed twice makes ToDictionary throw.
    /// </summary>
    public IReadOnlyDictionary<Owner, TileViewData> Data =>
        field ??= data.ToDictionary(entry => entry.Owner, entry => entry.ViewData);
}

public sealed record TileOwnerRendererData(Owner Owner, TileViewData ViewData);
