using Skirmish.Data.Settings;
using Skirmish.LiveOps.Offers;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitOfferControllers()
    {
        var upgradePackId = Get<IConfigDataService>().GetOrDefault<MetaConfig>("meta_config")?.CardUpgradePackId;
        DisposeOnQuit(new CustomUpgradePackObserver(Get<UiController>(), Get<IOffersService>(), upgradePackId,
            impossibleUpgrades));
    }
}
