/*
 * Lists the offer popups and the main menu with offer buttons. Open and OpenMenu both go through
 * Activate, which sets the user level and starts an activity by its id; a popup is then loaded
 * from the layout path the activity supplies. The small-gain upgrade pack and the rent offers need
 * no activity and pass hand-built data straight to their layouts.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Data.Units;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens;

namespace Skirmish.Gallery.Screens.Entries;

internal static class OfferScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Offers/StarterPack", game => Open(game, "starter_pack")),
        new("Offers/NoAds", game => Open(game, "no_ads_offer")),
        new("Offers/Special", game => Open(game, "special_offer")),
        new("Offers/NewUnit", game => Open(game, "new_unit_pack")),
        new("Offers/LegendaryUnit", game => Open(game, "legend_pack")),
        new("Offers/UpgradePack", game => Open(game, "upgrade_pack")),
        new("Offers/UpgradePackWithSmallGain", game => game.Open<UpgradePackOfferLayout, ShowOfferLayoutData>(new(
            new CommonOffer("pack", new InAppPrice("upgrade_pack_small"), new TokenReward(2, "Tank"), new CoinReward(20)),
            "garage", IsForceOpen: true))),
        new("Offers/RentForAd", game => OpenRent(game, isFree: false)),
        new("Offers/RentForFree", game => OpenRent(game, isFree: true)),
        new("Offers/MenuButtons", game => OpenMenu(
            game, ["starter_pack", "special_offer", "no_ads_offer"], ["upgrade_pack", "new_unit_pack", "legend_pack"]))
        { Seconds = 2 },
    ];

    /// <summary>
    /// Sets level 31 on each call, replacing any level the caller set before. The activity is
    /// looked up again after activation, so the result is the object the service holds at that
    /// point.
    /// </summary>
    public static IActivity Activate(PreparedGame game, string activityId)
    {
        game.SetLevel(31);
        var activities = game.Get<IActivitiesService>();
        activities.Activate(activities.Activities[activityId]);
        return activities.Activities[activityId];
    }

    public static BaseLayout Open(PreparedGame game, string activityId)
    {
        var activity = Activate(game, activityId);
        // The cast throws for an activity that does not implement IViewActivity.
        var path = ((IViewActivity)activity).LayoutPath!;
        // Host.Run takes the asynchronous load and hands back its layout, so callers can stay
        // synchronous.
        return game.Host.Run(() => game.Ui.LoadLayoutAsync(path, ShowActivityLayoutData.FromMainButton(activity)))!;
    }

    public static UnitRentOfferLayout OpenRent(PreparedGame game, bool isFree)
    {
        var units = game.Get<IUnitUpgradeService>();
        return game.Open<UnitRentOfferLayout, ShowUnitOfferData>(
            new(units.GetUpgradedUnit("Tank", 4), units.GetUpgradedUnit("Volcano", 6), isFree));
    }

    public static MainLayout OpenMenu(PreparedGame game, string[] left, string[] right)
    {
        // The ids of both columns are activated before the menu opens, so each configured button
        // has a started activity behind it.
        foreach (var id in left.Concat(right)) Activate(game, id);
        var config = new MainLayoutConfig { LeftColumnIds = left, RightColumnIds = right };
        return MenuScreens.OpenMenu(game, level: 31, data: MenuScreens.CreateData(game, config));
    }
}
