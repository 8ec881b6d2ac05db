namespace Skirmish.Battle.Map.Entities;

/// <summary>Orders buildings by power. Null compares as the greatest power.</summary>
public sealed class BuildingsComparer(bool isAscending) : IComparer<IReachableObstacle?>
{
    public int Compare(IReachableObstacle? x, IReachableObstacle? y)
    {
        var order = PowerOf(x).CompareTo(PowerOf(y));
        return isAscending ? order : -order;
    }

    private static long PowerOf(IReachableObstacle? building) => building?.GetPower().Value ?? long.MaxValue;
}
