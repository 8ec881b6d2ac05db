namespace Skirmish.Battle.Map.Hexes;

public static class HexMath
{
    /// <summary>The hexes of a straight line, without <paramref name="from"/> and with <paramref name="to"/>.</summary>
    public static Hex[] Between(Hex from, Hex to)
    {
        var (start, end) = (new Vector3(from.Q, from.R, from.S), new Vector3(to.Q, to.R, to.S));
        var line = new Hex[from.Distance(to)];
        for (var i = 0; i < line.Length; i++)
        {
            var point = start + (end - start) * ((i + 1f) / line.Length);
            line[i] = new FractionalHex(point.X, point.Y, point.Z).HexRound();
        }
        return line;
    }
}
