namespace Skirmish.Battle.Map.Views;

public sealed record CameraFitSettings
{
    /// <summary>Windows with a smaller width-to-height ratio count as phones and get the scrolling view.</summary>
    public required float MinAspect { get; init; }

    /// <summary>Free space between the map and the sides of the window, in page units.</summary>
    public required float SideMargin { get; init; }

    /// <summary>The smallest distance between a building and the sides of the fully zoomed out view, in page units.</summary>
    public required float BuildingSideMargin { get; init; }

    /// <summary>
    /// In page units. A portrait window needs more, because its boss bars and buttons are above and below the map, not beside it.
    /// </summary>
    public required (float Landscape, float Portrait) TopMargin { get; init; }

    public required (float Landscape, float Portrait) BottomMargin { get; init; }

    /// <summary>The height of the menu's buttons, which are below the map before the battle. In page units.</summary>
    public required (float Landscape, float Portrait) IdleBottomMargin { get; init; }

    /// <summary>
    /// The smallest distance between a building and the sides of a tall window before the battle, where the menu has buttons.
    /// </summary>
    public required float IdleSideMargin { get; init; }

    /// <summary>Zoom limits, in tiles across the page. A map that needs more than the maximum scrolls.</summary>
    public required (float Min, float Max) TilesAcross { get; init; }

    /// <summary>
    /// A scrolling view starts with all buildings visible if it then shows at most this many tiles across the page. Beyond that,
    /// it starts at the player's buildings.
    /// </summary>
    public required float StartTilesAcross { get; init; }

    /// <summary>In degrees. A flatter angle shortens the map on screen, so it can be shown larger.</summary>
    public required float LandscapePitch { get; init; }

    /// <summary>From a tile to the highest point of a building's plate or an obstacle on it.</summary>
    public required (Vector3 Building, Vector3 Obstacle) Headroom { get; init; }
}
