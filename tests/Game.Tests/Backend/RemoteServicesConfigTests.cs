using Skirmish.Backend.Accounts.Login;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Backend;

public sealed class RemoteServicesConfigTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("", "stored")]
    [InlineData("given", "given")]
    public void A_given_server_key_replaces_the_configured_one(string key, string expected)
    {
        File.WriteAllText(Path.Combine(folder, "RemoteServicesConfig.json"), """
            {"connections": [{"id": "one", "connectionParams": {"serverHost": "example.com", "serverKey": "stored"}}]}
            """);
        using var host = new Host(Program.Options with { Start = null, ContentFolder = folder });
        var connection = RemoteServicesConfig.Read(new GameServerSettings(address: null, key)).GetDefaultConnection()!;
        Assert.Equal(expected, connection.ConnectionParams.ServerKey);
        Assert.DoesNotContain(expected, $"{connection}");
    }
}
