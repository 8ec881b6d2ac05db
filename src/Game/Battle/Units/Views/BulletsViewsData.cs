using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// The looks of shots by the owner of whoever fires them.
public sealed record BulletsViewsData(IReadOnlyDictionary<Owner, BulletViewData> Data);

public sealed record BulletViewData(Color Material);
