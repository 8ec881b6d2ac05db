using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Sorts units by the distance to their target. A unit whose target has died comes last.</summary>
internal sealed class TargetDistanceComparison(World world) : IComparer<int>
{
    private readonly TargetReader targets = new(world);

    public int Compare(int x, int y) => GetDistance(x).CompareTo(GetDistance(y));

    private float GetDistance(int entity) =>
        targets.TryGetOffset(entity, out var offset) ? offset.Length() : float.MaxValue;
}
