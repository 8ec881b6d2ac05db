/*
 * Builds the menu's list of side buttons by asking each button class for its sources and joining
 * the answers. Offers come first and front line supplies last, and a class that returns nothing
 * simply adds no entry.
 */
using Skirmish.Storage.Locators;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;

namespace Skirmish.App.Pipelines;

/// <summary>The side buttons of the active features, in creation order. The section "main_screen" places them.</summary>
public static class MenuSideButtons
{
    /// <summary>
    /// The sources are collected during the call, so the result reflects the services as they were
    /// then. A new kind of button needs its own entry here, at the position where it should be
    /// created.
    /// </summary>
    public static IEnumerable<SideButtonSource> GetSources(IServicesContainer services) =>
    [
        .. OfferButton.GetSources(services),
        .. ProgressiveOfferButton.GetSources(services),
        .. GrowthFundOfferButton.GetSources(services),
        .. QuestsMainButton.GetSources(services),
        .. BattlePassMainButton.GetSources(services),
        .. RaceEventMainButton.GetSources(services),
        .. FrontLineSuppliesMainButton.GetSources(services),
    ];
}
