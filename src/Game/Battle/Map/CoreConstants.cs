using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map;

/// <summary>Constants shared by all battle maps. Lengths are in world units.</summary>
public static class CoreConstants
{
    /// <summary>The vertical distance between two height levels.</summary>
    public const float HEIGHT_OFFSET_Y = 0.6f;

    /// <summary>The distance between opposite sides of a tile.</summary>
    public const float TILE_WIDTH = 1.73678f;

    /// <summary>The water surface, relative to ground at height 0.</summary>
    public const float WATER_LINE_Y = -0.5f;

    /// <summary>The angle between adjacent hex sides, in degrees.</summary>
    public const float ROTATION_OFFSET_Y = 60;

    /// <summary>The collision layer of squads and other moving targets.</summary>
    public const int UNIT_LAYER = 8;

    public const string TILE_POOL_NAME = "Tile";

    public static readonly Layout mapLayout = new(Layout.pointy, Vector2.One, Vector2.Zero);
}
