using Skirmish.AutoBattle.Levels;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Preview;

public sealed record RoadmapItemData(EnemiesSequenceData EnemiesSequenceData);

/// <summary>A camp of the roadmap with the enemy squad of one level.</summary>
public sealed class RoadmapItemView : Component, IDisposable
{
    private const float DelayBetweenDeaths = 0.13f;

    /// <summary>The units look towards a point in front of the camp. In degrees per world unit.</summary>
    private const float TurnPerUnit = -14;

    public RoadmapItemEnvironment environment = null!;

    /// <summary>A squad of another size stands as the first of them says.</summary>
    public IReadOnlyList<PreviewOrderConfig> previewOrders = [];

    /// <summary>The same for a grand squad, whose leader is the first.</summary>
    public IReadOnlyList<PreviewOrderConfig> bossOrders = [];

    /// <summary>The height of the ground on which the units stand.</summary>
    public float floorHeight;

    /// <summary>How much larger a grand squad and its camp are.</summary>
    public float bossScale = 1;

    private readonly List<PreviewUnitModel> spawnedPreviews = [];

    /// <summary>The places by the squad's size, for a common and a grand squad.</summary>
    private Dictionary<int, Vector2[]> previewOrderMapping = [], bossOrderMapping = [];

    private ModelsConfig currentModelsConfig = null!;

    public void Setup(ModelsConfig modelsConfig)
    {
        currentModelsConfig = modelsConfig;
        InitializePreviewOrders();
    }

    /// <summary>Shows the squad of a level, or what is left of it.</summary>
    public void UpdateState(EnemiesSequenceData level, bool isLevelFinished = false)
    {
        Dispose();
        var isBoss = RoadmapItemEnvironment.IsBoss(level.LevelIndex + 1);
        Transform.LocalScale = new Vector3(isBoss ? bossScale : 1);
        environment.Show(level.LevelIndex + 1, isLevelFinished);
        var units = level.Units.OfType<UpgradedUnitData>().ToArray();
        var containers = (isBoss ? bossOrderMapping : previewOrderMapping).GetValueOrDefault(units.Length)
            ?? (isBoss ? bossOrders : previewOrders)[0].PreviewContainers;
        foreach (var unit in units)
        {
            if (spawnedPreviews.Count == containers.Length) break;
            if (currentModelsConfig.GetModelReference(unit.Id) is not { } create) continue;
            var model = create();
            SpawnPreview(model, containers[spawnedPreviews.Count]);
            if (isBoss && spawnedPreviews.Count == 1) model.Lead();
            if (unit.AutoBattlerBody.FlightHeight > 0) model.Fly();
            if (isLevelFinished) model.ShowWreck();
        }
    }

    /// <summary>Breaks the squad apart and hands its camp to the player.</summary>
    public Task ForceActivate()
    {
        var deaths = spawnedPreviews.Select(model => model.DisableUnit()).ToArray();
        environment.FinishLevel();
        return Task.WhenAll(deaths);
    }

    /// <summary>Removes the squad.</summary>
    public void Dispose()
    {
        foreach (var model in spawnedPreviews) model.Object.Destroy();
        spawnedPreviews.Clear();
    }

    private void InitializePreviewOrders()
    {
        previewOrderMapping = previewOrders.ToDictionary(order => order.UnitsCount, order => order.PreviewContainers);
        bossOrderMapping = bossOrders.ToDictionary(order => order.UnitsCount, order => order.PreviewContainers);
    }

    private void SpawnPreview(PreviewUnitModel model, Vector2 place)
    {
        model.deathDelay = spawnedPreviews.Count * DelayBetweenDeaths;
        Object.Has(model.At(place.X, floorHeight, place.Y).Rotated(place.X * TurnPerUnit));
        spawnedPreviews.Add(model);
    }
}
