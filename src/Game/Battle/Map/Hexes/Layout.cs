namespace Skirmish.Battle.Map.Hexes;

/// Places hexes on a plane, and finds the hex under a point.
public readonly record struct Layout(Orientation orientation, Vector2 size, Vector2 origin)
{
    private static readonly double root = Math.Sqrt(3);

    public static readonly Orientation
        pointy = new(root, root / 2, 0, 3 / 2.0, root / 3, -1 / 3.0, 0, 2 / 3.0, 0.5),
        flat = new(3 / 2.0, 0, root / 2, root, 2 / 3.0, 0, -1 / 3.0, root / 3, 0);

    public Vector2 HexToPixel(Hex h) => new(
        (float)((orientation.f0 * h.Q + orientation.f1 * h.R) * size.X + origin.X),
        (float)((orientation.f2 * h.Q + orientation.f3 * h.R) * size.Y + origin.Y));

    /// On the ground of the world.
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

    /// From a hex's centre to one of its six corners.
    public Vector2 HexCornerOffset(int corner)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * (orientation.startAngle - corner) / 6);
        return size * new Vector2((float)cos, (float)sin);
    }
}
