using Skirmish.Battle.Map.Hexes;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A mine that floats at water level.</summary>
public sealed class SeaMine : MineObstacle
{
    public override void Validate() => Transform.Position = HexPosition.ToVector(false).SetY(CoreConstants.WATER_LINE_Y);
}
