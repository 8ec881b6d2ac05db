/*
 * Checks how the cloud save behaves with lost sessions, changed accounts, conflicting or damaged
 * saves and faulty replies, and holds the fakes and helpers for all tests of the class. The
 * constructor connects one local record, the storage, the cloud provider and the service. Tests
 * then steer them through the fields: Intercept and Answer turn these into server faults, and the
 * fake screens into what the player sees and chooses. Requests need running frames, so the helpers
 * go through Host.Run.
 */
using System.Reflection;
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Nakama;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.Framework;
using Skirmish.Playtest;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

public sealed partial class CloudSaveServiceTests : AccountTest
{
    private readonly RemoteServices remoteServices;
    private readonly ChunkStorageData user = new("user_data");
    private readonly StorageService storage;
    /// <summary>
    /// The service and the tests share this provider, so its ReadError event also reports the
    /// game's own reads.
    /// </summary>
    private readonly RemoteServicesStorageProvider cloud;
    // Frames run faster than the server answers, so a periodic upload could become due during any request.
    private readonly CloudSaveConfig config = new()
    {
        SaveToCloudDelay = 1e6,
        SaveToCloudRetryDelay = 1e6,
        AwaitTimeStart = 1e6,
        AwaitTimeRepeat = 1e6,
    };
    private readonly CloudSaveService cloudSave;
    private readonly FakeTimeProvider clock = new(DateTimeOffset.UtcNow);
    /// <summary>
    /// Read at the moment of a request or of a question about the screens, so a change takes effect
    /// at once, even in the middle of a running sync.
    /// </summary>
    private bool isBroken, isQuestionRepeated, isMenuIdle = true, isAnyScreenOpen = true;
    /// <summary>
    /// Counters of requests that Intercept and Answer lower. They may fall below zero, which ends
    /// their effect, so 0 means none and int.MaxValue practically all.
    /// </summary>
    private int answeredRequests = int.MaxValue, repeatedUploads, lostReplies;
    private string? damagedValue, senselessReply;
    /// <summary>
    /// Must be set by tests that expect a question. If it is null, ChooseProgress throws.
    /// </summary>
    private IParameter? choice;
    private readonly IInAppService store = DispatchProxy.Create<IInAppService, Store>();
    private readonly IAdsService ads = DispatchProxy.Create<IAdsService, Ads>();
    private Action whileLoading = () => { };

    public CloudSaveServiceTests()
    {
        // Comes first, so that the services take the time from the test's clock from the
        // beginning.
        SteadyClock.ComputerClock.Value = clock;
        remoteServices = Start();
        storage = new StorageService([user]);
        cloud = new RemoteServicesStorageProvider(remoteServices);
        cloudSave = Create();
        Host.Run(() => cloudSave.Initialize(new CloudProviderStorageParameter(cloud)));
    }

    [Fact]
    public void Save_logs_in_again_after_the_session_was_lost()
    {
        StartUp();
        WaitForUpload();

        Play(2);
        // Both are needed: the session must be lost and the broken server must prevent a new one.
        isBroken = RemoteServices.SessionIsAlwaysInvalid = true;
        Host.Run(cloudSave.Save);
        Assert.False(remoteServices.IsLoggedIn);
        Assert.False(Host.Run(() => cloudSave.SaveAll()));

        isBroken = RemoteServices.SessionIsAlwaysInvalid = false;
        // Save has to log in by itself here, because the test does not call LogIn again.
        Host.Run(cloudSave.Save);
        WaitForUpload();
        Assert.Equal(2, (int)ReadCloud().Data["value"]!);
    }

    [Fact]
    public void A_change_of_the_account_is_followed_by_no_second_log_in()
    {
        LogIn(remoteServices);
        // Added after the first log-in, so an entry can only come from a second one.
        remoteServices.LoggedIn += _ => EventLog.Add("logged in");
        Host.Run(() => cloudSave.Activate(new ForceSyncActivationParameter()));
        WaitForUpload();
        Assert.Empty(EventLog);
    }

    [Fact]
    public void Progress_is_not_stored_if_the_log_in_ends_before_the_upload()
    {
        StartUp();
        WaitForUpload();
        // The device's log-in is reset while the upload is on its way, and SaveAll must then
        // report false instead of a success that nobody confirmed.
        Assert.False(Host.Run(() =>
        {
            var saving = cloudSave.SaveAll();
            remoteServices.AuthProviderDevice!.Reset();
            return saving;
        }));
    }

    [Fact]
    public void Another_account_receives_no_progress_before_its_own_was_read()
    {
        StartUp();
        WaitForUpload();
        // With another device id the next log-in leads to another account. The write below has to
        // follow the log-out, or it would reach the first account.
        Secrets.Set("auth_device_id", "another-device");
        remoteServices.AuthProviderDevice!.Reset();
        Host.Run(remoteServices.LogoutPlatform);
        WriteToCloud(new("user_data", "user_data", """{"data":{"value":5}}"""), CreateMetadata("1.0"));

        // Tries to upload the value 2 in the first frame in which the sync is active. If that were
        // possible before the account's own save was read, the cloud would end with 2 instead of
        // 5.
        using var playing = Frames.Every.Where(_ => storage.IsSyncActive).Take(1).Subscribe(_ =>
        {
            user.Save(new JObject { ["value"] = 2 });
            storage.Save().Forget();
        });
        Host.Run(() => cloudSave.Activate(new ForceSyncActivationParameter(), new CloudSyncSelectedParameter()));
        Assert.Equal(5, (int)ReadCloud().Data["value"]!);
    }

    [Fact]
    public void Progress_of_a_newer_version_is_reported_once()
    {
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("999.0"));

        StartUp();
        // A second activation finds the same newer version and must add no second entry.
        Host.Run(() => cloudSave.Activate());
        Assert.Equal(["update"], EventLog);
        Assert.False(storage.IsSyncActive);
    }

    /// <summary>
    /// The last two cases hold metadata without a usable lastSync. They have to lead to the same
    /// question as a proper one.
    /// </summary>
    [Theory]
    [InlineData(false, """{"lastSync":5}""", false)]
    [InlineData(true, """{"lastSync":5}""", false)]
    [InlineData(false, """{"lastSync":5}""", true)]
    [InlineData(true, """{"lastSync":5}""", true)]
    [InlineData(false, "{}", false)]
    [InlineData(true, """{"lastSync":"yesterday"}""", false)]
    public void Choice_of_a_save_is_reported_and_not_asked_for_again(bool takesCloudSave, string metadata, bool isRepeated)
    {
        // Makes the fake screen start another sync without a choice before it gives the answer,
        // which must not open a second question.
        isQuestionRepeated = isRepeated;
        choice = takesCloudSave ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter();
        cloudSave.UserSelected += selected => EventLog.Add($"selected {selected}");
        cloudSave.DataSynced += () => EventLog.Add($"synced, replaced: {cloudSave.IsProgressReplaced}");
        LogIn(remoteServices);
        WriteToCloud(new("user_data", "user_data", """{"data":{"value":5}}"""),
            new("StorageSyncMetadata", "storage_sync_metadata", metadata));
        StartUp();
        // For a chosen cloud save this reads: question, selected 1, replaced True. For the local
        // one it is 0 and False.
        Assert.Equal(
            ["question", $"selected {(takesCloudSave ? 1 : 0)}", $"synced, replaced: {takesCloudSave}"], EventLog);

        EventLog.Clear();
        Host.Run(() => cloudSave.Activate(new ForceSyncActivationParameter()));
        Assert.DoesNotContain("question", EventLog);
    }

    [Fact]
    public void Progress_of_another_computer_is_asked_about_in_the_menu_but_not_in_a_battle()
    {
        choice = new LocalSyncSelectedParameter();
        StartUp();
        WaitForUpload();
        Host.Run(() => cloudSave.Activate());
        SaveAfterAnotherComputer(level: 2);
        WaitForUpload();
        Assert.Equal(["question"], EventLog);

        Host.Run(() => cloudSave.Activate(new CloudSaveActivateSilentParameter()));
        SaveAfterAnotherComputer(level: 3);
        Host.Step(60);
        // The silent activation asks nothing, so there is still one question, and the upload is
        // held back: the cloud keeps the other computer's 5 instead of 3.
        Assert.Equal((1, 5), (EventLog.Count, (int)ReadCloud().Data["value"]!));
        Host.Run(() => cloudSave.Activate());
        WaitForUpload();
        // The menu asks the second question, and the local choice then uploads the 3.
        Assert.Equal((2, 3), (EventLog.Count, (int)ReadCloud().Data["value"]!));
    }

    [Fact]
    public void A_change_of_the_account_does_not_wait_for_a_question_that_nobody_sees()
    {
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("999.0"));
        Host.Run(async () =>
        {
            // Started without waiting, since the silent activation gets no answer from the player.
            // Interrupt has to end it before the account changes.
            cloudSave.Activate(new CloudSaveActivateSilentParameter()).Forget();
            await cloudSave.Interrupt();
            await cloudSave.Activate(new ForceSyncActivationParameter());
        });
        Assert.Equal(["update"], EventLog);
    }

    [Fact]
    public void A_change_of_the_account_does_not_wait_for_a_server_that_is_silent()
    {
        LogIn(remoteServices);
        // The very first request already hangs, so the activation can end only through Interrupt.
        answeredRequests = 0;
        Host.Run(async () =>
        {
            cloudSave.Activate(new ForceSyncActivationParameter(), new CloudSaveActivateSilentParameter()).Forget();
            await cloudSave.Interrupt();
        });
        Assert.False(storage.IsSyncActivating);
    }

    [Fact]
    public void Reset_deletes_the_cloud_save_also_before_the_first_sync()
    {
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"));
        Host.Run(cloudSave.Reset);
        // The stored metadata had a lastSync of 1, so 0 after the load shows that nothing was
        // found.
        var metadata = new StorageSyncMetadata();
        Host.Run(() => cloud.Load([metadata]));
        Assert.Equal(0, metadata.LastSync);
    }

    /// <summary>
    /// This second service is not initialized and so was given no cloud provider.
    /// </summary>
    [Fact]
    public void Reset_works_without_a_game_server() => Host.Run(() => Create().Reset());

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("""{"data":1}""")]
    [InlineData("""{"data":{""")]
    public void Damaged_cloud_save_changes_no_record(string value)
    {
        StartUp();
        // The reply holds a healthy save with the value 5 for the first record and the damaged one
        // for the second. If records were changed one after the other, the first would already
        // hold 5 when the second fails.
        ChunkStorageData[] records = [new("user_data"), new("quests_data")];
        records[0].Save(new JObject { ["value"] = 2 });
        damagedValue = value;
        Assert.Throws<InvalidDataException>(() => Host.Run(() => cloud.Load(records)));
        Assert.Equal(2, (int)records[0].Data["value"]!);
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("[1")]
    public void Senseless_replies_end_every_sync_and_the_next_one_repairs_it(string reply)
    {
        LogIn(remoteServices);
        // Set after a proper log-in. StartUp then runs against the senseless replies and must end
        // without an exception.
        senselessReply = reply;
        StartUp();
        senselessReply = null;
        Host.Run(cloudSave.Save);
        WaitForUpload();

        // The second round starts from a finished sync, where the failure meets an upload instead
        // of the start.
        senselessReply = reply;
        Play(2);
        Host.Run(cloudSave.Save);
        Assert.Equal(StorageSyncState.Failed, storage.SyncState);
        senselessReply = null;
        Host.Run(cloudSave.Save);
        Assert.Equal(2, (int)ReadCloud().Data["value"]!);
    }

    /// <summary>The game then sends the request again, which the server refuses.</summary>
    [Fact]
    public void Upload_that_a_slow_server_confirms_too_late_is_not_repeated()
    {
        StartUp();
        WaitForUpload();
        repeatedUploads = 20;
        Play(2);
        Host.Run(cloudSave.Save);
        Host.Run(cloudSave.Save);
        // One upload lowers the counter from 20 to 19, so the second Save sent nothing. The
        // refusal of the repeated request has to count as success, because the server does hold
        // the value.
        Assert.Equal((19, StorageSyncState.Success), (repeatedUploads, storage.SyncState));
        Assert.Equal(2, (int)ReadCloud().Data["value"]!);

        Play(3);
        Host.Run(cloudSave.Save);
        // New progress must still be sent: one more upload gives 18.
        Assert.Equal((18, 3), (repeatedUploads, (int)ReadCloud().Data["value"]!));
    }

    /// <summary>The game receives neither confirmations nor refusals.</summary>
    [Fact]
    public void Server_that_replies_to_every_upload_too_late_still_gets_the_latest_progress()
    {
        StartUp();
        WaitForUpload();
        lostReplies = 10;
        for (var value = 2; value < 5; value++)
        {
            Play(value);
            Host.Run(cloudSave.Save);
        }
        // Three values cost one upload each, 10 - 3 = 7, and the last one is stored although no
        // confirmation arrived.
        Assert.Equal((4, 7), ((int)ReadCloud().Data["value"]!, lostReplies));
    }

    /// <summary>
    /// Applies the faults of uploads before those of all requests. A lost reply ends the handling,
    /// so such an upload does not lower repeatedUploads.
    /// </summary>
    private protected override async Task Intercept(HttpContext context, Func<Task> answer)
    {
        if (context.Request.Method == HttpMethods.Put && Interlocked.Decrement(ref lostReplies) >= 0)
        {
            await PlaytestServer.DropReply(context, answer);
            return;
        }
        if (context.Request.Method == HttpMethods.Put && Interlocked.Decrement(ref repeatedUploads) >= 0)
        {
            // The body is read twice, which needs a buffer. The first reply goes to Stream.Null,
            // then stream and position are put back, and the same request runs again below. The
            // game receives the second reply alone.
            context.Request.EnableBuffering();
            var reply = context.Response.Body;
            context.Response.Body = Stream.Null;
            await answer();
            context.Response.Body = reply;
            context.Request.Body.Position = 0;
        }
        await Answer(context, answer);
    }

    /// <summary>
    /// Tries the faults in a fixed order: an error, silence, a senseless text, a damaged save, and
    /// at last the real answer. A broken server does not lower answeredRequests.
    /// </summary>
    private Task Answer(HttpContext context, Func<Task> answer)
    {
        if (isBroken)
        {
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
            return Task.CompletedTask;
        }
        // Holds the request until the game gives it up, so the server can still shut down its
        // connections.
        if (Interlocked.Decrement(ref answeredRequests) < 0) return Task.Delay(Timeout.Infinite, context.RequestAborted);
        if (senselessReply != null) return context.Response.WriteAsync(senselessReply);
        if (damagedValue == null) return answer();
        return context.Response.WriteAsync(JsonConvert.SerializeObject(new
        {
            objects = new[]
            {
                new { collection = "user_data", key = "user_data", value = """{"data":{"value":5}}""" },
                new { collection = "quests_data", key = "quests_data", value = damagedValue },
            },
        }));
    }

    /// <summary>
    /// The service keeps working with the test's config object, so tests can change delays and
    /// conditions later. The processor is registered because some tests set an OrCondition.
    /// </summary>
    private CloudSaveService Create()
    {
        var conditions = new ConditionsService();
        conditions.Register(new OrConditionProcessor(conditions));
        return new CloudSaveServiceExtended(
            store, ads, new Screens(this), storage, config, conditions, remoteServices, remoteServices.Provider);
    }

    private void StartUp()
    {
        LogIn(remoteServices);
        Host.Run(() => cloudSave.Startup());
    }

    /// <summary>
    /// Two dollar signs leave the single braces of the JSON as text. It names no device and differs
    /// from what the game has stored itself, which makes it a conflict or, with a high version, a
    /// request to update.
    /// </summary>
    private static NakamaStorageWrite CreateMetadata(string version) => new(
        "StorageSyncMetadata", "storage_sync_metadata", $$"""{"lastSync":1,"currentAppVersion":"{{version}}"}""");

    /// <summary>
    /// Writes past the game's storage, like another computer. It needs a session, so tests log in
    /// first.
    /// </summary>
    private void WriteToCloud(params NakamaStorageWrite[] objects) => Host.Run(() =>
        remoteServices.WithSession(session => remoteServices.Client!.WriteStorageObjectsAsync(session, objects)));

    /// <summary>
    /// Uses level twice, as the other computer's lastSync and as the value played here. Level 3
    /// sets 5 in the cloud against 3 on this computer.
    /// </summary>
    private void SaveAfterAnotherComputer(int level)
    {
        WriteToCloud(new("user_data", "user_data", """{"data":{"value":5}}"""),
            new("StorageSyncMetadata", "storage_sync_metadata", $$"""{"lastSync":{{level}},"lastDeviceId":"another"}"""));
        Play(level);
        Host.Run(cloudSave.Save);
    }

    /// <summary>
    /// Loads into a new record, so the game's own one stays as it is. Frames run until the reply
    /// arrives, which is why some tests also use it to let time pass.
    /// </summary>
    private ChunkStorageData ReadCloud()
    {
        var stored = new ChunkStorageData("user_data");
        Host.Run(() => cloud.Load([stored]));
        return stored;
    }

    /// <summary>
    /// Success may remain from an earlier upload, and then this does not wait for a new one.
    /// </summary>
    private void WaitForUpload() => Host.Run(() => Frames.Until(() => storage.SyncState == StorageSyncState.Success));

    /// <summary>
    /// Not sealed, because DispatchProxy derives the proxy from this class.
    /// </summary>
    internal class Store : DispatchProxy
    {
        public Action<IInAppPurchaseResult> PurchaseResult { get; private set; } = _ => { };

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            // Adding a handler to an event of the interface arrives here as a call of its add
            // method. Keeping the handler lets a test raise the event.
            if (targetMethod?.Name == "add_PurchaseResult") PurchaseResult += (Action<IInAppPurchaseResult>)args![0]!;
            return null;
        }
    }

    internal class Ads : DispatchProxy
    {
        public Action<string, bool> RewardedResult { get; private set; } = (_, _) => { };

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            if (targetMethod?.Name == "add_OnRewardedResult") RewardedResult += (Action<string, bool>)args![0]!;
            return null;
        }
    }

    private sealed class Screens(CloudSaveServiceTests test) : ICloudSaveScreens
    {
        public bool IsMenuIdle => test.isMenuIdle;
        public bool IsAnyOpen => test.isAnyScreenOpen;
        /// <summary>
        /// Derived from both switches, so a moment without any screen counts neither as battle nor
        /// as menu.
        /// </summary>
        public bool IsInBattle => test.isAnyScreenOpen && !test.isMenuIdle;
        public bool IsClosableOpen => false;

        public Task ShowLoading(Func<Task> load)
        {
            // Runs before the load starts, so a test can break the server for exactly this load.
            test.whileLoading();
            return load();
        }

        public async Task<IParameter> ChooseProgress(CloudSaveUserChoiceScreenData data)
        {
            // Throws before the entry is added, so an unexpected question fails with a message of
            // its own.
            if (test.choice == null) throw new InvalidOperationException("There is nothing to choose.");
            test.EventLog.Add("question");
            if (test.isQuestionRepeated) await test.storage.ActivateSync(new ForceSyncActivationParameter());
            // Applies the choice before it returns, so the sync has ended when the service
            // receives the answer.
            await test.storage.ActivateSync(new ForceSyncActivationParameter(), test.choice);
            return test.choice;
        }

        /// <summary>
        /// Returns at once, like a player who closes the notice immediately.
        /// </summary>
        public Task ShowAppUpdate(CloudSaveAppUpdateScreenData data)
        {
            test.EventLog.Add("update");
            return Task.CompletedTask;
        }
    }
}
