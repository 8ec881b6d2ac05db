using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Movement;

/// <summary>Allows steps within a height range, and optionally only at the start height.</summary>
public sealed class HeightPassable : IPassable
{
    public bool isPassableOnStartHeight;
    public RangedInt minMaxPassableHeight;

    public PassableType Type => PassableType.Ground;

    public bool IsPassable(PassableArgs args)
    {
        var height = args.CurrentHex.Height;
        return (!isPassableOnStartHeight || height == args.StartHeight)
            && height >= minMaxPassableHeight.Min && height <= minMaxPassableHeight.Max;
    }
}
