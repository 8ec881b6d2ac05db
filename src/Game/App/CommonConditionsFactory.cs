using Skirmish.Framework.Conditions;
using Skirmish.Framework.Quality;

namespace Skirmish.App;

/// <summary>Registers the condition processors that the whole game uses.</summary>
public sealed class CommonConditionsFactory
{
    public void RegisterCommonConditions(IConditionsService conditionsService)
    {
        conditionsService.Register(new IsGPUPatternConditionProcessor());
        conditionsService.Register(new IsCPUPatternConditionProcessor());
        conditionsService.Register(new IsAndroidVersionConditionProcessor());
        conditionsService.Register(new IsIOSVersionConditionProcessor());
    }
}
