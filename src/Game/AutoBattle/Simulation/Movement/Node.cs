namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A cell that a path search has reached. Nodes of the same cell are equal.</summary>
internal sealed class Node(int x, int y) : IEquatable<Node>
{
    public int X => x;
    public int Y => y;

    /// <summary>The path cost from the start.</summary>
    public float GCost { get; set; } = float.MaxValue;

    /// <summary>The estimated path cost to the target.</summary>
    public float HCost { get; set; }

    public float FCost => GCost + HCost;

    /// <summary>The previous node of the path.</summary>
    public Node? Parent { get; set; }

    public bool Equals(Node? other) => other != null && other.X == x && other.Y == y;
    public override bool Equals(object? other) => Equals(other as Node);
    public override int GetHashCode() => HashCode.Combine(x, y);
}
