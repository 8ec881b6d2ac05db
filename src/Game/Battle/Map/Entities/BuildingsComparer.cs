namespace Skirmish.Battle.Map.Entities;

/// Orders places by their power. Nothing counts as more than all of them.
public sealed class BuildingsComparer(bool isAscending) : IComparer<IReachableObstacle?>
{
    public int Compare(IReachableObstacle? x, IReachableObstacle? y)
    {
        var order = PowerOf(x).CompareTo(PowerOf(y));
        return isAscending ? order : -order;
    }

    private static long PowerOf(IReachableObstacle? place) => place?.GetPower().Value ?? long.MaxValue;
}
