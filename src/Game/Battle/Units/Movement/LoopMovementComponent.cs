using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units.Movement;

/// <summary>Walks a route of several paths from hex to hex, and starts again after the last.</summary>
public sealed class LoopMovementComponent : BaseMovementComponent
{
    protected override void OnFixedUpdate()
    {
        if (Path == null || IsPaused) return;
        if (PathIndex >= (Path.Current.Path?.Length ?? 0))
        {
            Path.Next();
            PathIndex = 1;
        }

        if (Path.Current is not { Path: { Length: > 1 } hexes } current) return;
        var target = AboveWater(hexes[PathIndex].ToVector(true));
        var position = StepTowards(target);
        movementView?.Move(Transform.Position, target);
        if (current.VectorPath is { } points) attackPathRenderer?.Render(position, points, PathIndex);
        CurrentHex = position.ToHex();
        if (MoveBody(position, target, isTilted: false)) PathIndex++;
    }
}
