namespace Skirmish.Battle.Units.Views;

/// How somebody's buildings look: what lies before and behind their number, and what their roofs are painted with.
public sealed record BuildingViewData(Color PowerForegroundColor, Color PowerBackgroundColor, Color Material);
