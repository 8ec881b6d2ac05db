using System.Reactive.Disposables;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views.Tiles;

namespace Skirmish.Battle.Map;

/// One hex of the battlefield. It wears the colours of whoever holds the building that it belongs to.
public sealed class Tile : Component
{
    /// Ground gets lighter for so many steps, then darker again, and so on: no step looks like the next, and none is black.
    private const int Shades = 3;

    /// How much lighter somebody's ground gets with each of them.
    private const float LightOfStep = 0.2f;

    public TileView tileView = null!;

    /// Lies on the water over flooded ground.
    public SceneObject shallowsObject = null!;

    public TileViewData defaultViewData = new();
    public OwnersTileViewData? ownersTileViewData;
    public SceneObject ringObject = null!;

    /// One for each side, in the order of a hex's directions.
    public Model[] rims = [], lips = [], borders = [];

    private readonly SerialDisposable lockerChanges = new();
    private readonly Tile?[] neighbours = new Tile?[6];
    private Color border;

    public Hex HexPosition { get; private set; }
    public TileLocker? TileLocker { get; private set; }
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

    /// From now on the tile looks as the locker says, or plain without one.
    public void SetLocker(TileLocker? locker)
    {
        TileLocker = locker;
        lockerChanges.Disposable = locker?.Subscribe(_ => Render());
        Render();
    }

    /// Learns what lies around it, to show where it ends.
    public void Join(IReadOnlyDictionary<Hex, Tile> tiles)
    {
        for (var side = 0; side < 6; side++) neighbours[side] = tiles.GetValueOrDefault(HexPosition.Neighbor(side));
        Render();
    }

    /// Shows that the tile has a part in what the player does.
    public void Highlight() => ringObject.SetActive(true);

    public void DisableHighlight() => ringObject.SetActive(false);

    protected override void Created() => tileView.Subscribe(_ => Render()).UntilDestroyed(this);

    private void Render()
    {
        var (view, body) = (GetTileViewData(), tileView.CurrentTileMesh);
        var shade = Shades - Math.Abs(Math.Max(HexPosition.Height, 0) % (2 * Shades) - Shades);
        // The same place always looks the same.
        var random = new RandomSource(HexPosition.GetHashCode());
        var color = view.TileColors.Count > 0
            ? Color.Lerp(random.Pick(view.TileColors), Color.White, shade * LightOfStep)
            : body.heightColors[shade % body.heightColors.Count].Times(random.Range(0.965f, 1f));
        foreach (var model in body.meshesToRender.Concat(lips)) model.Tint = color;
        foreach (var rim in rims) rim.Tint = view.Border.A > 0 ? view.Border.Times(0.55f) : body.rimColor;

        border = view.Border;
        RenderSides();
        foreach (var neighbour in neighbours) neighbour?.RenderSides();
    }

    private void RenderSides()
    {
        for (var side = 0; side < rims.Length; side++)
        {
            var other = neighbours[side];
            var isCliff = other == null || other.HexPosition.Height < HexPosition.Height;
            var isBorder = border.A > 0 && (other?.border != border || other.HexPosition.Height < 0);
            rims[side].Object.SetActive(HexPosition.Height >= 0 && isCliff);
            lips[side].Object.SetActive(HexPosition.Height >= 0 && isCliff);
            borders[side].Object.SetActive(HexPosition.Height >= 0 && isBorder);
            borders[side].Tint = border;
        }
    }

    private TileViewData GetTileViewData()
    {
        if (!TileLocker.IsAlive()) return defaultViewData;
        var (owner, view) = TileLocker.GetTileViewData(this);
        return view ?? ownersTileViewData?.Data.GetValueOrDefault(owner) ?? defaultViewData;
    }
}
