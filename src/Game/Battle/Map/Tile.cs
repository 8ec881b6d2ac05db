using System.Reactive.Disposables;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views.Tiles;

namespace Skirmish.Battle.Map;

/// One hex of the battlefield. It wears the colours of whoever holds the building that it belongs to.
public sealed class Tile : Component
{
    /// How much darker the ground gets with every step up.
    private const float ShadeOfStep = 0.22f;

    public TileView tileView = null!;

    /// These lie on the water: one around dry ground, the other over flooded one.
    public SceneObject foamObject = null!, shallowsObject = null!;

    public TileViewData defaultViewData = new();
    public OwnersTileViewData? ownersTileViewData;
    public Color highlightColor = Color.White;

    private readonly SerialDisposable lockerChanges = new();

    public Hex HexPosition { get; private set; }
    public TileLocker? TileLocker { get; private set; }
    public TileView TileView => tileView;

    public void Initialize(Hex hex)
    {
        HexPosition = hex;
        Transform.Position = hex.ToVector(true);
        foamObject.SetActive(hex.Height >= 0);
        shallowsObject.SetActive(hex.Height < 0);
        foamObject.Transform.LocalPosition = shallowsObject.Transform.LocalPosition =
            new Vector3(0, CoreConstants.WATER_LINE_Y - Transform.Position.Y, 0);
        tileView.ChangeView(tileView.DefaultTileMesh);
    }

    /// From now on the tile looks as the locker says, or plain without one.
    public void SetLocker(TileLocker? locker)
    {
        TileLocker = locker;
        lockerChanges.Disposable = locker?.Subscribe(_ => Render());
        Render();
    }

    /// Shows that the tile has a part in what the player does.
    public void Highlight()
    {
        foreach (var model in tileView.CurrentTileMesh.meshesToHighlight) model.Tint = highlightColor;
    }

    public void DisableHighlight() => Render();

    protected override void Created() => tileView.Subscribe(_ => Render()).UntilDestroyed(this);

    private void Render()
    {
        if (GetTileViewData().TileColors is not { Count: > 0 } colors) return;
        // The same place always takes the same shade.
        var color = new RandomSource(HexPosition.GetHashCode()).Pick(colors);
        foreach (var model in tileView.CurrentTileMesh.meshesToRender)
            (model.Tint, model.Look.Brightness) = (color, 1 - ShadeOfStep * HexPosition.Height);
    }

    private TileViewData GetTileViewData()
    {
        if (!TileLocker.IsAlive()) return defaultViewData;
        var (owner, view) = TileLocker.GetTileViewData(this);
        return view ?? ownersTileViewData?.Data.GetValueOrDefault(owner) ?? defaultViewData;
    }
}
