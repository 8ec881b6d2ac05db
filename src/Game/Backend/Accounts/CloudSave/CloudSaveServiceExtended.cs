using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Also saves after each purchase in the store.</summary>
public sealed class CloudSaveServiceExtended(
    IInAppService inAppService, IStorageService storageService, LocalStorageProvider localProvider,
    RemoteServicesStorageProvider cloudProvider, IRemoteServices remoteServices, IInternetReachabilityService reachability,
    IConditionsService conditionsService, ICloudSaveScreens screens, ICloudSaveConfig config)
    : CloudSaveService(
        storageService, localProvider, cloudProvider, remoteServices, reachability, conditionsService, screens, config)
{
    public override Task Initialize()
    {
        inAppService.PurchaseResult += OnPurchaseResult;
        return base.Initialize();
    }

    public override void Dispose()
    {
        inAppService.PurchaseResult -= OnPurchaseResult;
        base.Dispose();
    }

    private void OnPurchaseResult(IInAppPurchaseResult result)
    {
        if (result is InAppPurchaseSuccess { Transaction.Placement: not ("restore" or "unknown") } success)
            PurchaseSuccess(success.Product, success.Transaction.Placement);
    }
}
