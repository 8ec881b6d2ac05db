using Skirmish.Battle.Map.Entities;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Movement;

/// <summary>Allows passing through the owner's buildings. Other buildings block, unless they are the target.</summary>
public sealed class OwnerBuildingPassable : IPassable
{
    public PassableType Type { get; init; }

    public bool IsPassable(PassableArgs args)
    {
        if (args.IsTargetHex) return true;
        if (args.InitialOwner == default) return false;
        if (args.Obstacle is not IReachableObstacle { IsReachable: true } building) return true;
        return args.InitialOwner.Id != PlayersSettings.Current.NeutralId && building.GetOwner() == args.InitialOwner;
    }
}
