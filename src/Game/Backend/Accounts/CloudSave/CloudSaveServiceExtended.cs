using Skirmish.Backend.Accounts.Login;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Also saves after each purchase in the store.</summary>
public sealed class CloudSaveServiceExtended : CloudSaveService
{
    private readonly IInAppService inAppService;

    public CloudSaveServiceExtended(
        IInAppService inAppService, ICloudSaveScreens screens, IStorageService storageService, ICloudSaveConfig cloudSaveConfig,
        IConditionsService conditionsService, IRemoteServices remoteServices, IRemoteServicesProvider remoteServicesProvider)
        : base(screens, storageService, cloudSaveConfig, conditionsService, remoteServices, remoteServicesProvider)
    {
        this.inAppService = inAppService;
        inAppService.PurchaseResult += OnPurchaseResult;
    }

    public override void Dispose()
    {
        inAppService.PurchaseResult -= OnPurchaseResult;
        base.Dispose();
    }

    private void OnPurchaseResult(IInAppPurchaseResult result)
    {
        // A deferred purchase can be delivered at any time.
        EndAbsence();
        if (result is InAppPurchaseSuccess { Transaction.Placement: not ("restore" or "unknown") } success)
            PurchaseSuccess(success.Product, success.Transaction.Placement);
    }
}
