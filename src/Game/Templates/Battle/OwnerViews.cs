using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;

namespace Skirmish.Templates.Battle;

/// In which colours the things of everybody are shown who can own a place on the map.
internal static class OwnerViews
{
    /// Ground that is nobody's has the colours of its biome.
    public static readonly TileViewData FreeGround = new();

    [Asset("Settings/BuildingViewsData.asset")]
    private static BuildingViewsData Buildings() => new(ByOwner(color => new BuildingViewData(Color.White, Plate(color), Roof(color), Ground(color))));

    [Asset("Settings/UnitViewsData.asset")]
    private static UnitViewsData Units() => new(ByOwner(color => new UnitViewData(color, Bright(color), Plate(color), color)));

    [Asset("Settings/BulletsViewsData.asset")]
    private static BulletsViewsData Bullets() => new(ByOwner(color => new BulletViewData(color)));

    [Asset("Settings/OwnersTileViewData.asset")]
    private static OwnersTileViewData Tiles() => new(ByOwner(Ground));

    // White would be lost on the light grey of nobody.
    private static Color Plate(Color owner) => owner == Palette.Neutral ? Palette.Steel : owner;

    private static Color Bright(Color owner) => Color.Lerp(Plate(owner), Color.White, 0.7f);

    private static Color Roof(Color owner) => owner == Palette.Neutral ? Palette.Unowned : owner;

    private static TileViewData Ground(Color owner) => owner == Palette.Neutral
        ? FreeGround
        : new TileViewData(Color.Lerp(owner, Color.White, 0.25f), Color.Lerp(owner, Color.White, 0.3f))
        {
            Border = owner,
            Rim = owner.Times(0.55f),
            WhiteByHeight = [0, 0.16f, 0.32f, 0.16f],
        };

    private static Dictionary<Owner, T> ByOwner<T>(Func<Color, T> view)
    {
        var players = PlayersSettings.Current;
        return players.Settings.Index().ToDictionary(
            player => new Owner(player.Item.Id),
            player => view(player.Item.Id == players.NeutralId ? Palette.Neutral : Palette.Owners[player.Index % Palette.Owners.Count]));
    }
}
