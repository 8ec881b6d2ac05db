/*
 * Checks which connections RemoteServicesConfig.Read accepts and selects, and that a saved
 * developer switch reaches the disk. The helper Read writes the JSON into a temporary folder and
 * parses it while a Host uses that folder for its content. xUnit creates an object for each test
 * case, so each has its own folder, which Dispose deletes.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Backend;

public sealed class RemoteServicesConfigTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// An empty key counts as not given and leaves the configured one in place.
    /// </summary>
    [Theory]
    [InlineData("", "stored")]
    [InlineData("given", "given")]
    public void A_given_server_key_replaces_the_configured_one(string key, string expected)
    {
        var connection = Read("""
            {"connections": [{"id": "one", "connectionParams": {"serverHost": "example.com", "serverKey": "stored"}}]}
            """, key).GetDefaultConnection()!;
        Assert.Equal(expected, connection.ConnectionParams.ServerKey);
        // The text form of a connection must not show the key.
        Assert.DoesNotContain(expected, $"{connection}");
    }

    /// <summary>
    /// In the second row neither "unknown" nor the empty id matches, so both defaults fall back to
    /// "one", the first in the list.
    /// </summary>
    [Theory]
    [InlineData("two", "one", "two", "one")]
    [InlineData("unknown", "", "one", "one")]
    public void Defaults_are_selected_by_id_and_fall_back_to_the_first_connection(
        string id, string debugId, string expected, string expectedForDebugUsers)
    {
        var config = Read($$"""
            {"defaultConnection": "{{id}}", "defaultConnectionDebug": "{{debugId}}", "connections": [
                {"id": "one", "connectionParams": {"serverHost": "one.example.com"} },
                {"id": "two", "connectionParams": {"serverHost": "two.example.com"} }]}
            """);
        Assert.Equal(
            (expected, expectedForDebugUsers), (config.GetDefaultConnection()!.Id, config.GetDefaultDebugConnection()!.Id));
    }

    /// <summary>
    /// The host includes a scheme, the port exceeds 65535, or the scheme is empty.
    /// </summary>
    [Theory]
    [InlineData("""{"serverHost": "https://example.com"}""")]
    [InlineData("""{"serverHost": "example.com", "serverPort": 443443}""")]
    [InlineData("""{"serverHost": "example.com", "serverScheme": ""}""")]
    public void Connection_with_a_wrong_address_is_left_out(string connection)
    {
        var config = Read($$"""
            {"connections": [
                {"id": "wrong", "connectionParams": {{connection}} },
                {"id": "right", "connectionParams": {"serverHost": "example.com"} }]}
            """);
        // The wrong connection comes first in the list, so it would be the fallback if it were
        // kept.
        Assert.Equal("https://example.com/healthcheck", config.GetDefaultConnection()!.ConnectionParams.GetProbeUrl());
    }

    [Fact]
    public void Developer_switches_reach_the_disk_before_the_next_frame()
    {
        using var host = new Host(Program.Options with { Start = null, UserFolder = folder });
        // No frame is run after Save, so the write cannot depend on one. The test polls for the
        // result and gives up after a minute.
        new RemoteServicesCheats { RefreshSessionThrow401 = true }.Save();
        var file = Path.Combine(folder, "preferences.json");
        Assert.True(SpinWait.SpinUntil(
            () => File.Exists(file) && File.ReadAllText(file).Contains("cheats_storage"), TimeSpan.FromMinutes(1)));
    }

    /// <summary>
    /// The parser is given no folder and finds the file through the Host, which must therefore
    /// exist during the call.
    /// </summary>
    private RemoteServicesConfig Read(string text, string key = "")
    {
        File.WriteAllText(Path.Combine(folder, "RemoteServicesConfig.json"), text);
        using var host = new Host(Program.Options with { Start = null, ContentFolder = folder });
        return RemoteServicesConfig.Read(new GameServerSettings(address: null, key));
    }
}
