using Skirmish.Arena.Enemies;
using Skirmish.Data.Profiles;

namespace Skirmish.Arena.Configs;

/// <summary>How the opponents gain points and strength.</summary>
public sealed record ArenaEnemiesConfig
{
    public ArenaTimeRange LockUpdateTimeRange { get; init; } = new();

    /// <summary>Not for followers.</summary>
    public int DailyUpArenaPoints { get; init; }

    /// <summary>No rule reads it.</summary>
    public int DailyUpMaxArenaPoints { get; init; }

    /// <summary>The growth per step, as a fraction of the start value.</summary>
    public float CombatPowerGrowPercents { get; init; }

    public int CombatPowerGrowFrequencySeconds { get; init; }

    /// <summary>Points are gained once per period.</summary>
    public int UpdateArenaPointsPeriodSeconds { get; init; }

    /// <summary>How often one opponent's points are updated while the game is running.</summary>
    public int UpdateEnemyPeriodSeconds { get; init; }

    /// <inheritdoc cref="DailyUpMaxArenaPoints"/>
    public int UpdateEnemiesAfterPauseSeconds { get; init; }

    public int CountFollowers { get; init; }
    public ArenaEnemyCoefficientConfig[] EnemyCoefficientConfigs { get; init; } = [];

    /// <inheritdoc cref="ArenaConfig.FindError"/>
    public string? FindError(int countEnemies) => this switch
    {
        { CombatPowerGrowFrequencySeconds: <= 0 } or { UpdateEnemyPeriodSeconds: <= 0 } =>
            "'combatPowerGrowFrequencySeconds' and 'updateEnemyPeriodSeconds' must be above 0",
        _ when CountFollowers < 0 || CountFollowers > countEnemies => "'countFollowers' must be from 0 to 'countEnemies'",
        _ when !EnemyCoefficientConfigs.Select(config => config.DifficultyType).Order().SequenceEqual(
            Enum.GetValues<EnemyDifficultyType>()) => "'enemyCoefficientConfigs' needs one element per difficulty",
        _ when EnemyCoefficientConfigs.Any(config => config.GameProfileConfig?.UnitsCoefficient == null) =>
            "'gameProfileConfig' needs 'unitsCoefficient'",
        _ => null,
    };
}

/// <summary>The opponents' points stand still around the end of a day: seconds before and after it.</summary>
public sealed record ArenaTimeRange(int Min = 0, int Max = 0);

/// <summary>The opponents of one difficulty. Values with a minimum and a maximum are drawn for each opponent.</summary>
public sealed record ArenaEnemyCoefficientConfig
{
    public EnemyDifficultyType DifficultyType { get; init; }
    public GameProfileConfig? GameProfileConfig { get; init; }
    public int StartPoints { get; init; }

    /// <summary>Factor of the opponent's points and combat power.</summary>
    public float MinPersonalCoefficient { get; init; }

    public float MaxPersonalCoefficient { get; init; }

    /// <summary>Offset from the rarity of the player's unit of the same type.</summary>
    public int MinRarityCoefficient { get; init; }

    public int MaxRarityCoefficient { get; init; }

    /// <summary>The lowest combat power, as a factor of that of the four basic units at level 1.</summary>
    public float MinMinCombatPowerCoefficient { get; init; }

    public float MaxMinCombatPowerCoefficient { get; init; }

    /// <summary>Factor of the player's combat power.</summary>
    public float CombatPowerCoefficient { get; init; }

    /// <summary>The part of the player's points by which a follower is ahead.</summary>
    public float FollowerPointsCoefficient { get; init; }

    public int FollowerDailyMaxPoints { get; init; }

    /// <summary>A fraction, despite its name.</summary>
    public float VipChancePercent { get; init; }
}
