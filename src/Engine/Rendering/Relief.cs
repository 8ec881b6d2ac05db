namespace Skirmish.Engine.Rendering;

/// Something that rises out of the sea or the ground: a hexagon with a corner towards the player, or else an oval.
public readonly record struct Mound(Vector3 Top, Vector2 Radius, bool IsHexagon = false)
{
    /// From its outline; 0 within.
    internal float DistanceTo(Vector2 point)
    {
        var way = Vector2.Abs(point - new Vector2(Top.X, Top.Z));
        if (!IsHexagon) return Math.Max(0, way.Length() * (1 - 1 / Math.Max((way / Radius).Length(), 0.001f)));
        var slanted = new Vector2(0.5f, 0.866f);
        var normal = way.X > Vector2.Dot(way, slanted) ? Vector2.UnitX : slanted;
        var before = Vector2.Dot(way, normal) - Radius.X * 0.866f;
        var beside = Math.Abs(way.X * normal.Y - way.Y * normal.X) - Radius.X / 2;
        return before <= 0 ? 0 : new Vector2(before, Math.Max(beside, 0)).Length();
    }
}

/// The land seen from above, worked out once for a level. Shaders read from it how far the shore is, and what lies in the
/// shade at the foot of something higher.
public sealed class Relief(Vector2 middle, IReadOnlyList<Mound> mounds)
{
    internal const int Pixels = 512;
    internal const float Size = 80;

    /// Farther from the shore than this, the sea gets no deeper.
    private const float Reach = 8;

    public static readonly Relief OpenSea = new(Vector2.Zero, []);

    internal Vector2 Corner => middle - new Vector2(Size / 2);

    /// Four numbers a pixel: the distance to the shore, the height that shade reaches up to, and two kinds of noise.
    internal Half[] Bake()
    {
        var land = new Vector2[Pixels * Pixels];
        Array.Fill(land, new Vector2(Reach, -10));
        foreach (var mound in mounds) Add(land, mound);

        Func<int, int, float> coarse = Noise(32), fine = Noise(128);
        var pixels = new Half[land.Length * 4];
        for (var i = 0; i < land.Length; i++)
        {
            var (y, x) = Math.DivRem(i, Pixels);
            (pixels[i * 4], pixels[i * 4 + 1]) = ((Half)land[i].X, (Half)land[i].Y);
            (pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((Half)(coarse(x, y) * 0.6f + fine(x, y) * 0.4f), (Half)coarse(x, y));
        }
        return pixels;
    }

    private void Add(Vector2[] land, Mound mound)
    {
        const float step = Size / Pixels;
        var center = (new Vector2(mound.Top.X, mound.Top.Z) - Corner) / step;
        var around = (mound.Radius + new Vector2(Reach)) / step;
        var (least, most) = (Vector2.Max(center - around, Vector2.Zero), Vector2.Min(center + around, new Vector2(Pixels)));
        for (var y = (int)least.Y; y < most.Y; y++)
            for (var x = (int)least.X; x < most.X; x++)
            {
                var away = mound.DistanceTo(Corner + new Vector2(x + 0.5f, y + 0.5f) * step);
                ref var pixel = ref land[y * Pixels + x];
                // Even the highest cliff shades less than a tile.
                var shade = mound.Top.Y - 0.3f * away - 0.45f * away * away * away * away;
                pixel = new Vector2(Math.Min(pixel.X, away), Math.Max(pixel.Y, shade));
            }
    }

    // Smooth, from 0 to 1, and without a seam where the picture repeats.
    private static Func<int, int, float> Noise(int cells)
    {
        var random = new RandomSource(cells);
        var values = Enumerable.Range(0, cells * cells).Select(_ => random.Range(0f, 1f)).ToArray();
        var side = Pixels / cells;
        return (x, y) => float.Lerp(Row(x, y / side), Row(x, y / side + 1), Eased(y));

        float Row(int x, int row) => float.Lerp(At(x / side, row), At(x / side + 1, row), Eased(x));
        float At(int column, int row) => values[row % cells * cells + column % cells];
        float Eased(int pixel) => 0.5f - 0.5f * MathF.Cos(MathF.PI * (pixel % side) / side);
    }
}
