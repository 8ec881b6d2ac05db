namespace Skirmish.Battle.Map.Views.Connections;

/// A straight arrow from the beginning of the way to a little before its end.
public sealed class SpriteRendererPath : ConnectionPath
{
    private const float Headway = 0.5f, HeadLength = 0.6f;

    public WorldLine shaft = null!, head = null!;

    public override void UpdatePoints(ReadOnlySpan<Vector3> points)
    {
        var (start, end) = (points[0], points[^1]);
        var forward = Vector3.Normalize(end - start);
        var (neck, tip) = (end - forward * (Headway + HeadLength), end - forward * Headway);
        shaft.SetPoints(start, neck);
        head.SetPoints(neck, tip);
    }

    public override void ApplyPathProperties(LineRendererSettings settings) => shaft.Colors = head.Colors = settings.Gradient;
}
