namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Adds a marker at the end of the path.</summary>
public sealed class AttackPathRendererWithPoint : AttackPathRenderer
{
    private const float MarkerHeight = 0.1f;

    public WorldImage endPathPoint = null!;

    public override void Render(Vector3 position, IReadOnlyList<Vector3> path, int currentPathIndex)
    {
        base.Render(position, path, currentPathIndex);
        if (path.Count == 0) return;
        endPathPoint.Transform.Position = path[^1] with { Y = Math.Max(path[^1].Y, 0) + MarkerHeight };
        endPathPoint.Object.SetActive(true);
    }

    public override void Clear()
    {
        base.Clear();
        if (endPathPoint.IsAlive()) endPathPoint.Object.SetActive(false);
    }

    // Detached, so that the marker does not move with the unit.
    protected override void OnEnabled() => endPathPoint.Object.SetParent(null, keepWorld: true);

    protected override void OnDisabled() => Clear();

    protected override void OnDestroyed()
    {
        if (endPathPoint.IsAlive()) endPathPoint.Object.Destroy();
    }
}
