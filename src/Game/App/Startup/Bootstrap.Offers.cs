/*
 * Creates the observer that links impossible upgrades to the configured card upgrade pack, and
 * registers it for disposal on quit.
 */
using Skirmish.Data.Settings;
using Skirmish.LiveOps.Offers;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.ConfigConstants;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitOfferControllers()
    {
        // Without the config section the id is null, and the observer still starts.
        var upgradePackId = Get<IConfigDataService>().GetOrDefault<MetaConfig>(META_CONFIG)?.CardUpgradePackId;
        DisposeOnQuit(new CustomUpgradePackObserver(Get<UiController>(), Get<IOffersService>(), upgradePackId,
            impossibleUpgrades));
    }
}
