namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>The strips along a tile's sides: a dark rim and a light lip on a cliff, and the border of a territory.</summary>
public sealed class TileEdges : Component
{
    public const int SideCount = 6;

    /// <summary>One model per side, indexed by hex direction.</summary>
    public Model[] rims = [], lips = [], borders = [];

    public void SetColors(Color ground, Color rim, Color border)
    {
        for (var side = 0; side < SideCount; side++)
            (lips[side].Tint, rims[side].Tint, borders[side].Tint) = (ground, rim, border);
    }

    public void ShowSide(int side, bool isCliff, bool isBorder)
    {
        rims[side].Object.SetActive(isCliff);
        lips[side].Object.SetActive(isCliff);
        borders[side].Object.SetActive(isBorder);
    }
}
