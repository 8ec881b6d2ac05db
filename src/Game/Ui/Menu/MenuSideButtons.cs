/*
 * Builds one list by asking each button type for its sources and handing it the service container
 * or the services it needs from the visit's data. MainLayout passes the list to its side columns
 * on each Initialize.
 */
using Skirmish.Storage.Locators;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;

namespace Skirmish.Ui.Menu;

/// <summary>The side buttons of the active features, in creation order. The section "main_screen" places them.</summary>
internal static class MenuSideButtons
{
    /// <summary>
    /// Quests add exactly one source, while a spread entry may add none or several.
    /// </summary>
    public static IEnumerable<SideButtonSource> GetSources(MainLayoutData data, IServicesContainer services) =>
    [
        .. OfferButton.GetSources(services),
        .. ProgressiveOfferButton.GetSources(services),
        .. GrowthFundOfferButton.GetSources(services),
        QuestsMainButton.GetSource(data.QuestsService),
        .. BattlePassMainButton.GetSources(data.BattlePassService),
        .. RaceEventMainButton.GetSources(services, data.RaceEventNotificationHandler),
        .. FrontLineSuppliesMainButton.GetSources(services),
    ];
}
