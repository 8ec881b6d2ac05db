/*
 * Tests how records get from memory into the host's preferences, through StorageService with its
 * frame batching and through LocalStorageProvider directly. xUnit creates a new instance for each
 * test case, so the host, the chunks and the collected exceptions start fresh. The same chunk
 * objects are given to the service and to the repositories: a test changes a chunk through Root,
 * lets the service or provider write it, then reads the raw text back with Stored. Start has to
 * run before a test expects changes made through Root to be saved by themselves.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<LogEntry> exceptions = [];
    private readonly ChunkStorageData[] chunks = [new("user_data"), new("common_data")];

    public StorageTests()
    {
        host.Log.PrintToConsole = false;
        // Only entries of level Exception are collected, so tests that count them are not
        // disturbed by ordinary messages or errors.
        host.Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Exception) exceptions.Add(entry);
        };
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Reads the raw text under the prefixed key. The tests take an empty result to mean that
    /// nothing has been written.
    /// </summary>
    private string Stored(string key) => host.Preferences.GetString("tarn.storage." + key);

    private StorageService Start(IStorageSyncStrategy? strategy = null)
    {
        var service = new StorageService(chunks);
        host.Run(() => service.Initialize(strategy ?? new LocalOnlyStorageSyncStrategy()));
        return service;
    }

    /// <summary>
    /// Builds a new repository on each use. That loses nothing, because the content lives in the
    /// shared chunks.
    /// </summary>
    private IRepositoryService Root => new StorageRepository(chunks);

    [Fact]
    public void Changes_of_one_frame_are_saved_as_one_batch()
    {
        using var service = Start();
        Play(frames: 0, () =>
        {
            var profile = Root.Inner("user_data").Inner("user_profile").Build();
            profile.Save("name", "Ann");
            profile.Save("level", 7);
            // Both saves are still only in memory here. Writing at once would store the record
            // twice in one frame.
            Assert.Equal("", Stored("user_data"));
        });
        WaitForStore("level");
        Assert.Equal("""{"data":{"user_profile":{"name":"Ann","level":7}}}""", Stored("user_data"));
        Assert.Equal("", Stored("common_data"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void Focus_loss_and_quit_flush_all_pending_changes(int framesLater)
    {
        using var service = Start();
        Earn(1);
        // The check follows without a frame in between, so losing focus has to finish the write
        // before the assignment returns.
        host.IsFocused.Value = false;
        AssertStored(1);
        Earn(2);
        // Quitting has to flush as well. The service and the test class are disposed after this,
        // so the host gets a second Dispose call.
        host.Dispose();
        AssertStored(2);

        void Earn(int coins) => Play(framesLater, () =>
        {
            // Half a million characters keep the worker thread busy while staying below the size
            // limit of 1024 * 1024. Both chunks change, so flushing just one of them would fail
            // the test.
            foreach (var chunk in chunks) Root.Inner(chunk.Key).Build().Save("coins", new string('x', 500_000) + coins);
        });

        // Compares only the end of the long text. For 1 coin that is x1"}}, the last character of
        // the value followed by the closing braces of data and of the record.
        void AssertStored(int coins) => Assert.All(chunks, chunk => Assert.EndsWith($"x{coins}\"}}}}", Stored(chunk.Key)));
    }

    [Fact]
    public void Changes_during_and_after_disposal_are_saved()
    {
        var service = Start();
        var user = Root.Inner("user_data").Build();
        Play(frames: 0, () => user.Save("coins", 1));
        // The change is still pending, so disposal itself has to write it. Later changes have no
        // batch to wait for and are stored before Save returns.
        service.Dispose();
        Assert.Equal("""{"data":{"coins":1}}""", Stored("user_data"));
        user.Save("coins", 2);
        Assert.Equal("""{"data":{"coins":2}}""", Stored("user_data"));
    }

    [Fact]
    public void Changes_after_saving_was_stopped_are_ignored()
    {
        using var service = Start();
        Root.Inner("user_data").Build().Save("coins", 1);
        // The value 1 has to be stored before saving stops. The later SaveAll, focus loss and quit
        // would each replace it with 2 if they still wrote.
        service.Save();
        service.StopSaving();
        Root.Inner("user_data").Build().Save("coins", 2);
        service.SaveAll();
        host.IsFocused.Value = false;
        host.Dispose();
        Assert.Equal("""{"data":{"coins":1}}""", Stored("user_data"));
    }

    [Fact]
    public void Content_is_not_handed_out_while_any_serialization_runs()
    {
        // Two serializations begin and one ends, which leaves one running. A plain flag instead of
        // a count would already let the reader in.
        chunks[0].OnSerializingOnThread();
        chunks[0].OnSerializingOnThread();
        chunks[0].OnSerializedOnThread();
        var reader = new Thread(() => _ = chunks[0].Data);
        reader.Start();
        // Join returns false when the reader is still blocked after 50 ms. Ending the second
        // serialization releases it, so the Join without a limit can return.
        Assert.False(reader.Join(50));
        chunks[0].OnSerializedOnThread();
        reader.Join();
    }

    [Fact]
    public void Switching_strategy_keeps_pending_changes()
    {
        using var service = Start();
        var user = Root.Inner("user_data").Build();
        // The text looks like a date on purpose: if the switch passes it through a JSON parser
        // that recognizes dates, it may come back in another format.
        Play(frames: 0, () => user.Save("motto", "2024-02-29T12:00:00+05:00"));
        host.Run(() => service.Initialize(new LocalOnlyStorageSyncStrategy()));
        Assert.Equal("2024-02-29T12:00:00+05:00", user.Load<string>("motto"));
        // A second change shows that the service still watches the chunks after the switch.
        Play(frames: 0, () => user.Save("motto", "other"));
        WaitForStore("other");
    }

    [Fact]
    public void Damaged_chunk_is_set_aside_before_it_is_overwritten()
    {
        // The JSON breaks off in the middle of a value. The damaged text must survive under its
        // own key, because the next save overwrites the original one.
        host.Preferences.SetString("tarn.storage.user_data", """{"data":{"coins":""");
        host.Preferences.SetString("tarn.storage.common_data", """{"data":{"isFirstLaunch":true}}""");
        using var service = Start();
        Root.Inner("user_data").Build().Save("coins", 0);
        Assert.True(service.Save().IsCompletedSuccessfully);
        Assert.Equal("""{"data":{"coins":""", Stored("user_data.damaged1"));
        Assert.Contains("tarn.storage.user_data", Assert.Single(host.Preferences.ErrorMessages));
        Assert.Single(exceptions);
        Assert.True(Root.Inner("common_data").Build().Load<bool>("isFirstLaunch"));
    }

    [Fact]
    public void Failing_cloud_strategy_falls_back_to_local_storage()
    {
        host.Preferences.SetString("tarn.storage.user_data", """{"data":{"coins":5}}""");
        using var service = Start(new BrokenStrategy());
        Assert.True(service.IsInitialized && !service.IsInitializing);
        Assert.Contains("no cloud today", Assert.Single(exceptions).Text);
        Assert.Equal(5, Root.Inner("user_data").Build().Load<int>("coins"));

        // Initializing again with the same failure must leave saving intact. The strategy's own
        // Save throws, so the 6 can only arrive through the local fallback.
        host.Run(() => service.Initialize(new BrokenStrategy()));
        Play(frames: 0, () => Root.Inner("user_data").Build().Save("coins", 6));
        WaitForStore("6");
    }

    [Fact]
    public void Unserializable_record_does_not_block_other_records()
    {
        var provider = new LocalStorageProvider();
        var broken = new BrokenRecord();
        chunks[0].Save(new JObject { ["coins"] = 3 });
        Assert.True(provider.Save<IStorageData>([broken, chunks[0]], forceSave: true).IsCompletedSuccessfully);
        Assert.Contains("3", Stored("user_data"));
        // This is the second failure of the same record, yet one exception and one message are
        // expected in total, so a repeated failure is not reported again.
        provider.Save<IStorageData>([broken], forceSave: true);
        Assert.Single(exceptions);
        Assert.Contains("broken_record", Assert.Single(host.Preferences.ErrorMessages));
        broken.IsFixed = true;
        // The list is empty, so the record is written only because its failed save left it pending
        // in the provider.
        provider.Save<IStorageData>([], forceSave: true);
        Assert.Equal("""{"Fixed":true}""", Stored("broken_record"));
    }

    [Fact]
    public void Record_that_is_too_large_for_the_cloud_is_saved_on_the_device()
    {
        // The log value alone reaches the limit, and the JSON around it pushes the record over.
        // The device still stores it, without an error message.
        chunks[0].Save(new JObject { ["log"] = new string('x', 1024 * 1024), ["coins"] = 3 });
        new LocalStorageProvider().Save(chunks, forceSave: true);
        Assert.EndsWith("""coins":3}}""", Stored("user_data"));
        Assert.Empty(host.Preferences.ErrorMessages);
    }

    [Fact]
    public void Custom_serializer_settings_do_not_rewrite_strings_that_look_like_dates()
    {
        const string json = """{"data":{"motto":"2024-02-29T12:00:00.500+05:00"}}""";
        host.Preferences.SetString("tarn.storage.user_data", json);
        var provider = new LocalStorageProvider();
        // Default Json.NET settings parse such a string into a date, and writing that back would
        // drop the trailing zeros of .500. The provider has to prevent this even with settings
        // passed in.
        provider.Initialize([new JsonSerializerSettingsParameter(new())]);
        provider.Load(chunks);
        provider.Save(chunks, forceSave: true);
        Assert.Equal(json, Stored("user_data"));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 1)]
    public void Cancelled_save_writes_nothing_and_stays_pending(bool force, int framesBeforeCancel)
    {
        var provider = new LocalStorageProvider();
        using var cancellation = new CancellationTokenSource();
        // The forced case is cancelled before the save starts, the others right after the call or
        // one frame later.
        if (force) cancellation.Cancel();
        Task save;
        // The lock keeps the worker thread from finishing before the cancellation.
        lock (chunks[0].Lock)
        {
            save = provider.Save([chunks[0]], force, cancellation.Token);
            host.Step(framesBeforeCancel);
            cancellation.Cancel();
        }
        host.Run(() => save);
        Assert.Equal("", Stored("user_data"));

        // Only the other chunk is passed, yet user_data gets stored too, which proves that the
        // cancelled save left it pending.
        host.Run(() => provider.Save([chunks[1]], forceSave: false));
        Assert.Equal("""{"data":{}}""", Stored("user_data"));
    }

    [Fact]
    public void Cancelling_one_save_does_not_cancel_another_in_the_same_batch()
    {
        var provider = new LocalStorageProvider();
        using var cancellation = new CancellationTokenSource();
        // No frame passes between the two calls, so they share a batch although only the first one
        // carries the token.
        provider.Save([chunks[1]], forceSave: false, cancellation.Token);
        var save = provider.Save([chunks[0]], forceSave: false);
        cancellation.Cancel();
        host.Run(() => save);
        Assert.NotEmpty(Stored("user_data"));
    }

    [Fact]
    public void Custom_provider_has_a_record_between_save_and_remove()
    {
        var provider = new CustomLocalStorageProvider((IClearableRepositoryService)Root.Inner("user_data").Build());
        var record = new ChunkStorageData("race");
        Assert.False(host.Run(() => provider.Has(record)));
        provider.Save([record], forceSave: false);
        Assert.True(host.Run(() => provider.Has(record)));
        provider.Remove([record]);
        Assert.False(host.Run(() => provider.Has(record)));
    }

    [Fact]
    public void Legacy_keys_are_migrated_on_load()
    {
        host.Preferences.SetString("user_data", """{"data":{"coins":1}}""");
        host.Preferences.SetString("old.user_data", """{"data":{"coins":2}}""");
        // The bare key is migrated first and the old. prefix second, so the later value wins and
        // coins ends up as 2. Both old keys are removed.
        var provider = new LocalStorageProvider("tarn.storage.", ["old."]);
        var migrations = new List<string>();
        provider.MigrationCompleted += (from, to) => migrations.Add($"{from} to {to}");
        provider.Load(chunks);
        Assert.Equal(["user_data to tarn.storage.user_data", "old.user_data to tarn.storage.user_data"], migrations);
        Assert.Equal(2, Root.Inner("user_data").Build().Load<int>("coins"));
        Assert.False(host.Preferences.Has("user_data") || host.Preferences.Has("old.user_data"));
    }

    [Theory]
    [InlineData(2048, true, false)]
    [InlineData(1024 * 1024, true, false)]
    [InlineData(1024 * 1024 + 1, false, true)]
    public void Value_over_one_megabyte_is_rejected_and_logged(int size, bool isValid, bool isReported)
    {
        Assert.Equal(isValid, StorageExtensions.Validate("key", new string('x', size)));
        // The limit is inclusive and applies to an empty key too: 1048576 characters pass and
        // 1048577 do not.
        Assert.Equal(isValid, StorageExtensions.Validate("", new string('x', size)));
        Assert.Equal(isReported, exceptions.Exists(entry => entry.Text.Contains("Size of key data more than 1024Kb")));
    }

    // Serialization runs on a worker thread, so the number of frames varies.
    private void WaitForStore(string text) => host.Run(() => Frames.Until(() => Stored("user_data").Contains(text)));

    /// <summary>
    /// Runs the work and then waits for the given number of late updates. With 0 it awaits none, so
    /// the changes are still pending when it returns.
    /// </summary>
    private void Play(int frames, Action work) => host.Run(async () =>
    {
        work();
        for (; frames > 0; frames--) await Frames.LateUpdate();
    });

    /// <summary>
    /// Fails to serialize until IsFixed is set, because its getter throws. The stored JSON contains
    /// Fixed but not the IsFixed switch.
    /// </summary>
    private sealed class BrokenRecord : StorageData<BrokenRecord>
    {
        public bool IsFixed;

        [Newtonsoft.Json.JsonProperty]
        public bool Fixed => IsFixed ? true : throw new InvalidOperationException("broken");

        protected override void Load(BrokenRecord data) { }
    }

    /// <summary>
    /// Fails as a cloud strategy might: Initialize returns a faulted task, while the save methods
    /// throw directly. The event accessors are empty, so handlers can be attached but are never
    /// called.
    /// </summary>
    private sealed class BrokenStrategy : IStorageSyncStrategy
    {
        event Action<bool>? IStorageSyncStrategy.IsSyncActiveChanged { add { } remove { } }
        event Action<bool>? IStorageSyncStrategy.IsSyncActivatingChanged { add { } remove { } }
        event Action<StorageSyncState>? IStorageSyncStrategy.SyncStateChanged { add { } remove { } }
        event Action<string>? IStorageSyncStrategy.NeedAppUpdate { add { } remove { } }
        event Action<IStorageMetadata, IStorageMetadata>? IStorageSyncStrategy.NeedUserChose { add { } remove { } }
        event Action? IStorageSyncStrategy.CloudSaveLoaded { add { } remove { } }

        public bool IsSyncActivating => false;
        public bool IsSyncActive => false;
        public StorageSyncState SyncState => StorageSyncState.None;

        public Task Initialize(IStorageData[] storageDataArray, IParameter[] storageParameters) =>
            Task.FromException(new InvalidOperationException("no cloud today"));

        public Task ActivateSync(IParameter[] storageParameters) => Task.CompletedTask;
        public Task DeactivateSync() => Task.CompletedTask;
        public void ClearCache() { }
        public Task SaveToDevice() => throw new InvalidOperationException("not ready");
        public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData =>
            throw new InvalidOperationException("not ready");
        public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => Task.CompletedTask;
        public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => Task.CompletedTask;
    }
}
