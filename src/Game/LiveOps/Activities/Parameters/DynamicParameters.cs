namespace Skirmish.LiveOps.Activities.Parameters;

public sealed class ActiveParameter(bool value = false) : AbstractParameterDynamic<bool>("active", value);

/// <summary>Timestamp of the current or last activation.</summary>
public sealed class StartTimeParameter(long value = 0) : AbstractParameterDynamic<long>("start_time", value);

/// <summary>
/// Timestamp of the last end. For an activity with a duration it is the planned end, which can be in the future.
/// </summary>
public sealed class EndTimeParameter(long value = 0) : AbstractParameterDynamic<long>("end_time", value);

/// <summary>The threshold for an "after_level" condition that has no level of its own.</summary>
public sealed class LevelParameter(int value = 0) : AbstractParameterDynamic<int>("level", value);

/// <summary>True for the current activity of a queue.</summary>
public sealed class IsEnabledParameter(bool value = false) : AbstractParameterDynamic<bool>("is_enabled", value);

public sealed class DebugIsActiveParameter(bool value = false) : AbstractParameterDynamic<bool>("debug_is_active", value);

public sealed class DebugDisableParameter(bool value = false) : AbstractParameterDynamic<bool>("debug_disable", value);
