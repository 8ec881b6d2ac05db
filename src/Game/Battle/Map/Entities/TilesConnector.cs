using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Connects two tiles. Its current tile is the lower one, or the second if their heights are equal.</summary>
public abstract class TilesConnector : BaseHexEntity
{
    public Tile? TileA { get; protected set; }
    public Tile? TileB { get; protected set; }

    public void SetTiles(Tile first, Tile second)
    {
        (TileA, TileB) = (first, second);
        Validate();
    }

    public void SwapTiles() => (TileA, TileB) = (TileB, TileA);

    public override void Validate()
    {
        if (TileA == null || TileB == null) return;
        CurrentTile = TileA.HexPosition.Height < TileB.HexPosition.Height ? TileA : TileB;
        UpdateView(TileA, TileB, DirectionBetween(CurrentTile, CurrentTile == TileA ? TileB : TileA));
    }

    protected virtual void UpdateView(Tile firstTile, Tile secondTile, Vector3 direction) =>
        SetPose((firstTile.HexPosition.ToVector(true) + secondTile.HexPosition.ToVector(true)) / 2, direction);

    protected void SetPose(Vector3 position, Vector3 direction)
    {
        Transform.Position = position;
        Transform.Rotation = Rotations.LookAlong(direction);
    }

    /// <summary>The horizontal unit vector from one tile to another.</summary>
    protected static Vector3 DirectionBetween(Tile from, Tile to) =>
        Vector3.Normalize(to.HexPosition.ToVector(false) - from.HexPosition.ToVector(false));
}
