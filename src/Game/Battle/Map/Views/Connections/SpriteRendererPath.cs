using Skirmish.Data.Battles;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>Draws a straight arrow from the start of a route to just before its end.</summary>
public sealed class SpriteRendererPath : ConnectionPath
{
    private const float TipGap = 0.5f, HeadLength = 0.6f;

    public WorldLine shaft = null!, head = null!;

    public override void UpdatePoints(ReadOnlySpan<Vector3> points)
    {
        var (start, end) = (points[0], points[^1]);
        var forward = Vector3.Normalize(end - start);
        var (headBase, tip) = (end - forward * (TipGap + HeadLength), end - forward * TipGap);
        shaft.SetPoints(start, headBase);
        head.SetPoints(headBase, tip);
    }

    public override void ApplyPathProperties(LineRendererSettings settings) =>
        shaft.Colors = head.Colors = settings.Color.A > 0 ? settings.Color : settings.Gradient;
}
