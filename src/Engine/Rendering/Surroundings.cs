namespace Skirmish.Engine.Rendering;

/// Light, air and water around the world. A biome brings its own: `host.World.Surroundings = desert`.
public sealed record Surroundings
{
    /// Towards the sun. It stands behind the player's left shoulder.
    public Vector3 SunDirection { get; init; } = new(-0.6f, 1, 0.38f);

    public Color Sun { get; init; } = new(1.34f, 1.21f, 0.98f);

    /// The light that comes from above and from below everywhere, also in the shadow.
    public Color Sky { get; init; } = new(0.43f, 0.47f, 0.6f);
    public Color Ground { get; init; } = new(0.26f, 0.2f, 0.17f);

    /// What the distance fades into, and what lies behind everything.
    public Color Haze { get; init; } = Color.Hex("#BFE0F2");

    /// Haze begins behind what an eye looks at. Two thirds of a colour are lost in it after that many times the distance
    /// between the two.
    public float HazeDepth { get; init; } = 1.5f;

    /// The colour of the sea around the land; clear for no sea.
    public Color Water { get; init; } = Color.Hex("#2FA4DB");
    public float WaterLevel { get; init; } = -0.42f;

    /// Where the haze begins for an eye, and how deep it is.
    internal Vector2 HazeRange(in Eye eye) => new Vector2(1, HazeDepth) * eye.Sight;
}
