using Skirmish.Battle.Ai;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Map.Flow;

/// <summary>The armies and the AI of a level outside the campaign. All units are at level 1.</summary>
public sealed record SingleLevelSetup
{
    /// <summary>Unit ids. A type that is not among them is played with its Common unit.</summary>
    public IReadOnlyList<string> PlayerUnits { get; init; } = [];

    /// <inheritdoc cref="PlayerUnits"/>
    public IReadOnlyList<string> EnemyUnits { get; init; } = [];

    /// <summary>With null, the enemies run only the level's scripted actions.</summary>
    public AiComplexityType? Ai { get; init; } = AiComplexityType.Normal;

    public async Task<StartLevelData> CreateStartData()
    {
        var config = Host.Current.Assets.Get<AdaptiveAiConfig>("config/adaptive_ai_config");
        var factory = new AiSettingsFactory(config.AiPathsByComplexityType, config.DefaultAiPathByComplexityType);
        var settings = Ai is { } complexity ? await factory.GetSettings(complexity) : new AiSettings();
        var sides = PlayersSettings.Current.Settings.Select(side => side.Id).ToArray();
        return new StartLevelData(0, new Level(""))
        {
            CurrentUnits = Army(PlayerUnits),
            EnemyUnits = sides.ToDictionary(id => id, _ => Army(EnemyUnits)),
            EnemiesCombatPower = sides.ToDictionary(id => id, _ => 0),
            AiConfigName = settings.Name,
            AiSettingsParameter = new AiSettingsParameter(settings),
        };
    }

    private static IReadOnlyDictionary<UnitType, UpgradedUnitData> Army(IReadOnlyList<string> ids) =>
        Enum.GetValues<UnitType>().ToDictionary(type => type, type => Armies.StartingUnit(type, ids));
}
