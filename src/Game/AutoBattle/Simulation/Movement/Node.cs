namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A cell that a path search has reached. Nodes of the same cell are equal.</summary>
internal sealed class Node(int x, int y) : IEquatable<Node>
{
    public int X => x;
    public int Y => y;

    /// <summary>The cost of the way from the start.</summary>
    public float GCost { get; set; } = float.MaxValue;

    /// <summary>The estimated cost of the way to the target.</summary>
    public float HCost { get; set; }

    public float FCost => GCost + HCost;

    /// <summary>The node from which this one was reached.</summary>
    public Node? Parent { get; set; }

    public bool Equals(Node? other) => other != null && other.X == x && other.Y == y;
    public override bool Equals(object? other) => Equals(other as Node);
    public override int GetHashCode() => HashCode.Combine(x, y);
}
