/*
 * Builds the settings assets that give the battle views their colours per owner. The asset methods
 * go through ByOwner, which picks a base colour for each configured player and hands it to a
 * callback that derives plates, roofs or ground from it. Palette.Neutral doubles as the mark of
 * the neutral owner: the helpers compare colours, not ids, so no entry of Palette.Owners may equal
 * it.
 */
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
        new(ByOwner((owner, color) =>
        {
            var power = PowerColors(color);
            return new BuildingOwnerRendererData(
                owner, new BuildingViewData(power.Foreground, power.Background, RoofColor(color), Territory(color)));
        }));

    [Asset("Settings/UnitViewsData.asset")]
    private static UnitViewsData Units() =>
        new(ByOwner((owner, color) =>
        {
            var power = PowerColors(color);
            return new UnitOwnerRendererData(
                owner, new UnitViewData(color, power.ForegroundUnitPower, power.BackgroundUnitPower, color));
        }));

    [Asset("Settings/BulletsViewsData.asset")]
    private static BulletsViewsData Bullets() =>
        new(ByOwner((owner, color) => new BulletOwnerRendererData(owner, new BulletViewData(color))));

    [Asset("Settings/OwnersTileViewData.asset")]
    private static OwnersTileViewData Tiles() =>
        new(ByOwner((owner, color) => new TileOwnerRendererData(owner, Territory(color))));

    private static PowerColorsWrapper PowerColors(Color owner)
    {
        // White text is unreadable on the light neutral grey.
        var plate = owner == Palette.Neutral ? Palette.Steel : owner;
        // Neutral plates use Steel, and the last colour is the plate moved 70 percent of the way
        // to white.
        return new PowerColorsWrapper(Color.White, plate, plate, Color.Lerp(plate, Color.White, 0.7f));
    }

    private static Color RoofColor(Color owner) => owner == Palette.Neutral ? Palette.NeutralRoof : owner;

    /// <summary>
    /// Buildings and tiles both take their ground from here, so the two match. Neutral gets the one
    /// shared NeutralGround instance, other owners a new object per call.
    /// </summary>
    private static TileViewData Territory(Color owner) => owner == Palette.Neutral
        ? NeutralGround
        : new TileViewData(Color.Lerp(owner, Color.White, 0.25f), Color.Lerp(owner, Color.White, 0.3f))
        {
            Border = owner,
            Rim = owner.MultiplyRgb(0.55f),
            WhiteByHeight = [0, 0.16f, 0.32f, 0.16f],
        };

    private static T[] ByOwner<T>(Func<Owner, Color, T> view)
    {
        var players = PlayersSettings.Current;
        // The index counts the neutral player too: if neutral stands first, the next player gets
        // Palette.Owners[1]. The remainder makes colours repeat once there are more players than
        // colours.
        return [.. players.Settings.Select((player, index) => view(
            new Owner(player.Id),
            player.Id == players.NeutralId ? Palette.Neutral : Palette.Owners[index % Palette.Owners.Count]))];
    }
}
