/*
 * Holds what a level file describes: tiles, the things placed on them, scripted steps and actions,
 * and the scenery seed. Json.NET fills it through the parameterless constructor and the short
 * property keys, while code can pass everything to the long constructor. Bonuses are stored in one
 * list per kind, and CollectableBonuses joins or splits those lists without being serialized
 * itself.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Bonuses;

namespace Skirmish.Battle.Map.Levels;

/// <summary>The contents of a level file. Missing lists are empty.</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record CoreLevelData
{
    /// <summary>
    /// Json.NET must use this constructor: the property initializers then supply the empty list for
    /// a key that is missing or null.
    /// </summary>
    [JsonConstructor]
    public CoreLevelData()
    {
    }

    /// <summary>
    /// The arguments replace the empty initial lists, so a null argument stays null. Pass an empty
    /// list instead, because readers enumerate the lists without a null check.
    /// </summary>
    public CoreLevelData(
        IReadOnlyList<TileData> tiles, IReadOnlyList<ObstacleData> obstacles, IReadOnlyList<TilesConnectorData> tilesConnectorData,
        IReadOnlyList<BuildingDefenderBonusData> buildingDefenderBonusData,
        IReadOnlyList<NeutralUnitBonusData> neutralUnitBonusData, IReadOnlyList<UnitPowerBonusData> unitPowerBonusData,
        IReadOnlyList<DamageableObstacleData> damageableObstacles, IReadOnlyList<BuildingData> buildings,
        IReadOnlyList<ITutorialActionData> tutorialActionData, IReadOnlyList<IBossFactoryData> bossFactoriesData,
        IReadOnlyList<IIndividualActionData> individualsAiActionsData, int randomSeed)
    {
        Tiles = tiles;
        Obstacles = obstacles;
        TilesConnectorData = tilesConnectorData;
        BuildingDefenderBonusData = buildingDefenderBonusData;
        NeutralUnitBonusData = neutralUnitBonusData;
        UnitPowerBonusData = unitPowerBonusData;
        DamageableObstacles = damageableObstacles;
        Buildings = buildings;
        TutorialActionData = tutorialActionData;
        BossFactoriesData = bossFactoriesData;
        IndividualsAiActionsData = individualsAiActionsData;
        RandomSeed = randomSeed;
    }

    [JsonProperty("t"), RequiredContent] public IReadOnlyList<TileData> Tiles { get; init; } = [];
    [JsonProperty("ob")] public IReadOnlyList<ObstacleData> Obstacles { get; init; } = [];
    [JsonProperty("tcd")] public IReadOnlyList<TilesConnectorData> TilesConnectorData { get; init; } = [];
    [JsonProperty("bdb")] public IReadOnlyList<BuildingDefenderBonusData> BuildingDefenderBonusData { get; init; } = [];
    [JsonProperty("nub")] public IReadOnlyList<NeutralUnitBonusData> NeutralUnitBonusData { get; init; } = [];
    [JsonProperty("upb")] public IReadOnlyList<UnitPowerBonusData> UnitPowerBonusData { get; init; } = [];
    [JsonProperty("do")] public IReadOnlyList<DamageableObstacleData> DamageableObstacles { get; init; } = [];
    [JsonProperty("b")] public IReadOnlyList<BuildingData> Buildings { get; init; } = [];

    /// <summary>The level's tutorial steps, in order.</summary>
    [JsonProperty("tad", ItemConverterType = typeof(TutorialActionDataConverter))]
    public IReadOnlyList<ITutorialActionData?> TutorialActionData { get; init; } = [];

    /// <summary>
    /// The converter applies to each item of the list, not to the list as a whole.
    /// </summary>
    [JsonProperty("bf", ItemConverterType = typeof(BossFactoryConverter))]
    public IReadOnlyList<IBossFactoryData?> BossFactoriesData { get; init; } = [];

    /// <summary>Scripted actions of individual enemies, in addition to their normal AI.</summary>
    [JsonProperty("iaa", ItemConverterType = typeof(IndividualActionDataConverter))]
    public IReadOnlyList<IIndividualActionData?> IndividualsAiActionsData { get; init; } = [];

    /// <summary>The bonuses of all kinds, in the order in which they are placed.</summary>
    public IReadOnlyCollection<ICollectableBonusData> CollectableBonuses
    {
        // Builds a new collection on each read, so keep the result when it is needed more than
        // once.
        get => [.. BuildingDefenderBonusData, .. NeutralUnitBonusData, .. UnitPowerBonusData];
        init
        {
            // Splits the value by type and drops a bonus of any other type. Order is kept only
            // within a kind: a unit power bonus followed by a defender bonus reads back with the
            // defender bonus first.
            BuildingDefenderBonusData = [.. value.OfType<BuildingDefenderBonusData>()];
            NeutralUnitBonusData = [.. value.OfType<NeutralUnitBonusData>()];
            UnitPowerBonusData = [.. value.OfType<UnitPowerBonusData>()];
        }
    }

    /// <summary>The scenery seed; -1 derives it from the player's progress.</summary>
    [JsonProperty("rs")] public int RandomSeed { get; init; }
}
