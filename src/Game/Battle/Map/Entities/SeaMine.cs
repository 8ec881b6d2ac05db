using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A mine on a flooded tile.</summary>
public sealed class SeaMine : MineObstacle
{
    public Vector3 seaMineOffset = new(0, 0.6f, 0);

    public override void Validate() => Transform.Position = HexPosition.ToVector(true) + seaMineOffset;
}
