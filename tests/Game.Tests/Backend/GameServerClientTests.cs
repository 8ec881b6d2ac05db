using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Framework.Logging;
using Skirmish.GameServer;

namespace Skirmish.Game.Tests.Backend;

public sealed class GameServerClientTests : GameTest, IDisposable
{
    private const string Device = "secret-device-id", Error = """{"code":3,"message":"A test error."}""";

    private readonly ConcurrentQueue<string> requests = [], log = [];
    private readonly LocalGameServer server;
    private readonly GameServerClient client;
    private Func<string, (int Status, string Body)?> replace = _ => null;

    public GameServerClientTests()
    {
        server = new LocalGameServer(new ServerOptions { ServerKey = "secret-server-key", Intercept = Intercept });
        client = CreateClient(server.Address);
        CorvaneServices.Instance.Initialize(
            new CorvaneServicesConfig("duskfall") { GetLevel = () => 4, Logger = new CrvRemoteServicesLogger(CrvRemoteServices.CrvTag) });
        DevLog.Tags[CrvRemoteServices.CrvTag] = true;
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry => log.Enqueue($"{entry.Text}\n{entry.StackTrace}");
    }

    void IDisposable.Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Objects_are_written_read_and_deleted_without_logging_a_secret()
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        var id = new StorageObjectIdentifier("user_data", "user_data", UserId: session.UserId);

        Host.Run(() => client.WriteStorageObjectsAsync(session, [new StorageObjectUpdate("user_data", "user_data", """{"a":1}""")]));
        var stored = Host.Run(() => client.ReadStorageObjectsAsync(session, [id]));
        Host.Run(() => client.DeleteStorageObjectsAsync(session, [id]));

        Assert.True(session.Created);
        Assert.Equal("""{"a": 1}""", Assert.Single(stored).Value);
        Assert.Empty(Host.Run(() => client.ReadStorageObjectsAsync(session, [id])));
        Assert.NotEmpty(log);
        Assert.DoesNotContain(log, line =>
            new[] { Device, server.Key, session.AuthToken, session.RefreshToken }.Any(line.Contains));
    }

    [Theory]
    [InlineData(400, 1)]
    [InlineData(404, 1)]
    [InlineData(429, 3)]
    [InlineData(503, 3)]
    public void Only_temporary_errors_are_repeated_and_every_error_reaches_the_caller(int status, int attempts)
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        requests.Clear();
        replace = _ => (status, Error);

        var error = Assert.Throws<ApiResponseException>(() => Host.Run(() => client.ReadStorageObjectsAsync(session, [])));

        Assert.Equal((status, attempts), (error.StatusCode, requests.Count));
    }

    [Fact]
    public void A_trade_is_repeated_only_if_the_caller_says_so()
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        requests.Clear();
        replace = _ => (503, Error);

        Assert.Throws<ApiResponseException>(() => Host.Run(() => client.TradeResourceAsync(session, 1, 1, 1)));
        Assert.Single(requests);
        Assert.Throws<ApiResponseException>(() => Host.Run(() =>
            client.TradeResourceAsync(session, 1, 1, 1, new CallOptions(Retry: new RetryConfiguration(10, 2)))));
        Assert.Equal(3, requests.Count);
    }

    [Fact]
    public void An_expired_session_is_refreshed_once()
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        requests.Clear();
        replace = path => path == "/v2/account" && requests.Count == 1 ? (401, Error) : null;

        var account = Host.Run(() => client.GetAccountAsync(session));

        Assert.Equal(Device, Assert.Single(account.Devices).Id);
        Assert.Equal(["/v2/account", "/v2/account/session/refresh", "/v2/account"], requests);

        replace = path => path == "/v2/account" ? (401, Error) : null;
        Assert.Throws<ApiResponseException>(() => Host.Run(() => client.GetAccountAsync(session)));
        Assert.Equal(6, requests.Count);
    }

    [Fact]
    public void A_cancelled_call_is_not_repeated()
    {
        using var cancellation = new CancellationTokenSource();
        replace = _ =>
        {
            cancellation.Cancel();
            return (503, Error);
        };

        Assert.ThrowsAny<OperationCanceledException>(
            () => Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true, options: cancellation.Token)));

        Assert.Single(requests);
    }

    [Fact]
    public void A_server_that_cannot_be_reached_or_answers_nonsense_is_an_error()
    {
        var errors = Assert.Throws<RetryExceededException>(
            () => Host.Run(() => CreateClient("http://127.0.0.1:1").AuthenticateDeviceAsync(Device, create: true))).Errors;
        Assert.Equal(3, errors.Count);

        foreach (var reply in new[] { "", "null", "{}", "[1", """{"token":"a.b.c"}""" })
        {
            replace = _ => (200, reply);
            Assert.Throws<CrvException>(() => Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true)));
        }
    }

    private GameServerClient CreateClient(string address)
    {
        var uri = new Uri(address);
        return new GameServerClient(
            new ServerInfo(uri.Scheme, uri.Host, uri.Port, server.Key), new RetryConfiguration(BaseDelayMs: 10, MaxAttempts: 3));
    }

    private Task Intercept(HttpContext context, Func<Task> answer)
    {
        var path = context.Request.Path.Value!;
        requests.Enqueue(path);
        if (replace(path) is not { } reply) return answer();
        context.Response.StatusCode = reply.Status;
        return context.Response.WriteAsync(reply.Body);
    }
}
