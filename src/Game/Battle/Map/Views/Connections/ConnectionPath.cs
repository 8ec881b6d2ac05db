namespace Skirmish.Battle.Map.Views.Connections;

/// Shows one way over the map.
public abstract class ConnectionPath : Component
{
    public abstract void UpdatePoints(ReadOnlySpan<Vector3> points);
    public abstract void ApplyPathProperties(LineRendererSettings settings);
}
