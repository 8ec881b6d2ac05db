namespace Skirmish.Battle.Map.Paths;

/// The points of a way that no straight lines between tiles would make.
internal interface IComplexPath
{
    /// So many hexes, from the one where this begins, give no points of their own.
    int CountOfSkippedTiles { get; }

    List<Vector3> GetPass(List<Vector3> points);
}
