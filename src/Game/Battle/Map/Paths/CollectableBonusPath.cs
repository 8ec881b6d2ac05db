using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>The last step to a bonus, and the way back along the same points.</summary>
internal sealed class CollectableBonusPath(Hex hexPosition) : IComplexPath
{
    public int CountOfSkippedTiles => 1;

    public List<Vector3> GetPass(List<Vector3> points)
    {
        points.AddRange([hexPosition.ToVector(true), .. Enumerable.Reverse(points)]);
        return points;
    }
}
