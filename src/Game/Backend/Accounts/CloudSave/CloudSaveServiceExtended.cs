using Skirmish.AdsAnalytics.Ads;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <summary>Also saves after each purchase in the store, and counts the rewards of ads as played.</summary>
public sealed class CloudSaveServiceExtended : CloudSaveService
{
    private readonly IInAppService inAppService;
    private readonly IAdsService adsService;

    public CloudSaveServiceExtended(
        IInAppService inAppService, IAdsService adsService, ICloudSaveScreens screens, IStorageService storageService,
        ICloudSaveConfig cloudSaveConfig, IConditionsService conditionsService, IRemoteServices remoteServices,
        IRemoteServicesProvider remoteServicesProvider)
        : base(screens, storageService, cloudSaveConfig, conditionsService, remoteServices, remoteServicesProvider)
    {
        this.inAppService = inAppService;
        this.adsService = adsService;
        inAppService.PurchaseResult += OnPurchaseResult;
        adsService.OnRewardedResult += OnRewardedResult;
    }

    public override void Dispose()
    {
        inAppService.PurchaseResult -= OnPurchaseResult;
        adsService.OnRewardedResult -= OnRewardedResult;
        base.Dispose();
    }

    // An ad can last longer than the effect of a click, and close itself.
    private void OnRewardedResult(string placement, bool isComplete) => EndAbsence();

    private void OnPurchaseResult(IInAppPurchaseResult result)
    {
        // A deferred purchase can be delivered at any time.
        EndAbsence();
        if (result is InAppPurchaseSuccess { Transaction.Placement: not ("restore" or "unknown") } success)
            PurchaseSuccess(success.Product, success.Transaction.Placement);
    }
}
