namespace Skirmish.Battle.Map.Hexes;

/// <summary>Converts between hex coordinates and points on a plane.</summary>
public readonly record struct Layout(Orientation orientation, Vector2 size, Vector2 origin)
{
    private static readonly double sqrt3 = Math.Sqrt(3);

    public static readonly Orientation
        pointy = new(sqrt3, sqrt3 / 2, 0, 3 / 2.0, sqrt3 / 3, -1 / 3.0, 0, 2 / 3.0, 0.5),
        flat = new(3 / 2.0, 0, sqrt3 / 2, sqrt3, 2 / 3.0, 0, -1 / 3.0, sqrt3 / 3, 0);

    public Vector2 HexToPixel(Hex h) => new(
        (float)((orientation.f0 * h.Q + orientation.f1 * h.R) * size.X + origin.X),
        (float)((orientation.f2 * h.Q + orientation.f3 * h.R) * size.Y + origin.Y));

    /// <summary>Returns the hex centre on the world's XZ plane.</summary>
    public Vector3 HexToPixel3(Hex h)
    {
        var point = HexToPixel(h);
        return new Vector3(point.X, 0, point.Y);
    }

    public FractionalHex PixelToHex(Vector2 point)
    {
        var p = (point - origin) / size;
        var q = orientation.b0 * p.X + orientation.b1 * p.Y;
        var r = orientation.b2 * p.X + orientation.b3 * p.Y;
        return new FractionalHex(q, r, -q - r);
    }

    public FractionalHex PixelToHex(Vector3 point) => PixelToHex(new Vector2(point.X, point.Z));

    /// <summary>The offset from a hex's centre to a corner, 0 to 5.</summary>
    public Vector2 HexCornerOffset(int corner)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * (orientation.startAngle - corner) / 6);
        return size * new Vector2((float)cos, (float)sin);
    }

    public IEnumerable<Vector2> PolygonCorners(Hex h)
    {
        var center = HexToPixel(h);
        var layout = this;
        return Enumerable.Range(0, 6).Select(corner => center + layout.HexCornerOffset(corner));
    }

    /// <summary>Returns the corners on the world's XZ plane.</summary>
    public Vector3[] PolygonCorners3(Hex h) => [.. PolygonCorners(h).Select(corner => new Vector3(corner.X, 0, corner.Y))];
}
