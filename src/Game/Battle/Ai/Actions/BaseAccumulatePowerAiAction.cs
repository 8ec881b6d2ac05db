using Newtonsoft.Json;
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>Reinforces one own building with squads from the strongest other ones.</summary>
public abstract class BaseAccumulatePowerAiAction : BaseNextAiAction
{
    [JsonProperty("a"), JsonPropertyAlias("attacks")] public IReadOnlyList<WeightedMultipleAttack> attacks = [];

    /// <summary>The types of the building to reinforce. They are compared with the start of its name, not with its tag.</summary>
    [JsonProperty("bt"), JsonPropertyAlias("buildingTypes")] public IReadOnlyList<WeightedBuildingType> buildingTypes = [];

    /// <summary>Returns false if no building takes part.</summary>
    protected bool TryAccumulate(AiActionData data)
    {
        var own = data.GetOwnBuildings();
        var count = attacks.GetCountBuildings(own);
        if (count < 1) return false;

        List<IReachableObstacle> strongestFirst = [.. own.Order(new BuildingsComparer(isAscending: true)).Reverse()];
        var target = SelectBuilding(data, strongestFirst, buildingTypes.GetMainType() ?? "");
        foreach (var sender in strongestFirst.Where(building => building != target && building.IsReachable).Take(count))
            sender.TryAttack(target, data.Pathfinding);
        return true;
    }

    protected virtual bool CanAccumulateAt(AiActionData data, IReachableObstacle building) => true;

    private IReachableObstacle SelectBuilding(AiActionData data, List<IReachableObstacle> strongestFirst, string mainType) =>
        strongestFirst
            .OrderByDescending(building => building.GetTransform().Object.Name.StartsWith(mainType, StringComparison.Ordinal))
            .FirstOrDefault(building => CanAccumulateAt(data, building)) ?? strongestFirst[0];
}
