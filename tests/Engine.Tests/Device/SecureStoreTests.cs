/*
 * Checks that secrets are kept across restarts, blocked files and a locked key store. Opening a
 * second store on the same folder stands for a new start of the game; the first is disposed before
 * that, because Dispose waits for pending writes. StubKeyStore replaces the system's key store and
 * can be locked between the steps, and its texts outlive the stores that use it.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Device;

public sealed class SecureStoreTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task Secrets_survive_a_restart_in_a_place_that_only_the_user_can_read()
    {
        var store = await Open();
        await store.Set("token", "secret \"1\"");
        await store.Set("other", "2");
        // Setting an empty text removes a secret as far as Get can tell, since a missing one also
        // gives "".
        await store.Set("other", "");
        store.Dispose();

        Assert.Equal(("secret \"1\"", ""), ((await Open()).Get("token"), store.Get("other")));
        if (!OperatingSystem.IsWindows())
            Assert.All(folder.GetFiles(), file =>
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, file.UnixFileMode));

        // The disposed store still takes this change, and the second Dispose brings it to the disk
        // before the next store reads it.
        store.Clear();
        store.Dispose();
        Assert.Equal("", (await Open()).Get("token"));
    }

    [Fact]
    public async Task Loading_again_keeps_changes_that_are_not_written_yet()
    {
        var store = await Open();
        await store.Set("token", "1");
        store.Dispose();
        // With the file gone, the value can only come from the store's memory. Loading must
        // therefore add to what is there and not replace it.
        File.Delete(Path.Combine(folder.FullName, "secrets"));
        await store.Load();
        Assert.Equal("1", store.Get("token"));
    }

    [Fact]
    public async Task A_change_waits_for_a_program_that_blocks_the_file_for_a_moment()
    {
        var store = await Open();
        // Unlike an open file, a folder of the same name blocks on every platform.
        var obstacle = folder.CreateSubdirectory("secrets");
        // Set returns although the folder blocks the file. The write goes on in the background,
        // and Dispose has to wait until it succeeds.
        await store.Set("token", "1");
        await Task.Delay(100);
        obstacle.Delete();
        store.Dispose();
        Assert.Equal("1", (await Open()).Get("token"));
    }

    [Fact]
    public async Task A_change_before_the_first_load_keeps_the_other_secrets()
    {
        var first = await Open();
        await first.Set("token", "1");
        first.Dispose();
        // Created without Open, which would load at once. Set has to load first by itself, or
        // writing "other" would drop the token.
        var second = new SecureStore(folder.FullName, new Log());
        await second.Set("other", "2");
        second.Dispose();
        var third = await Open();
        Assert.Equal(("1", "2"), (third.Get("token"), third.Get("other")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Unreadable_secrets_are_kept_after_a_new_start(bool isStillLocked)
    {
        var keyStore = new StubKeyStore();
        var store = await Open(keyStore);
        await store.Set("token", "old");
        store.Dispose();

        keyStore.IsLocked = true;
        store = new SecureStore(folder.FullName, new Log(), keyStore.Find);
        // A locked key store answers with an empty text, and the store has to treat that as a
        // failure and not as the absence of secrets.
        await Assert.ThrowsAsync<IOException>(store.Load);
        keyStore.IsLocked = isStillLocked;
        // Begins with no secrets in both cases, even if the key store has been unlocked since,
        // because the failed load was not repeated.
        await store.StartAnew();
        Assert.Equal((true, ""), (store.IsLoaded, store.Get("token")));
        await store.Set("token", "new");
        store.Dispose();

        // The old secrets stay in their place, also if later changes reach the key store.
        keyStore.IsLocked = false;
        store = await Open(keyStore);
        Assert.Equal("new", store.Get("token"));
        await store.Set("token", "newer");
        store.Dispose();
        Assert.Equal("newer", (await Open(keyStore)).Get("token"));
        Assert.Equal("""{"token":"old"}""", keyStore.Texts[""]);
        // With default EnumerationOptions the pattern needs the dot. The overload without options
        // would also return "secrets" and break Single.
        Assert.Equal("system", File.ReadAllText(Assert.Single(folder.GetFiles("secrets.*", new EnumerationOptions())).FullName));

        // Clearing reaches the abandoned secrets too: the additional file goes, and each entry of
        // the key store is emptied.
        store.Clear();
        store.Dispose();
        Assert.Equal("secrets", Assert.Single(folder.GetFiles()).Name);
        Assert.All(keyStore.Texts.Values, text => Assert.Equal("{}", text));
    }

    [Fact]
    public async Task Store_that_is_unlocked_later_still_has_its_secrets()
    {
        var keyStore = new StubKeyStore();
        var store = await Open(keyStore);
        await store.Set("token", "1");
        store.Dispose();

        keyStore.IsLocked = true;
        store = new SecureStore(folder.FullName, new Log(), keyStore.Find);
        await Assert.ThrowsAsync<IOException>(store.Load);
        // A change needs a successful load first, so it fails here and leaves the old value
        // untouched.
        await Assert.ThrowsAsync<IOException>(() => store.Set("token", "2"));
        keyStore.IsLocked = false;
        await store.Load();
        // After a successful load this must not discard anything, unlike after a failed one.
        await store.StartAnew();
        Assert.Equal("1", store.Get("token"));
    }

    private async Task<SecureStore> Open(StubKeyStore? keyStore = null)
    {
        var store = keyStore == null
            ? new SecureStore(folder.FullName, new Log()) : new SecureStore(folder.FullName, new Log(), keyStore.Find);
        await store.Load();
        return store;
    }

    /// <summary>A locked store answers like an empty one, as after a dismissed question for the password.</summary>
    private sealed class StubKeyStore
    {
        public bool IsLocked { get; set; }
        public Dictionary<string, string> Texts { get; } = [];

        /// <summary>
        /// Entries are created anew for each call but keep their text in the shared dictionary, so
        /// a later store finds what an earlier one wrote.
        /// </summary>
        public IKeyStore Find(string entry) => new Entry(this, entry);

        private sealed class Entry(StubKeyStore store, string name) : IKeyStore
        {
            public string? Read() => store.IsLocked ? "" : store.Texts.GetValueOrDefault(name, "");

            /// <summary>
            /// Returns false and keeps the old text while locked, so the caller can notice that
            /// nothing was stored.
            /// </summary>
            public bool TryWrite(string text)
            {
                if (!store.IsLocked) store.Texts[name] = text;
                return !store.IsLocked;
            }
        }
    }
}
