using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Ai.Actions;

/// <summary>The battle's state and the owner that an action controls.</summary>
public readonly record struct AiActionData(
    Owner Owner,
    Owner NeutralOwner,
    OwnersObserver OwnersObserver,
    Pathfinding Pathfinding,
    MapBehaviour Map,
    AiHandlerDebugger AiHandlerDebugger,
    CancellationToken Token)
{
    /// <summary>Returns a new list.</summary>
    public List<IReachableObstacle> GetOwnBuildings() => [.. OwnersObserver.Owners.GetValueOrDefault(Owner) ?? []];
}
