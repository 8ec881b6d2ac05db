using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// Leads up from the lower tile, on which it stands, to the higher one.
public sealed class Ramp : TilesConnector
{
    /// The step that leads up.
    public Hex Direction => TileA == null || TileB == null ? default : TileB.HexPosition.Subtract(TileA.HexPosition);

    public override void Validate()
    {
        if (TileA == null || TileB == null) return;
        if (TileA.HexPosition.Height >= TileB.HexPosition.Height) (TileA, TileB) = (TileB, TileA);
        CurrentTile = TileA;
        UpdateView(TileA, TileB, Way(TileA, TileB));
    }

    protected override void UpdateView(Tile firstTile, Tile secondTile, Vector3 direction) =>
        Place(firstTile.HexPosition.ToVector(true), direction);
}
