using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>A hex that a path search has yet to visit.</summary>
/// <param name="Priority">The cost up to the hex plus the distance to the target. The smallest is visited first.</param>
public readonly record struct HexPriorityData(Hex Hex, float Priority) : IComparable<HexPriorityData>
{
    private const float EqualPriorityTolerance = 0.01f;

    public int CompareTo(HexPriorityData other) =>
        Math.Abs(Priority - other.Priority) < EqualPriorityTolerance ? 0 : Priority.CompareTo(other.Priority);
}

/// <summary>Compares priorities exactly.</summary>
public sealed class HexPriorityComparer : IComparer<HexPriorityData>
{
    public int Compare(HexPriorityData x, HexPriorityData y) => x.Priority.CompareTo(y.Priority);
}
