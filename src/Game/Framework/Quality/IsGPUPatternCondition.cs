/*
 * Pairs a condition on the graphics chip name with the code that feeds it the device's GpuName;
 * the matching itself is in PatternCondition.
 */
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

public sealed class IsGPUPatternCondition : PatternCondition, ICondition<IsGPUPatternCondition>
{
    public string Key => "is_gpu";

    /// <summary>
    /// Both conditions refer to the same array afterwards.
    /// </summary>
    public void Override(IsGPUPatternCondition condition) => Patterns = condition.Patterns;
}

public sealed class IsGPUPatternConditionProcessor : IConditionProcessor<IsGPUPatternCondition>
{
    public bool Check(IsGPUPatternCondition condition) => condition.Matches(Host.Current.DeviceInfo.GpuName);
}
