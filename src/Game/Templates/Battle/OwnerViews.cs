using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Views.Tiles;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Battles;

namespace Skirmish.Templates.Battle;

/// <summary>Colours of buildings, units, bullets and territory for each owner.</summary>
internal static class OwnerViews
{
    /// <summary>Neutral ground keeps the biome's colours.</summary>
    public static readonly TileViewData NeutralGround = new();

    [Asset("Settings/BuildingViewsData.asset")]
    private static BuildingViewsData Buildings() =>
        new(ByOwner(color =>
        {
            var power = PowerColors(color);
            return new BuildingViewData(power.Foreground, power.Background, RoofColor(color), Territory(color));
        }));

    [Asset("Settings/UnitViewsData.asset")]
    private static UnitViewsData Units() =>
        new(ByOwner(color =>
        {
            var power = PowerColors(color);
            return new UnitViewData(color, power.ForegroundUnitPower, power.BackgroundUnitPower, color);
        }));

    [Asset("Settings/BulletsViewsData.asset")]
    private static BulletsViewsData Bullets() => new(ByOwner(color => new BulletViewData(color)));

    [Asset("Settings/OwnersTileViewData.asset")]
    private static OwnersTileViewData Tiles() => new(ByOwner(Territory));

    private static PowerColorsWrapper PowerColors(Color owner)
    {
        // White text is unreadable on the light neutral grey.
        var plate = owner == Palette.Neutral ? Palette.Steel : owner;
        return new PowerColorsWrapper(Color.White, plate, plate, Color.Lerp(plate, Color.White, 0.7f));
    }

    private static Color RoofColor(Color owner) => owner == Palette.Neutral ? Palette.NeutralRoof : owner;

    private static TileViewData Territory(Color owner) => owner == Palette.Neutral
        ? NeutralGround
        : new TileViewData(Color.Lerp(owner, Color.White, 0.25f), Color.Lerp(owner, Color.White, 0.3f))
        {
            Border = owner,
            Rim = owner.MultiplyRgb(0.55f),
            WhiteByHeight = [0, 0.16f, 0.32f, 0.16f],
        };

    private static Dictionary<Owner, T> ByOwner<T>(Func<Color, T> view)
    {
        var players = PlayersSettings.Current;
        return players.Settings.Index().ToDictionary(
            player => new Owner(player.Item.Id),
            player => view(player.Item.Id == players.NeutralId
                ? Palette.Neutral
                : Palette.Owners[player.Index % Palette.Owners.Count]));
    }
}
