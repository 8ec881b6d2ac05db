using Newtonsoft.Json;

namespace Skirmish.Battle.Map.Hexes;

/// <summary>
/// A map cell in cube coordinates. Q increases to the right and R toward the camera. Equality ignores <see cref="Height"/>.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public readonly record struct Hex
{
    private static readonly Hex[] directions = [new(1, 0), new(1, -1), new(0, -1), new(-1, 0), new(-1, 1), new(0, 1)];
    private static readonly Hex[] diagonals = [new(2, -1), new(1, -2), new(-1, -1), new(-2, 1), new(-1, 2), new(1, 1)];

    public Hex(int q, int r) => (Q, R) = (q, r);

    [JsonConstructor]
    public Hex(int q, int r, int s, int height = 0) : this(q, r)
    {
        if (s != S) throw new ArgumentException("Q + R + S must be 0");
        Height = height;
    }

    [JsonProperty("Q")] public int Q { get; }
    [JsonProperty("R")] public int R { get; }
    [JsonProperty("S")] public int S => -Q - R;
    [JsonProperty("H", DefaultValueHandling = DefaultValueHandling.Ignore)] public int Height { get; init; }

    public static Hex operator +(Hex a, Hex b) => a.Add(b);

    /// <summary>The offset to a neighbour: 0 is right, then counterclockwise as seen by the player.</summary>
    public static Hex Direction(int d) => directions[d];

    public Hex Add(Hex b) => new(Q + b.Q, R + b.R);
    public Hex Subtract(Hex b) => new(Q - b.Q, R - b.R);
    public Hex Scale(int k) => new(Q * k, R * k);

    /// <summary>Rotates by 60 degrees around the origin, counterclockwise as seen by the player.</summary>
    public Hex RotateLeft() => new(-S, -Q);

    /// <summary>Rotates by 60 degrees around the origin, clockwise as seen by the player.</summary>
    public Hex RotateRight() => new(-R, -S);

    public Hex Neighbor(int d) => Add(Direction(d));
    public IEnumerable<Hex> Neighbours() => directions.Select(Add);

    /// <summary>The hex two steps away, between the neighbours <paramref name="d"/> and <paramref name="d"/> + 1.</summary>
    public Hex DiagonalNeighbor(int d) => Add(diagonals[d]);

    public int Length() => (Math.Abs(Q) + Math.Abs(R) + Math.Abs(S)) / 2;
    public int Distance(Hex b) => Subtract(b).Length();

    public bool Equals(Hex other) => Q == other.Q && R == other.R;
    public override int GetHashCode() => ((Q * 397 ^ Q) * 397 ^ R) * 397 ^ S;
    public override string ToString() => FormattableString.Invariant($"{Q}:{R}:{S}");
}
