namespace Skirmish.Engine.Rendering;

/// <summary>
/// Lighting, haze and water settings. Each biome assigns its own to <see cref="Gpu.WorldRenderer.WorldEnvironment"/>.
/// </summary>
public sealed record WorldEnvironment
{
    /// <summary>The direction towards the sun; need not be normalized.</summary>
    public Vector3 SunDirection { get; init; } = new(-0.85f, 1, 0.45f);

    /// <summary>Sun and sky light sum to 1 on level ground, so that it appears in exactly its mesh color.</summary>
    public Color SunColor { get; init; } = new(1.08f, 0.92f, 0.6f);

    /// <summary>Ambient light from above; <see cref="GroundColor"/> is the ambient light from below.</summary>
    public Color SkyColor { get; init; } = new(0.29f, 0.38f, 0.55f);
    public Color GroundColor { get; init; } = new(0.5f, 0.4f, 0.36f);

    /// <summary>Multiplies colors at the foot of cliffs and walls.</summary>
    public Color OcclusionColor { get; init; } = new(0.46f, 0.58f, 0.7f);

    /// <summary>The color of the distance fog and of the background.</summary>
    public Color HazeColor { get; init; } = Color.Hex("#4FB4E8");

    /// <summary>
    /// The background's color at the window's top edge, from which it fades to the haze; transparent for a background of haze.
    /// </summary>
    public Color ZenithColor { get; init; } = Color.Clear;

    /// <summary>
    /// Haze starts at the ground point in the center of the view. It reaches 63% after this multiple of the camera's distance to
    /// that point.
    /// </summary>
    public float HazeDepth { get; init; } = 4;

    /// <summary>The color of deep water; transparent means no water.</summary>
    public Color WaterColor { get; init; } = Color.Hex("#08459A");
    public float WaterLevel { get; init; } = -0.42f;

    /// <summary>The color of the water near the shore.</summary>
    public Color ShallowsColor { get; init; } = Color.Hex("#2FDCD2");
    public Color BeachColor { get; init; } = Color.Hex("#F7DE9C");

    public Relief Relief { get; init; } = Relief.OpenSea;

    /// <summary>Portrait lighting: filmic tone mapping, which brightens midtones, and no terrain shading.</summary>
    internal bool IsStudio { get; init; }

    /// <summary>The minimum and maximum height of everything that casts or receives shadows.</summary>
    internal Vector2 ShadowHeights { get; init; } = new(-1, 4);

    /// <summary>The haze's start distance and falloff distance, in world units.</summary>
    internal Vector2 HazeRange(in CameraView view) => new Vector2(1, HazeDepth) * view.GroundDistance;
}
