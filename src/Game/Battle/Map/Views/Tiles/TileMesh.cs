namespace Skirmish.Battle.Map.Views.Tiles;

/// One body that a tile can have. Unless a template says otherwise, all of it takes colours.
public sealed class TileMesh : Component
{
    public Model[] meshesToRender = null!, meshesToHighlight = null!;
}
