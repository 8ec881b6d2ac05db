namespace Skirmish.Battle.Map.Views.Tiles;

/// One body that a tile can have. Unless a template says otherwise, all of it takes colours.
public sealed class TileMesh : Component
{
    public Model[] meshesToRender = null!;

    /// Of ground that is nobody's, from the lowest step up.
    public IReadOnlyList<Color> heightColors = [Color.White];

    /// Of the line along the top of a cliff.
    public Color rimColor = Color.Black;
}
