using System.Reactive;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>Gives a building's tiles the colours of its owner, and notifies them when the owner changes.</summary>
public sealed class TileLocker : BaseTileLocker
{
    public Building building = null!;
    public BuildingViewsData viewsData = Host.Current.Assets.Get<BuildingViewsData>("Settings/BuildingViewsData.asset");

    public override IDisposable Subscribe(IObserver<Unit> observer) =>
        building.AsObservable<Owner>().Select(_ => Unit.Default).Subscribe(observer);

    /// <summary>The view is null for all tiles except the one under the building.</summary>
    public override (Owner Owner, TileViewData? View) GetTileViewData(Tile tile)
    {
        var owner = building.GetOwner();
        return (owner, tile == building.CurrentTile ? viewsData.Data.GetValueOrDefault(owner)?.TileViewData : null);
    }
}
