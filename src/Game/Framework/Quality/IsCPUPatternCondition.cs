/*
 * Pairs a condition on the processor name with the code that feeds it the device's CpuName; the
 * matching itself is in PatternCondition.
 */
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

public sealed class IsCPUPatternCondition : PatternCondition, ICondition<IsCPUPatternCondition>
{
    public string Key => "is_cpu";

    /// <summary>
    /// Both conditions refer to the same array afterwards.
    /// </summary>
    public void Override(IsCPUPatternCondition condition) => Patterns = condition.Patterns;
}

public sealed class IsCPUPatternConditionProcessor : IConditionProcessor<IsCPUPatternCondition>
{
    public bool Check(IsCPUPatternCondition condition) => condition.Matches(Host.Current.DeviceInfo.CpuName);
}
