using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;

namespace Skirmish.Battle.Units.Movement;

/// <summary>Walks a route of several paths from hex to hex, and starts again after the last.</summary>
public sealed class LoopMovementComponent : BaseMovementComponent
{
    private readonly List<Vector3> points = [];

    protected override void OnFixedUpdate()
    {
        if (currentPathFactory is not { } path || IsPaused) return;
        if (pathIndex >= (path.Current.Path?.Length ?? 0))
        {
            path.Next();
            pathIndex = 1;
        }

        if (path.Current.Path is not { Length: > 1 } hexes) return;
        var target = AboveWater(hexes[pathIndex].ToVector(true));
        var position = StepTowards(target);
        movementView?.Move(Transform.Position, target);
        RenderPath(position, hexes);
        CurrentHex = position.ToHex();
        if (MoveBody(position, target, isTilted: false)) pathIndex++;
    }

    // The path's own points include extra ones at ramps and bridges, so they do not match the index.
    private void RenderPath(Vector3 position, Hex[] hexes)
    {
        points.Clear();
        foreach (var hex in hexes) points.Add(Pathfinding.HexPositionToVector(hex));
        attackPathRenderer?.Render(position, points, pathIndex);
    }
}
