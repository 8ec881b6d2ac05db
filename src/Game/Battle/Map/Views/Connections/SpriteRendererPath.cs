using Skirmish.Data.Battles;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>Draws a straight arrow from the start of a route to just before its end.</summary>
public sealed class SpriteRendererPath : ConnectionPath
{
    private const float TipGap = 0.5f;

    public WorldLine arrowSpriteRenderer = null!;

    public override void UpdatePoints(ReadOnlySpan<Vector3> points)
    {
        var (startPoint, endPoint) = (points[0], points[^1]);
        var length = Vector3.Distance(startPoint, endPoint) - TipGap;
        arrowSpriteRenderer.SetPoints(startPoint, startPoint + Vector3.Normalize(endPoint - startPoint) * length);
    }

    public override void ApplyPathProperties(LineRendererSettings settings) =>
        arrowSpriteRenderer.Colors = settings.Color.A > 0 ? settings.Color : settings.Gradient;
}
