using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Projectile colours by the shooter's owner.</summary>
public sealed record BulletsViewsData(IReadOnlyDictionary<Owner, BulletViewData> Data);

public sealed record BulletViewData(Color Material);
