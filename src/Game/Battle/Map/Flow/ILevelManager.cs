/*
 * Splits a battle into two awaited steps: Initialize builds it and leaves it idle, then StartLevel
 * runs it. ILevelInitializeData has no members; LevelBehaviour casts it to its own Data record, so
 * another type fails there.
 */
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;

namespace Skirmish.Battle.Map.Flow;

public interface ILevelManager
{
    /// <param name="progress">Receives values up to 1.</param>
    Task Initialize(ILevelInitializeData levelData, IProgress<float>? progress = null);
    Task StartLevel(ILevelStartData startData);
}

/// <summary>The level manager of a hex battle.</summary>
public interface IMainCoreLevelManager : ILevelManager
{
    LevelAnalyticsData LevelAnalyticsData { get; }
    int GetCountBuildings();
    Task LoadBiome(IBiomePool biomePool, BiomeConfig biomeConfig, PropsConfig propsConfig);
}

public interface ILevelInitializeData;

public readonly record struct LevelStartedEventData;
