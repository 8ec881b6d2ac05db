using System.Runtime.InteropServices;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Draws the remainder of a unit's path.</summary>
public class AttackPathRenderer : Component, IMovePathRenderer
{
    public WorldLine pathLineRenderer = null!;

    private readonly List<Vector3> points = [];

    public virtual void Render(Vector3 position, IReadOnlyList<Vector3> path, int currentPathIndex)
    {
        points.Clear();
        points.Add(AboveGround(position));
        for (var i = currentPathIndex; i < path.Count; i++) points.Add(AboveGround(path[i]));
        pathLineRenderer.SetPoints(CollectionsMarshal.AsSpan(points));

        // Measured from the end of the path, so that the dots stay in place while the unit moves. The quarter step keeps two
        // opposite paths from covering each other.
        pathLineRenderer.DotOffset = pathLineRenderer.Length - pathLineRenderer.DotSpacing / 4;
    }

    public virtual void Clear() => pathLineRenderer.SetPoints();

    protected override void OnCreated()
    {
        var config = Host.Current.Assets.Get<ConnectionViewConfig>("Settings/ConnectionViewConfig.asset");
        config.ConnectionLineRendererSettings.ApplyTo(pathLineRenderer);
    }

    private static Vector3 AboveGround(Vector3 point) => point with { Y = Math.Max(point.Y, 0) };
}
