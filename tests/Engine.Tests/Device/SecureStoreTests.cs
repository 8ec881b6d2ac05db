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
        await store.Set("other", "");
        store.Dispose();

        Assert.Equal(("secret \"1\"", ""), ((await Open()).Get("token"), store.Get("other")));
        if (!OperatingSystem.IsWindows())
            Assert.All(folder.GetFiles(), file =>
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, file.UnixFileMode));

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
        File.Delete(Path.Combine(folder.FullName, "secrets"));
        await store.Load();
        Assert.Equal("1", store.Get("token"));
    }

    [Fact]
    public async Task A_change_before_the_first_load_keeps_the_other_secrets()
    {
        var first = await Open();
        await first.Set("token", "1");
        first.Dispose();
        var second = new SecureStore(folder.FullName, new Log());
        await second.Set("other", "2");
        second.Dispose();
        var third = await Open();
        Assert.Equal(("1", "2"), (third.Get("token"), third.Get("other")));
    }

    private async Task<SecureStore> Open()
    {
        var store = new SecureStore(folder.FullName, new Log());
        await store.Load();
        return store;
    }
}
