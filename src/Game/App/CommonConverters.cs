using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;

namespace Skirmish.App;

/// The readers of all record families that configuration and progress hold.
public static class CommonConverters
{
    /// New ones at every request.
    public static JsonSerializerSettings JsonConverters => new()
    {
        Converters =
        [
            new ParameterJsonConverterRead(),
            new ConditionConverterRead(),
            new TutorialActionDataConverter(),
            new BossFactoryConverter(),
            new IndividualActionDataConverter(),
        ],
    };
}
