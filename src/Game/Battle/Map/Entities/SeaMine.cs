using Skirmish.Battle.Map.Hexes;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Entities;

/// Swims on the water over its tile.
public sealed class SeaMine : MineObstacle
{
    public override void Validate() => Transform.Position = HexPosition.ToVector(false).SetY(CoreConstants.WATER_LINE_Y);
}
