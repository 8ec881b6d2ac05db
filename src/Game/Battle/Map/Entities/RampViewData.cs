namespace Skirmish.Battle.Map.Entities;

/// <summary>The tint of all ramps.</summary>
public sealed record RampViewData(Color Material);
