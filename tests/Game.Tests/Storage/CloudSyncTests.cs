using Skirmish.Framework.Parameters;
using Skirmish.Publisher.Kit;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Storage;

public sealed class CloudSyncTests : IDisposable
{
    private readonly Host host = new();
    private readonly CloudServer cloud = new();

    public CloudSyncTests() => host.Log.PrintToConsole = false;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Forced_saves_upload_changes_and_focus_loss_only_writes_to_the_device()
    {
        var device = new Device(this, "a");
        device.Activate();
        Assert.Equal((0, 0), cloud.Progress);

        device.Play(level: 1, quests: 1);
        host.Step(5);
        host.IsFocused.Value = false;
        host.Step(5);
        Assert.Equal((0, 0), cloud.Progress);

        var uploads = cloud.Requests;
        device.SaveToCloud();
        device.SaveToCloud();
        Assert.Equal(((1, 1), uploads + 1, StorageSyncState.Success), (cloud.Progress, cloud.Requests, device.Service.SyncState));
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 0)]
    public void Player_chooses_between_two_devices(bool takesCloudSave, int expectedLevel)
    {
        var first = new Device(this, "a");
        first.Play(level: 5, quests: 5);
        first.Activate();

        var second = new Device(this, "b");
        second.Activate();
        Assert.Equal((1, false, true), (second.Questions, second.Service.IsSyncActive, second.Service.IsSyncActivating));
        second.Activate(takesCloudSave ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter());
        Assert.Equal((true, false), (second.Service.IsSyncActive, second.Service.IsSyncActivating));
        Assert.Equal((expectedLevel, expectedLevel), second.Progress);
        Assert.Equal((expectedLevel, expectedLevel), cloud.Progress);
        Assert.Equal((expectedLevel, expectedLevel), new Device(this, "b").Progress);

        second.Play(level: 7, quests: 7);
        second.SaveToCloud();
        first = new Device(this, "a");
        first.Activate();
        Assert.Equal((1, 5), (first.Questions, first.Progress.Level));
        second = new Device(this, "b");
        second.Activate();
        Assert.Equal(0, second.Questions);
    }

    [Fact]
    public void Cloud_never_mixes_the_progress_of_two_devices()
    {
        var first = new Device(this, "a");
        first.Play(level: 1, quests: 1);
        first.Activate();
        var second = new Device(this, "b");
        second.Activate(new CloudSyncSelectedParameter());
        second.Play(level: 2, quests: 2);
        second.SaveToCloud();
        first.Play(level: 3);
        first.SaveToCloud();
        Assert.Equal((3, 1), cloud.Progress);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Interrupted_upload_is_repeated_without_a_question(bool hasReachedServer)
    {
        var device = new Device(this, "a");
        device.Activate();
        device.Play(level: 4, quests: 4);
        cloud.Failure = hasReachedServer ? Failure.LostReply : Failure.LostRequest;
        device.SaveToCloud();
        Assert.Equal(StorageSyncState.Failed, device.Service.SyncState);
        Assert.Equal(hasReachedServer ? (4, 4) : (0, 0), cloud.Progress);
        cloud.Failure = Failure.LostRequest;
        device.SaveToCloud();

        cloud.Failure = Failure.None;
        device = new Device(this, "a");
        device.Activate();
        Assert.Equal((0, (4, 4), (4, 4)), (device.Questions, device.Progress, cloud.Progress));

        cloud.Failure = Failure.LostRequest;
        device.Play(level: 5);
        device.SaveToCloud();
        cloud.Failure = Failure.None;
        device.Play(quests: 5);
        host.Run(() => Frames.Until(() => device.Service.SyncState == StorageSyncState.Success));
        Assert.Equal((5, 5), cloud.Progress);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_profiles_on_one_computer_do_not_replace_each_others_cloud_save(bool isUploadInterrupted)
    {
        var first = new Device(this, "a");
        first.Activate();
        var second = new Device(this, "b");
        second.Activate(new CloudSyncSelectedParameter());

        first.Play(level: 3);
        cloud.Failure = isUploadInterrupted ? Failure.LostRequest : Failure.None;
        first.SaveToCloud();
        cloud.Failure = Failure.None;
        second.Play(level: 7);
        second.SaveToCloud();
        cloud.Failure = Failure.LostRequest;
        first.Play(level: 4);
        first.SaveToCloud();

        cloud.Failure = Failure.None;
        first = new Device(this, "a");
        first.Activate();
        Assert.Equal((1, 4, 7), (first.Questions, first.Progress.Level, cloud.Progress.Level));
    }

    [Fact]
    public void Upload_that_an_older_version_started_is_recognized()
    {
        new Device(this, "a").Activate();
        var id = host.DeviceInfo.Id;
        cloud.Objects["storage_sync_metadata"] = $$"""{"lastSync":6,"lastDeviceId":"{{id}}"}""";
        host.Preferences.SetString(
            "a.storage_sync_metadata", $$"""{"lastSync":4,"lastDeviceId":"{{id}}","pendingSync":7,"pendingSince":5}""");
        var device = new Device(this, "a");
        device.Activate();
        Assert.Equal(0, device.Questions);
    }

    [Theory]
    [InlineData("""{"data":{"value":""", 1)]
    [InlineData("""{"data":{"value":"damaged"}}""", 0)]
    [InlineData("", 1)]
    public void Damaged_progress_does_not_replace_the_cloud_save(string damagedText, int questionsBeforeReading)
    {
        var device = new Device(this, "tarn.storage");
        device.Activate();
        device.Play(level: 5, quests: 5);
        device.SaveToCloud();
        host.Preferences.SetString("tarn.storage.user_data", damagedText);
        var reading = new TaskCompletionSource();
        device = new Device(this, "tarn.storage", () => reading.Task.ForAwaiter());
        device.Activate();
        Assert.Equal((questionsBeforeReading, (0, 5)), (device.Questions, device.Progress));
        reading.SetResult();
        device.Activate();
        Assert.Equal((questionsBeforeReading + 1, (5, 5)), (device.Questions, cloud.Progress));
    }

    [Fact]
    public void Progress_that_was_damaged_before_the_log_in_does_not_replace_the_cloud_save()
    {
        var device = new Device(this, "tarn.storage");
        device.Activate();
        device.Play(level: 5, quests: 5);
        device.SaveToCloud();
        host.Preferences.SetString("tarn.storage.user_data", """{"data":{"value":"damaged"}}""");
        device = new Device(this, "tarn.storage");
        Assert.Equal((0, 5), device.Progress);
        device.Activate();
        Assert.Equal((1, (5, 5)), (device.Questions, cloud.Progress));
    }

    [Fact]
    public void Unreachable_cloud_leaves_the_progress_and_the_sync_state_intact()
    {
        new Device(this, "a").Activate();
        var device = new Device(this, "b");
        device.Play(level: 2, quests: 2);
        cloud.Failure = Failure.LostRequest;
        Assert.Throws<IOException>(() => device.Activate(new CloudSyncSelectedParameter()));
        Assert.Equal((false, false), (device.Service.IsSyncActive, device.Service.IsSyncActivating));
        device.Play(level: 3);
        host.IsFocused.Value = false;
        Assert.Equal((3, 2), new Device(this, "b").Progress);
    }

    [Fact]
    public void Change_during_a_failed_load_of_the_cloud_save_is_kept()
    {
        new Device(this, "a").Activate();
        var device = new Device(this, "b");
        var requests = cloud.Requests;
        var activation = device.Service.ActivateSync(new CloudSyncSelectedParameter());
        host.Run(() => Frames.Until(() => cloud.Requests == requests + 2));
        cloud.Failure = Failure.LostRequest;
        device.Play(level: 3);
        Assert.Throws<IOException>(() => host.Run(() => activation));
        host.IsFocused.Value = false;
        Assert.Equal(3, new Device(this, "b").Progress.Level);
    }

    [Fact]
    public void New_account_without_a_cloud_save_keeps_the_local_progress()
    {
        var device = new Device(this, "a");
        device.Play(level: 2, quests: 2);
        device.Activate(new CloudSyncSelectedParameter());
        Assert.Equal(((2, 2), (2, 2)), (device.Progress, cloud.Progress));
    }

    [Fact]
    public void Progress_of_a_newer_version_requires_an_update()
    {
        new Device(this, "a").Activate();
        var version = Version.Parse(Halvor.runtimeInfo.version);
        Assert.True(version > new Version(1, 0, 0));
        var newer = $"{version.Major}.{version.Minor + 1}.0";
        cloud.Objects["storage_sync_metadata"] = cloud.Objects["storage_sync_metadata"].Replace($"{version}", newer);
        var device = new Device(this, "b");
        var required = "";
        device.Service.NeedAppUpdate += text => required = text;
        device.Activate(new CloudSyncSelectedParameter());
        Assert.Equal((newer, false), (required, device.Service.IsSyncActive));
    }

    /// <summary>A running game with its own preferences. Creating it again restarts the game.</summary>
    private sealed class Device
    {
        private readonly Host host;
        private readonly ChunkStorageData[] chunks = [new("user_data"), new("quests_data")];
        private readonly StorageRepository root;

        public Device(CloudSyncTests test, string name, Func<Task>? awaitReading = null)
        {
            host = test.host;
            root = new StorageRepository(chunks);
            Service = new StorageService(chunks);
            Service.NeedUserChose += (_, _) => Questions++;
            host.Run(() => Service.Initialize(new LocalFirstStorageSyncStrategy(),
                new LocalStorageProviderParameter(new LocalStorageProvider($"{name}.")),
                new CloudProviderStorageParameter(new CloudProvider(test.cloud)),
                new AwaitReadingParameter(awaitReading ?? (() => Task.CompletedTask))));
        }

        public StorageService Service { get; }
        public int Questions { get; private set; }
        public (int Level, int Quests) Progress => (Load("user_data"), Load("quests_data"));

        public void Play(int? level = null, int? quests = null)
        {
            if (level != null) root.Inner("user_data").Build().Save("value", level);
            if (quests != null) root.Inner("quests_data").Build().Save("value", quests);
        }

        public void SaveToCloud() => host.Run(Service.Save);

        public void Activate(params IParameter[] parameters)
        {
            host.Run(() => Service.ActivateSync(parameters));
            host.Run(() => Frames.Until(() => Service.SyncState != StorageSyncState.Syncing));
        }

        private int Load(string chunk) => root.Inner(chunk).Build().Load<int>("value");
    }
}
