/*
 * Finds the settings asset for a difficulty and loads it. If a type is listed twice, the first
 * entry wins. A type without an entry is logged as an error and gets the default entry's path, so
 * the caller still has settings to load.
 */
using Skirmish.Data.Levels;
using Skirmish.Framework.Logging;

namespace Skirmish.Battle.Ai;

public sealed class AiSettingsFactory(
    IReadOnlyList<AdaptiveAiConfig.AiPathByComplexityType> aiPathsByComplexityType,
    AdaptiveAiConfig.AiPathByComplexityType defaultAiPathByComplexityType)
{
    private const string AI_SETTINGS_FACTORY_TAG = "AiSettingsFactory";

    public Task<AiSettings> GetSettings(AiComplexityType type) => AiSettings.Load(GetAiSettingsPath(type));

    public string GetAiSettingsPath(AiComplexityType type)
    {
        if (aiPathsByComplexityType.FirstOrDefault(entry => entry.ComplexityType == type) is { } found) return found.Path;
        DevLog.LogError(AI_SETTINGS_FACTORY_TAG, $"AiPathByComplexityType {type} not found");
        return defaultAiPathByComplexityType.Path;
    }
}
