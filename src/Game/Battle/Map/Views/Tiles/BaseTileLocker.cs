using System.Reactive;

namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>Decides the colours of the tiles that it locks. Emits when they change.</summary>
public abstract class BaseTileLocker : Component, IObservable<Unit>
{
    public abstract IDisposable Subscribe(IObserver<Unit> observer);

    /// <summary>Without a view, the tile takes the colours of the owner's territory.</summary>
    public abstract (Owner Owner, TileViewData? View) GetTileViewData(Tile tile);
}
