using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Levels;

/// A level as it is kept in its file. What the file leaves out is empty.
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record CoreLevelData
{
    [JsonProperty("t"), RequiredContent] public IReadOnlyList<TileData> Tiles { get; init; } = [];
    [JsonProperty("ob")] public IReadOnlyList<ObstacleData> Obstacles { get; init; } = [];
    [JsonProperty("tcd")] public IReadOnlyList<TilesConnectorData> TilesConnectorData { get; init; } = [];
    [JsonProperty("bdb")] public IReadOnlyList<BuildingDefenderBonusData> BuildingDefenderBonusData { get; init; } = [];
    [JsonProperty("nub")] public IReadOnlyList<NeutralUnitBonusData> NeutralUnitBonusData { get; init; } = [];
    [JsonProperty("upb")] public IReadOnlyList<UnitPowerBonusData> UnitPowerBonusData { get; init; } = [];
    [JsonProperty("do")] public IReadOnlyList<DamageableObstacleData> DamageableObstacles { get; init; } = [];
    [JsonProperty("b")] public IReadOnlyList<BuildingData> Buildings { get; init; } = [];

    /// What the level teaches, in order.
    [JsonProperty("tad", ItemConverterType = typeof(TutorialActionDataConverter))]
    public IReadOnlyList<ITutorialActionData?> TutorialActionData { get; init; } = [];

    [JsonProperty("bf", ItemConverterType = typeof(BossFactoryConverter))]
    public IReadOnlyList<IBossFactoryData?> BossFactoriesData { get; init; } = [];

    /// What single enemies do besides their usual plans.
    [JsonProperty("iaa", ItemConverterType = typeof(IndividualActionDataConverter))]
    public IReadOnlyList<IIndividualActionData?> IndividualsAiActionsData { get; init; } = [];

    /// Chooses the scenery; with -1 the player's progress does.
    [JsonProperty("rs")] public int RandomSeed { get; init; }
}
