using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Economy.Prices;
using Skirmish.Framework.Container;
using Skirmish.LiveOps.Offers;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.App;

/// <summary>Registers the settings that are part of the game, and the overlay that blocks the screens during a purchase.</summary>
public sealed class GameConfigsInstaller(
    OffersConfig offersConfig, NavigationConfig gameUIConfig, CloudSaveConfig cloudSaveConfig, InAppOverlay inAppOverlay)
    : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.RegisterComponentInNewTemplate(inAppOverlay).KeepAcrossSceneLoads().As<IInAppOverlay>();
        container.RegisterInstance(gameUIConfig).As<INavigationConfig>();
        container.RegisterInstance(offersConfig).As<IOffersConfig>();
        container.RegisterInstance(cloudSaveConfig).As<ICloudSaveConfig>();
    }
}
