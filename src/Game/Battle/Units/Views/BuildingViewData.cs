using Skirmish.Battle.Map.Views.Tiles;

namespace Skirmish.Battle.Units.Views;

/// How somebody's buildings look: what lies before and behind their number, what their roofs are painted with, and the
/// tile under them.
public sealed record BuildingViewData(Color PowerForegroundColor, Color PowerBackgroundColor, Color Material, TileViewData TileViewData);
