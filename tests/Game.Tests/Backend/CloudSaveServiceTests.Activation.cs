using System.Reflection;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Purchase;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

public sealed partial class CloudSaveServiceTests
{
    [Fact]
    public void Without_the_conditions_only_a_player_with_an_account_or_a_purchase_is_logged_in()
    {
        config.ActivateConditions = [new OrCondition()];
        var manager = new RemoteServicesManager(new RemoteServicesConfig(), remoteServices.Storage, remoteServices, storage,
            cloudSave, config, DispatchProxy.Create<IAnalyticsService, Computer.NoAnalytics>(), screens: null!);
        VisitMenu();
        Assert.False(remoteServices.IsLoggedIn);

        config.ActivateAfterPurchase = true;
        Buy();
        Host.Run(() => Frames.Until(() => remoteServices.IsLoggedIn));
        WaitForUpload();

        cloudSave.SetForceActivate(false);
        remoteServices.AuthProviderDevice!.Reset();
        VisitMenu();
        Assert.True(remoteServices.IsLoggedIn);

        void VisitMenu()
        {
            Host.Run(() => cloudSave.Activate(new CloudSaveActivateSilentParameter()));
            Assert.True(Host.Run(manager.ActivateAuth));
            Host.Run(() => cloudSave.Activate());
        }
    }

    [Fact]
    public void A_purchase_opens_no_question_in_the_shop()
    {
        (choice, config.ActivateAfterPurchase) = (new LocalSyncSelectedParameter(), true);
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"));
        var hasConflict = false;
        storage.NeedUserChose += (_, _) => hasConflict = true;
        Buy();
        Host.Run(() => Frames.Until(() => hasConflict));
        // The question would first load the cloud save.
        for (var i = 0; i < 3; i++) ReadCloud();
        Assert.Empty(EventLog);

        Host.Run(() => cloudSave.Activate());
        Assert.Equal(["question"], EventLog);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_load_of_a_chosen_cloud_save_has_no_time_limit_and_the_player_learns_if_it_fails(bool isBroken)
    {
        LogIn(remoteServices);
        WriteToCloud(new("user_data", "user_data", """{"data":{"value":5}}"""), CreateMetadata("1.0"));
        this.isBroken = isBroken;
        Host.Run(() => cloudSave.Activate(
            new ForceSyncActivationParameter(), new CloudSyncSelectedParameter(), new AwaitMaxTimeParameter(0)));
        Assert.Equal(!isBroken, cloudSave.IsProgressReplaced);
        Assert.Equal(isBroken ? null : 5, (int?)user.Data["value"]);
        Assert.Equal(isBroken, Host.Preferences.ErrorMessages.Any(message => message.Contains("could not be loaded")));
    }

    [Fact]
    public void An_exception_of_the_log_in_reaches_every_caller()
    {
        remoteServices.LoggedIn += _ => throw new InvalidOperationException("broken");
        var menu = Host.Run(() => Task.FromResult(cloudSave.Activate(new CloudSaveActivateSilentParameter())));
        Assert.Throws<InvalidOperationException>(() => Host.Run(() => cloudSave.Activate()));
        Assert.Throws<InvalidOperationException>(() => Host.Run(() => menu));
    }

    [Fact]
    public void A_second_activation_leaves_a_running_one_alone()
    {
        DevLog.Tags[ICloudSaveService.TAG] = true;
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        LogIn(remoteServices);
        Host.Run(async () =>
        {
            var running = storage.ActivateSync();
            await cloudSave.Activate();
            Assert.False(storage.IsSyncActive);
            await running;
        });
        Assert.True(storage.IsSyncActive);
        Assert.Contains("CloudSave: Cloud save is already activating. Please wait for it to finish.", EventLog);
        WaitForUpload();
    }

    [Fact]
    public void A_save_during_the_start_asks_no_second_question()
    {
        choice = new LocalSyncSelectedParameter();
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"));
        Host.Run(() => Task.WhenAll(cloudSave.Save(), cloudSave.Startup()));
        Assert.Equal(["question"], EventLog);
    }

    [Fact]
    public void Periodic_uploads_wait_until_the_player_is_back()
    {
        StartUp();
        WaitForUpload();
        Host.Run(cloudSave.Save);
        config.SaveToCloudDelay = config.SaveToCloudRetryDelay = 1;
        foreach (var (state, value) in new[] { (Host.IsMinimized, true), (Host.IsFocused, false) })
        {
            var isUploading = false;
            user.Save(new JObject { ["value"] = (int?)user.Data["value"] + 1 ?? 1 });
            using var uploading = Frames.Every.Subscribe(_ => isUploading |= storage.SyncState == StorageSyncState.Syncing);
            state.Value = value;
            Host.Step(150);
            Assert.False(isUploading);
            state.Value = !value;
            Host.Run(() => Frames.Until(() => isUploading && storage.SyncState == StorageSyncState.Success));
        }
    }

    [Fact]
    public void Disposal_ends_the_sync()
    {
        StartUp();
        WaitForUpload();
        cloudSave.Dispose();
        Host.Step();
        Assert.Equal((false, null, null), (storage.IsSyncActive, cloudSave.StorageProviderLocal, cloudSave.StorageProviderCloud));
        Assert.Null(Host.Scenes.Find<CloudSaveMonoEvents>());
    }

    private void Buy() => cloudSave.PurchaseSuccess(
        new BillingProduct("coins", BillingProductKind.Consumable, new BillingProductMetadata("", "", "", "", 1)), "shop");
}
