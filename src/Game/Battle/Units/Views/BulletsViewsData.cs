/*
 * Indexes the projectile entries by owner.
 */
using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Projectile colours by the shooter's owner.</summary>
public sealed class BulletsViewsData(IEnumerable<BulletOwnerRendererData> data)
{
    /// <summary>
    /// The first read enumerates the entries and keeps the result; two entries for one owner would
    /// make it throw.
    /// </summary>
    public IReadOnlyDictionary<Owner, BulletViewData> Data =>
        field ??= data.ToDictionary(entry => entry.Owner, entry => entry.ViewData);
}

public sealed record BulletOwnerRendererData(Owner Owner, BulletViewData ViewData);

public sealed record BulletViewData(Color Material);
