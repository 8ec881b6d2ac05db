/*
 * Both directions use the shared map layout. A position's Y is ignored, so a round trip resets
 * Height to 0, yet the hex still compares equal.
 */
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Hexes;

/// <summary>Conversions between hexes and world positions.</summary>
public static class HexExtensions
{
    public static Vector3 ToVector(this Hex hex, bool isWithHeight) =>
        CoreConstants.mapLayout.HexToPixel3(hex).SetY(isWithHeight ? hex.Height * CoreConstants.HEIGHT_OFFSET_Y : 0);

    public static Hex ToHex(this Vector3 position) => CoreConstants.mapLayout.PixelToHex(position).HexRound();
    public static Hex ToHex(this IntVector position, int height = 0) => new(position.X, position.Y) { Height = height };
}
