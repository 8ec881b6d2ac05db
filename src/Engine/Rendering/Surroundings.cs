namespace Skirmish.Engine.Rendering;

/// Light, air and water around the world. A biome brings its own: `host.World.Surroundings = desert`.
public sealed record Surroundings
{
    /// Towards the sun. It stands behind the player's left shoulder.
    public Vector3 SunDirection { get; init; } = new(-0.85f, 1, 0.45f);

    /// Sun and sky add up to 1 on level ground, which therefore shows the very colour that it is painted with.
    public Color Sun { get; init; } = new(1.08f, 0.92f, 0.6f);

    /// The light that comes from above and from below everywhere, also in the shadow.
    public Color Sky { get; init; } = new(0.29f, 0.38f, 0.55f);
    public Color Ground { get; init; } = new(0.5f, 0.4f, 0.36f);

    /// What is left of a colour at the foot of a cliff or a wall.
    public Color Shade { get; init; } = new(0.46f, 0.58f, 0.7f);

    /// What the distance fades into, and what lies behind everything.
    public Color Haze { get; init; } = Color.Hex("#4FB4E8");

    /// Haze begins behind what an eye looks at. Two thirds of a colour are lost in it after that many times the distance
    /// between the two.
    public float HazeDepth { get; init; } = 4;

    /// The colour of the sea around the land; clear for no sea.
    public Color Water { get; init; } = Color.Hex("#08459A");
    public float WaterLevel { get; init; } = -0.42f;

    /// The sea near land, and the narrow strip between the two.
    public Color Shallows { get; init; } = Color.Hex("#2FDCD2");
    public Color Beach { get; init; } = Color.Hex("#F7DE9C");

    /// Where the land is.
    public Relief Relief { get; init; } = Relief.OpenSea;

    /// <summary>Portrait lighting: filmic tone mapping, which brightens midtones, and no terrain shading.</summary>
    internal bool IsStudio { get; init; }

    /// Where the haze begins for an eye, and how deep it is.
    internal Vector2 HazeRange(in Eye eye) => new Vector2(1, HazeDepth) * eye.Sight;
}
