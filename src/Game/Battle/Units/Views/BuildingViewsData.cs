/*
 * Indexes the building entries by owner.
 */
using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Building colours by owner.</summary>
public sealed class BuildingViewsData(IEnumerable<BuildingOwnerRendererData> data)
{
    /// <summary>
    /// Built on first read, then reused; a duplicate owner makes ToDictionary throw.
    /// </summary>
    public IReadOnlyDictionary<Owner, BuildingViewData> Data =>
        field ??= data.ToDictionary(entry => entry.Owner, entry => entry.ViewData);
}

public sealed record BuildingOwnerRendererData(Owner Owner, BuildingViewData ViewData);
