using Skirmish.Data.Battles;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>Draws one attack route during a swipe.</summary>
public abstract class ConnectionPath : Component
{
    public abstract void UpdatePoints(ReadOnlySpan<Vector3> points);
    public abstract void ApplyPathProperties(LineRendererSettings settings);
}
