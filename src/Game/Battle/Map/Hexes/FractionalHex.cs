namespace Skirmish.Battle.Map.Hexes;

/// <summary>A point in continuous cube coordinates.</summary>
public readonly struct FractionalHex
{
    private readonly double q, r, s;

    public FractionalHex(double q, double r, double s)
    {
        if (Math.Round(q + r + s) != 0) throw new ArgumentException("q + r + s must be 0");
        (this.q, this.r, this.s) = (q, r, s);
    }

    /// <summary>
    /// Rounds to the containing hex. The coordinate with the largest rounding error is derived from the other two.
    /// </summary>
    public Hex HexRound()
    {
        var (roundedQ, roundedR, roundedS) = ((int)Math.Round(q), (int)Math.Round(r), (int)Math.Round(s));
        var (errorQ, errorR, errorS) = (Math.Abs(roundedQ - q), Math.Abs(roundedR - r), Math.Abs(roundedS - s));
        if (errorQ > errorR && errorQ > errorS) return new Hex(-roundedR - roundedS, roundedR);
        return errorR > errorS ? new Hex(roundedQ, -roundedQ - roundedS) : new Hex(roundedQ, roundedR);
    }
}
