using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// <summary>Building colours by owner.</summary>
public sealed record BuildingViewsData(IReadOnlyDictionary<Owner, BuildingViewData> Data);
