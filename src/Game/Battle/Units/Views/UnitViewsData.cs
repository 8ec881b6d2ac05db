using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Views;

/// The looks of squads by their owner.
public sealed record UnitViewsData(IReadOnlyDictionary<Owner, UnitViewData> Data);

/// What its meshes are painted with, what lies before and behind its number, and the colour of its way.
public sealed record UnitViewData(Color Material, Color PowerForegroundColor, Color PowerBackgroundColor, Color PathColor);
