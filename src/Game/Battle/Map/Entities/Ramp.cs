using System.Reactive.Disposables;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Connects a tile to an adjacent higher one. It is placed on the lower tile.</summary>
public sealed class Ramp : TilesConnector
{
    public RampViewData viewData = Host.Current.Assets.Get<RampViewData>("Settings/RampViewData.asset");
    public Model[] meshes = null!;

    private readonly SerialDisposable tileChanges = new();

    /// <summary>The hex offset from the lower tile to the higher one.</summary>
    public Hex Direction => TileA == null || TileB == null ? default : TileB.HexPosition.Subtract(TileA.HexPosition);

    public override void Validate()
    {
        if (TileA == null || TileB == null) return;
        if (TileA.HexPosition.Height >= TileB.HexPosition.Height) (TileA, TileB) = (TileB, TileA);
        CurrentTile = TileA;
        UpdateView(TileA, TileB, DirectionBetween(TileA, TileB));
        tileChanges.Disposable = CurrentTile.Subscribe(_ => ApplyMaterial());
        ApplyMaterial();
    }

    protected override void OnDisabled() => tileChanges.Disposable = null;

    protected override void UpdateView(Tile firstTile, Tile secondTile, Vector3 direction) =>
        SetPose(firstTile.HexPosition.ToVector(true), direction);

    private void ApplyMaterial()
    {
        foreach (var mesh in meshes) mesh.Tint = viewData.RampMaterials[0].Material;
    }
}
