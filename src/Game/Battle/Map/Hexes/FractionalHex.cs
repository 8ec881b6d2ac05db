namespace Skirmish.Battle.Map.Hexes;

/// A point of the map in the hexes' own coordinates, between their centres.
public readonly struct FractionalHex
{
    private readonly double q, r, s;

    public FractionalHex(double q, double r, double s)
    {
        if (Math.Round(q + r + s) != 0) throw new ArgumentException("q + r + s must be 0");
        (this.q, this.r, this.s) = (q, r, s);
    }

    /// The hex around this point. What was rounded most follows from the other two.
    public Hex HexRound()
    {
        var (nearQ, nearR, nearS) = ((int)Math.Round(q), (int)Math.Round(r), (int)Math.Round(s));
        var (missQ, missR, missS) = (Math.Abs(nearQ - q), Math.Abs(nearR - r), Math.Abs(nearS - s));
        if (missQ > missR && missQ > missS) return new Hex(-nearR - nearS, nearR);
        return missR > missS ? new Hex(nearQ, -nearQ - nearS) : new Hex(nearQ, nearR);
    }
}
