namespace Skirmish.Templates.Battle;

/// A tile's place on the map: rows run from left to right, and each next one lies nearer to the player.
public readonly record struct Hex(int Q, int R)
{
    private static readonly float width = MathF.Sqrt(3);

    public Vector3 Center => new(width * (Q + R / 2f), 0, 1.5f * R);

    public IEnumerable<Hex> Neighbours =>
        [new(Q + 1, R), new(Q, R + 1), new(Q - 1, R + 1), new(Q - 1, R), new(Q, R - 1), new(Q + 1, R - 1)];
}
