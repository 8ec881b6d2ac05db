using System.Reactive.Subjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Tiles;

/// Which body a tile shows, and where small things stand on it.
public sealed class TileView : Component, IPropsPlaceable, IObservable<TileMesh>
{
    public TileMesh defaultTileMesh = null!;

    /// As seen from the tile.
    public IReadOnlyList<Vector3> propsPositions = [];

    private readonly Subject<TileMesh> tileMeshChanged = new();
    private TileMesh? currentTileMesh;

    public TileMesh DefaultTileMesh => defaultTileMesh;
    public TileMesh CurrentTileMesh => currentTileMesh.IsAlive() ? currentTileMesh : defaultTileMesh;

    public IDisposable Subscribe(IObserver<TileMesh> observer) => tileMeshChanged.Subscribe(observer);

    public void ChangeView(TileMesh view)
    {
        defaultTileMesh.Object.SetActive(view == defaultTileMesh);
        Stand(view.Transform, Vector3.Zero);
        currentTileMesh = view;
        tileMeshChanged.OnNext(view);
    }

    public void PlaceProps(IReadOnlyList<Transform> props, int seed)
    {
        var places = propsPositions.ToArray().Shuffle(seed);
        foreach (var (prop, place) in props.Zip(places)) Stand(prop, place);
    }

    private void Stand(Transform part, Vector3 place)
    {
        if (part.Parent != Transform) part.Object.SetParent(Object, keepWorld: false);
        part.LocalPosition = place;
    }
}
