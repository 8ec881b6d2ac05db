using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;

namespace Skirmish.App;

/// <summary>JSON converters for the polymorphic types in configuration and saved progress.</summary>
public static class CommonConverters
{
    /// <summary>Returns new instances on every call.</summary>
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
