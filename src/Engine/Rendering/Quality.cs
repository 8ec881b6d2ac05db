namespace Skirmish.Engine.Rendering;

/// <summary>
/// A rendering profile: the MSAA sample count, the shadow map's side in pixels, and the world's resolution relative to the
/// window.
/// </summary>
public sealed record Quality(string Name, int Samples, int ShadowMapSize, float RenderScale)
{
    public static readonly Quality Low = new("Low", 1, 1024, 0.85f) { IsLowDetail = true };
    public static readonly Quality Medium = new("Medium", 4, 2048, 1);
    public static readonly Quality High = new("High", 8, 4096, 1);

    /// <summary>Uses cheaper shaders: flat water, and no ambient occlusion, ground noise or rim light.</summary>
    public bool IsLowDetail { get; init; }

    public static IReadOnlyList<Quality> All { get; } = [Low, Medium, High];

    public static Quality Named(string name) =>
        All.FirstOrDefault(quality => quality.Name == name) ?? throw new ArgumentException($"There is no quality \"{name}\".");
}
