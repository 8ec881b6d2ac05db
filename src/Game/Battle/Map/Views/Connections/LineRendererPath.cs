using Skirmish.Data.Battles;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>Draws a line through all points of a route.</summary>
public sealed class LineRendererPath : ConnectionPath
{
    public WorldLine lineRenderer = null!;

    public override void UpdatePoints(ReadOnlySpan<Vector3> points) => lineRenderer.SetPoints(points);

    public override void ApplyPathProperties(LineRendererSettings settings) => settings.ApplyTo(lineRenderer);
}
