using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map;

/// The measures that all battle maps share.
public static class CoreConstants
{
    /// How much higher a tile stands for each step of its height.
    public const float HEIGHT_OFFSET_Y = 0.6f;

    /// From one side of a tile to the opposite one.
    public const float TILE_WIDTH = 1.73678f;

    /// Where the water lies around the lowest ground.
    public const float WATER_LINE_Y = -0.5f;

    /// Degrees from one side of a hex to the next.
    public const float ROTATION_OFFSET_Y = 60;

    /// The layer of squads and whatever else can be hurt on its way.
    public const int UNIT_LAYER = 8;

    public const string TILE_POOL_NAME = "Tile";

    public static readonly Layout mapLayout = new(Layout.pointy, Vector2.One, Vector2.Zero);
}
