namespace Skirmish.LiveOps.Activities.Parameters;

/// <summary>Length of one activation in seconds.</summary>
public sealed class DurationParameter() : AbstractParameterStatic<float>("duration");

/// <summary>Seconds between the planned end and the earliest next start.</summary>
public sealed class CooldownParameter() : AbstractParameterStatic<int>("cooldown");

public sealed class MonthlyStartingPointParameter() : AbstractParameterStatic<int>("monthly_starting_point");
