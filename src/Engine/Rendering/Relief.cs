namespace Skirmish.Engine.Rendering;

/// <summary>
/// A top-down terrain map, baked once per level. Shaders sample it for the distance to the shore and for ambient occlusion at the
/// foot of cliffs.
/// </summary>
public sealed class Relief(Vector2 mapCenter, IReadOnlyList<Mound> mounds)
{
    internal const int Resolution = 512;
    internal const float Size = 80;

    /// <summary>The distance to the shore is clamped to this value.</summary>
    private const float MaxShoreDistance = 8;

    public static readonly Relief OpenSea = new(Vector2.Zero, []);

    internal Vector2 Origin => mapCenter - new Vector2(Size / 2);

    /// <summary>
    /// Four channels per pixel: distance to the shore, the height up to which occlusion applies, and two noise values.
    /// </summary>
    internal Half[] Bake()
    {
        var land = new Vector2[Resolution * Resolution];
        Array.Fill(land, new Vector2(MaxShoreDistance, -10));
        foreach (var mound in mounds) Add(land, mound);

        Func<int, int, float> coarse = Noise(32), fine = Noise(128);
        var pixels = new Half[land.Length * 4];
        for (var i = 0; i < land.Length; i++)
        {
            var (y, x) = Math.DivRem(i, Resolution);
            (pixels[i * 4], pixels[i * 4 + 1]) = ((Half)land[i].X, (Half)land[i].Y);
            (pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((Half)(coarse(x, y) * 0.6f + fine(x, y) * 0.4f), (Half)coarse(x, y));
        }
        return pixels;
    }

    private void Add(Vector2[] land, Mound mound)
    {
        const float texelSize = Size / Resolution;
        var center = (new Vector2(mound.Top.X, mound.Top.Z) - Origin) / texelSize;
        var extent = (mound.Radius + new Vector2(MaxShoreDistance)) / texelSize;
        var (min, max) = (Vector2.Max(center - extent, Vector2.Zero), Vector2.Min(center + extent, new Vector2(Resolution)));
        for (var y = (int)min.Y; y < max.Y; y++)
            for (var x = (int)min.X; x < max.X; x++)
            {
                var distance = mound.DistanceTo(Origin + new Vector2(x + 0.5f, y + 0.5f) * texelSize);
                ref var pixel = ref land[y * Resolution + x];
                // The quartic term limits the occlusion of even the highest cliff to less than one tile.
                var occlusionHeight = mound.Top.Y - 0.3f * distance - 0.45f * distance * distance * distance * distance;
                pixel = new Vector2(Math.Min(pixel.X, distance), Math.Max(pixel.Y, occlusionHeight));
            }
    }

    // Tileable value noise from 0 to 1.
    private static Func<int, int, float> Noise(int cells)
    {
        var random = new RandomSource(cells);
        var values = Enumerable.Range(0, cells * cells).Select(_ => random.Range(0f, 1f)).ToArray();
        var cellSize = Resolution / cells;
        return (x, y) => float.Lerp(Row(x, y / cellSize), Row(x, y / cellSize + 1), Eased(y));

        float Row(int x, int row) => float.Lerp(At(x / cellSize, row), At(x / cellSize + 1, row), Eased(x));
        float At(int column, int row) => values[row % cells * cells + column % cells];
        float Eased(int pixel) => 0.5f - 0.5f * MathF.Cos(MathF.PI * (pixel % cellSize) / cellSize);
    }
}
