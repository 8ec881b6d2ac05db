using System.Reactive.Subjects;

namespace Skirmish.Battle.Map.Views.Tiles;

/// <summary>Holds a tile's current mesh and its decorative props.</summary>
public sealed class TileView : Component, IPropsPlaceable, IObservable<TileMesh>
{
    public TileMesh defaultTileMesh = null!;

    /// <summary>In the tile's local space.</summary>
    public IReadOnlyList<Vector3> propsPositions = [];

    private readonly Subject<TileMesh> tileMeshChanged = new();
    private TileMesh? currentTileMesh;

    public TileMesh DefaultTileMesh => defaultTileMesh;

    /// <summary>The default mesh if another tile has taken over the current one from the pool.</summary>
    public TileMesh CurrentTileMesh =>
        currentTileMesh.IsAlive() && currentTileMesh.Transform.Parent == Transform ? currentTileMesh : defaultTileMesh;

    public IDisposable Subscribe(IObserver<TileMesh> observer) => tileMeshChanged.Subscribe(observer);

    public void ChangeView(TileMesh view)
    {
        defaultTileMesh.Object.SetActive(view == defaultTileMesh);
        view.SetPosition(Transform.Position);
        view.SetParent(Transform);
        currentTileMesh = view;
        tileMeshChanged.OnNext(view);
    }

    public void PlaceProps(IReadOnlyList<Transform> props, int seed)
    {
        var slots = propsPositions.ToArray().Shuffle(seed);
        foreach (var (prop, localPosition) in props.Zip(slots))
        {
            if (prop.Parent != Transform) prop.Object.SetParent(Object, keepWorld: false);
            prop.LocalPosition = localPosition;
        }
    }
}
