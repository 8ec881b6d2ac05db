/*
 * Uses the base pose, halfway between both tiles, then hands both hexes to the child model, which
 * picks its pieces by distance.
 */
namespace Skirmish.Battle.Map.Entities;

/// <summary>Connects two non-adjacent tiles.</summary>
public sealed class Bridge : TilesConnector
{
    protected override void UpdateView(Tile firstTile, Tile secondTile, Vector3 direction)
    {
        base.UpdateView(firstTile, secondTile, direction);
        Object.FindInChildren<BridgeModel>(includeInactive: true)?.SetBridgeLength(firstTile.HexPosition, secondTile.HexPosition);
    }
}
