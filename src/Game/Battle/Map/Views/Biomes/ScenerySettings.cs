namespace Skirmish.Battle.Map.Views.Biomes;

/// <summary>Layout of the decorative islands, shared by all biomes. Lengths are in world units.</summary>
public sealed record ScenerySettings
{
    /// <summary>From the outermost tile to the big island on each side.</summary>
    public required float SideOffset { get; init; }

    /// <summary>Depth of the side islands: 0 at the farthest row, 1 at the nearest.</summary>
    public required (float Left, float Right) SideDepth { get; init; }

    /// <summary>Maximum counts within the page's width, and within <see cref="FarWidthInTiles"/> for wide windows.</summary>
    public required (int Near, int Far) SmallIslands { get; init; }

    public required int FarWidthInTiles { get; init; }

    /// <summary>Minimum distance from a small island's centre to the shore of another island.</summary>
    public required float IslandSpacing { get; init; }

    /// <summary>Size of an island's shoreline relative to its mesh bounds.</summary>
    public required float ShoreScale { get; init; }

    /// <summary>The ambient occlusion under buildings and obstacles.</summary>
    public required (float Radius, float Height) Occlusion { get; init; }
}
