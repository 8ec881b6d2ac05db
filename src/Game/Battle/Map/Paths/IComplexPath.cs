namespace Skirmish.Battle.Map.Paths;

/// <summary>Waypoints for a step that is not a straight line between tile centres.</summary>
internal interface IComplexPath
{
    /// <summary>The number of hexes, starting with this step's first, whose centres these waypoints replace.</summary>
    int CountOfSkippedTiles { get; }

    List<Vector3> GetPass(List<Vector3> points);
}
