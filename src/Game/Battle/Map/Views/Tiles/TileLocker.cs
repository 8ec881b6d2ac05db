using System.Reactive;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Map.Views.Tiles;

/// Colours the ground that belongs to a building like its owner, and tells when that ends.
public sealed class TileLocker : Component, IObservable<Unit>
{
    public Building building = null!;
    public BuildingViewsData viewsData = Host.Current.Assets.Get<BuildingViewsData>("Settings/BuildingViewsData.asset");

    public IDisposable Subscribe(IObserver<Unit> observer) =>
        building.AsObservable<Owner>().Select(_ => Unit.Default).Subscribe(observer);

    /// The building's own tile may have a look of its own.
    public (Owner Owner, TileViewData? View) GetTileViewData(Tile tile)
    {
        var owner = building.GetOwner();
        return (owner, tile == building.CurrentTile ? viewsData.Data.GetValueOrDefault(owner)?.TileViewData : null);
    }
}
