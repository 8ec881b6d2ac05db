using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;

namespace Skirmish.Templates.Battle;

/// In which colours the things of everybody are shown who can own a place on the map.
internal static class OwnerViews
{
    [Asset("Settings/BuildingViewsData.asset")]
    private static BuildingViewsData Buildings() => new(ByOwner(color =>
    {
        // White would be lost on the light grey of nobody.
        var background = color == Palette.Neutral ? Palette.Steel : color;
        return new BuildingViewData(Color.Lerp(background, Color.White, 0.7f), background, color);
    }));

    private static Dictionary<Owner, T> ByOwner<T>(Func<Color, T> view)
    {
        var players = PlayersSettings.Current;
        return players.Settings.Index().ToDictionary(
            player => new Owner(player.Item.Id),
            player => view(player.Item.Id == players.NeutralId ? Palette.Neutral : Palette.Owners[player.Index % Palette.Owners.Count]));
    }
}
