namespace Skirmish.Battle.Map.Views.Connections;

/// A line along the whole way.
public sealed class LineRendererPath : ConnectionPath
{
    public WorldLine lineRenderer = null!;

    public override void UpdatePoints(ReadOnlySpan<Vector3> points) => lineRenderer.SetPoints(points);

    public override void ApplyPathProperties(LineRendererSettings settings) =>
        (lineRenderer.Colors, lineRenderer.Width, lineRenderer.Spacing) = settings;
}
