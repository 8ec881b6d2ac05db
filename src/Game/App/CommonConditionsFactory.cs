using Skirmish.Framework.Conditions;
using Skirmish.Framework.Quality;

namespace Skirmish.App;

/// Teaches the conditions service what concerns the whole game.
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
