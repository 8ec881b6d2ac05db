using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// The looks of buildings by their owner.
public sealed record BuildingViewsData(IReadOnlyDictionary<Owner, BuildingViewData> Data);
