using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// Whatever stands on a tile of the battlefield.
public abstract class BaseHexEntity : Component
{
    public Tile? CurrentTile { get; protected set; }

    public Hex HexPosition => CurrentTile?.HexPosition ?? default;

    public void Initialize(Tile? tile)
    {
        if (tile == null) return;
        CurrentTile = tile;
        Validate();
    }

    /// Goes to where it belongs.
    public virtual void Validate() => Transform.Position = HexPosition.ToVector(true);
}
