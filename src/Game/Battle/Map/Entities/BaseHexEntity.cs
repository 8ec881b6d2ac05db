using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Base of all objects placed on a tile.</summary>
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

    /// <summary>Updates the transform from the current tile.</summary>
    public virtual void Validate() => Transform.Position = HexPosition.ToVector(true);
}
