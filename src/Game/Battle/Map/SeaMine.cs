using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// Swims on the water over its tile.
public sealed class SeaMine : MineObstacle
{
    public override void Validate() => Transform.Position = HexPosition.ToVector(false).SetY(CoreConstants.WATER_LINE_Y);
}
