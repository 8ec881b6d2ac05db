using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views.Tiles;

namespace Skirmish.Battle.Map;

/// <summary>One hex of the map. It takes its colours from its locker, and emits them whenever they are applied.</summary>
public sealed class Tile : Component, IObservable<TileViewData>
{
    /// <summary>In world units per second.</summary>
    private const float CaptureWaveSpeed = 9;

    private const float FlashStrength = 0.45f, FlashSeconds = 0.35f;

    public TileView tileView = null!;
    public TileEdges edges = null!;

    /// <summary>Marks a flooded tile on the water surface.</summary>
    public SceneObject shallowsObject = null!;

    /// <summary>Shown while the tile is a source or the target of a swipe.</summary>
    public SceneObject ringObject = null!;

    public TileViewData defaultViewData = new();
    public OwnersTileViewData? ownersTileViewData;

    private readonly Subject<TileViewData> currentTileViewData = new();
    private readonly SerialDisposable lockerChanges = new();
    private readonly Tile?[] neighbours = new Tile?[TileEdges.SideCount];
    private Color borderColor;
    private Tween? captureWave;

    public Hex HexPosition { get; private set; }
    public BaseTileLocker? TileLocker { get; private set; }
    public TileView TileView => tileView;

    public void Initialize(Hex hex)
    {
        HexPosition = hex;
        Transform.Position = hex.ToVector(true);
        Array.Clear(neighbours);
        shallowsObject.SetActive(hex.Height < 0);
        shallowsObject.Transform.LocalPosition = new Vector3(0, CoreConstants.WATER_LINE_Y - Transform.Position.Y, 0);
        tileView.ChangeView(tileView.DefaultTileMesh);
    }

    /// <summary>Colours the tile by the locker's owner from now on. Null restores the default look.</summary>
    public void SetLocker(BaseTileLocker? locker)
    {
        TileLocker = locker;
        lockerChanges.Disposable = locker?.Subscribe(_ => StartCaptureWave(locker));
        captureWave?.Kill();
        Render();
    }

    /// <summary>Looks up the adjacent tiles, which decide where cliff edges and territory borders are drawn.</summary>
    public void SetNeighbours(IReadOnlyDictionary<Hex, Tile> tiles)
    {
        for (var side = 0; side < neighbours.Length; side++)
            neighbours[side] = tiles.GetValueOrDefault(HexPosition.Neighbor(side));
        UpdateEdges();
    }

    public IDisposable Subscribe(IObserver<TileViewData> observer) => currentTileViewData.Subscribe(observer);

    public void Highlight() => ringObject.SetActive(true);

    public void DisableHighlight() => ringObject.SetActive(false);

    public void Render() => ApplyViewData(GetTileViewData());

    /// <summary>Emits the colours that a locker decides.</summary>
    public TileViewData GetTileViewData()
    {
        if (!TileLocker.IsAlive()) return defaultViewData;
        var (owner, lockerView) = TileLocker.GetTileViewData(this);
        var view = lockerView ?? ownersTileViewData?.Data.GetValueOrDefault(owner) ?? defaultViewData;
        currentTileViewData.OnNext(view);
        return view;
    }

    public void ApplyViewData(TileViewData view)
    {
        var mesh = tileView.CurrentTileMesh;
        var height = Math.Max(HexPosition.Height, 0);
        // Seeded by the hex, so that a tile keeps its shade when it is rendered again.
        var random = new RandomSource(HexPosition.GetHashCode());
        var color = view.TileColors.Count > 0 ? view.ColorAt(height, random) : mesh.ColorAt(height, random);
        foreach (var model in mesh.MeshesToRender) model.Tint = color;
        edges.SetColors(color, view.Rim ?? mesh.rimColor, view.Border);

        if (borderColor == view.Border) return;
        borderColor = view.Border;
        UpdateEdges();
        foreach (var neighbour in neighbours) neighbour?.UpdateEdges();
    }

    protected override void OnCreated() => tileView.Subscribe(_ => Render()).UntilDestroyed(this);

    protected override void OnDisabled() => captureWave?.Kill();

    // The new owner's colour spreads outwards from the building, and each tile flashes as it arrives.
    private void StartCaptureWave(BaseTileLocker locker)
    {
        captureWave?.Kill();
        captureWave = Tween.Wait(Vector3.Distance(locker.Transform.Position, Transform.Position) / CaptureWaveSpeed)
            .WithTarget(this)
            .OnComplete(() =>
            {
                Render();
                var mesh = tileView.CurrentTileMesh;
                captureWave = Tween.To(FlashStrength, 0, FlashSeconds, mesh.SetFlash).WithTarget(this)
                    .OnKill(() => mesh.SetFlash(0));
            });
    }

    private void UpdateEdges()
    {
        var isLand = HexPosition.Height >= 0;
        for (var side = 0; side < neighbours.Length; side++)
        {
            var other = neighbours[side] is { HexPosition.Height: >= 0 } land ? land : null;
            edges.ShowSide(side,
                isCliff: isLand && (other == null || other.HexPosition.Height < HexPosition.Height),
                isBorder: isLand && borderColor.A > 0 && other?.borderColor != borderColor);
        }
    }
}
