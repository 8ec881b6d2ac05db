/*
 * Exercises GameServerClient against a LocalGameServer in the same process: what it logs, which
 * errors it repeats and how it reports them. Requests to that server pass through Intercept, which
 * records the path in requests and asks replace for a substitute answer; null lets the real server
 * reply. Tests usually authenticate for real first and set replace afterwards, because a
 * substitute would otherwise spoil the log-in too. The constructor collects log lines in log,
 * where the tests look for secrets.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Framework.Logging;
using Skirmish.GameServer;

namespace Skirmish.Game.Tests.Backend;

public sealed class GameServerClientTests : GameTest, IDisposable
{
    /// <summary>
    /// Error is JSON that the client can read as a refusal by the game server. Page is not, so the
    /// client treats it as no answer from the game server, whatever its status.
    /// </summary>
    private const string Device = "secret-device-id", Error = """{"code":3,"message":"A test error.","error":"details"}""", Page = "<html>";

    /// <summary>
    /// Concurrent queues, because the server's threads add entries while the test runs.
    /// </summary>
    private readonly ConcurrentQueue<string> requests = [], log = [];
    private readonly LocalGameServer server;
    private readonly GameServerClient client;
    private Func<HttpContext, (int Status, string Body)?> replace = _ => null;

    public GameServerClientTests()
    {
        // The server comes first: the client needs its address and its key.
        server = new LocalGameServer(new ServerOptions { ServerKey = "secret-server-key", Intercept = Intercept });
        client = CreateClient(server.Address);
        CorvaneServices.Instance.Initialize(
            new CorvaneServicesConfig { AppKey = "duskfall", GetLevel = () => 4, Logger = new CrvRemoteServicesLogger(CrvRemoteServices.CrvTag) });
        // Without this tag the detailed request lines would be missing, and searching them for
        // secrets would prove nothing.
        DevLog.Tags[CrvRemoteServices.CrvTag] = true;
        Host.Log.PrintToConsole = false;
        // Stack traces are kept as well, so a secret that appears there is also found.
        Host.Log.Written += entry => log.Enqueue($"{entry.Text}\n{entry.StackTrace}");
    }

    /// <summary>
    /// The class names IDisposable again, so disposal through the interface lands here and the base
    /// has to be called by hand. The server stops before the base cleans up.
    /// </summary>
    void IDisposable.Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Objects_are_written_read_and_deleted_without_logging_a_secret()
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        var id = new NakamaStorageReadId("user_data", "user_data", session.UserId);

        Host.Run(() => client.WriteStorageObjectsAsync(session, [new NakamaStorageWrite("user_data", "user_data", """{"a":1}""")]));
        var stored = Host.Run(() => client.ReadStorageObjectsAsync(session, [id]));
        Host.Run(() => client.DeleteStorageObjectsAsync(session, [new NakamaStorageObjectId("user_data", "user_data")]));

        Assert.True(session.Created);
        // The space after the colon comes from the server, which returns its own formatting of the
        // JSON and not the text that was written.
        Assert.Equal("""{"a": 1}""", Assert.Single(stored!.Objects!).Value);
        // "No objects" may arrive as a missing list or as an empty one.
        Assert.Empty(Host.Run(() => client.ReadStorageObjectsAsync(session, [id]))!.Objects ?? []);
        // The log keeps the shape of the request: the id is masked, and headers appear by name
        // without their values.
        Assert.Contains(log, line => line.Contains($$"""
            POST {{server.Address}}/v2/account/authenticate/device?create=true
            {"id":"***","vars":null}
            Headers: Authorization, X-Serverkey, X-Appkey, X-SDK-Version
            """));
        Assert.Contains(log, line => line.Contains("""{"collection":"user_data","key":"user_data","value":"***","""));
        AssertLogHasNoSecret(session);
    }

    [Theory]
    [InlineData(404)]
    [InlineData(500)]
    public void Error_page_that_repeats_the_request_is_not_logged(int status)
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        // The page echoes the Authorization header, which carries the session token. Logging the
        // body would leak it, so the status is what may appear.
        replace = context => (status, $"<pre>Authorization: {context.Request.Headers.Authorization}</pre>");
        Assert.ThrowsAny<CrvException>(() => Host.Run(() => client.GetAccountAsync(session)));
        Assert.Contains(log, line => line.Contains($"{status}"));
        AssertLogHasNoSecret(session);
    }

    [Fact]
    public void Redirects_are_reported_and_not_followed()
    {
        // Counts requests, so a redirect that was followed would show. A 307 repeats method and
        // body, which would hand the device id to the other address.
        using var other = new StubServer(_ => (200, "{}"));
        replace = context =>
        {
            context.Response.Headers.Location = other.Address;
            return (307, "");
        };
        Assert.ThrowsAny<CrvException>(() => Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true)));
        Assert.Equal(0, other.Requests);
        Assert.Single(log, line => line.StartsWith("The game server cannot be used."));
    }

    [Fact]
    public void Adapter_carries_the_messages_of_its_client()
    {
        var adapted = CreateClient(server.Address, NakamaWebRequestAdapter.Instance);
        var session = Host.Run(() => adapted.AuthenticateDeviceAsync(Device, create: true));
        Assert.Equal(session.UserId, Host.Run(() => adapted.GetAccountAsync(session))!.User!.Id);

        // The substitute answer describes the request itself, so the result shows the method and
        // content type that really went through the adapter.
        replace = context => (200, $"{context.Request.Method} {context.Request.ContentType}");
        Assert.Equal("PATCH application/json",
            Host.Run(() => adapted.MergeUserMetadataAsync(session, "text")).ResultMetadataJson);
        replace = _ => (400, Error);
        Assert.Equal(3, Assert.Throws<NakamaApiException>(() => Host.Run(() => adapted.DeleteAccountAsync(session))).GrpcStatusCode);
    }

    /// <summary>
    /// With a readable error just 503 is repeated, up to the three attempts of CreateClient. An
    /// unreadable page is repeated even with 404 or 413, since it need not come from the game
    /// server.
    /// </summary>
    [Theory]
    [InlineData(400, Error, 1)]
    [InlineData(404, Error, 1)]
    [InlineData(408, Error, 1)]
    [InlineData(429, Error, 1)]
    [InlineData(503, Error, 3)]
    [InlineData(404, Page, 3)]
    [InlineData(413, Page, 3)]
    public void Only_temporary_errors_are_repeated(int status, string reply, int attempts)
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        // Drops the request of the log-in, so the count covers the call under test alone.
        requests.Clear();
        replace = _ => (status, reply);

        var error = Assert.ThrowsAny<CrvException>(() => Host.Run(() => client.ReadStorageObjectsAsync(session, [])));

        Assert.Equal(attempts, requests.Count);
        // Repeated failures arrive as one exception with an entry per attempt, while a final
        // refusal is thrown directly with the fields of the error body.
        if (error is RetryExceededException exceeded)
        {
            // A status that came with a page is replaced by NoAnswer; a readable 503 keeps its
            // own.
            var expected = reply == Error ? status : NakamaWebRequestAdapter.NoAnswer;
            Assert.Equal(Enumerable.Repeat((expected, reply), attempts),
                exceeded.Errors.Cast<ApiResponseException>().Select(attempt => (attempt.StatusCode, attempt.Contents)));
        }
        else
        {
            var refusal = Assert.IsType<NakamaApiException>(error);
            Assert.Equal((status, "A test error.", 3, "details"),
                (refusal.StatusCode, refusal.Contents, refusal.GrpcStatusCode, $"{refusal.Details}"));
        }
    }

    [Fact]
    public void A_trade_is_repeated_only_if_the_caller_says_so()
    {
        var session = Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true));
        requests.Clear();
        replace = _ => (503, Error);

        // The three attempts configured for the client do not apply to a trade, since repeating it
        // could trade twice. The second call allows two attempts, so the total is 1 + 2 = 3.
        Assert.Throws<NakamaApiException>(() => Host.Run(() => client.TradeResourceAsync(session, 1, 1, 1)));
        Assert.Single(requests);
        Assert.Throws<RetryExceededException>(() => Host.Run(() =>
            client.TradeResourceAsync(session, 1, 1, 1, new RetryConfiguration(10, 2))));
        Assert.Equal(3, requests.Count);
    }

    [Fact]
    public void A_cancelled_call_is_not_repeated()
    {
        using var cancellation = new CancellationTokenSource();
        replace = _ =>
        {
            // Cancelling inside the handler means the token is already cancelled when the 503
            // arrives, an answer that would otherwise be repeated.
            cancellation.Cancel();
            return (503, Error);
        };

        Assert.ThrowsAny<OperationCanceledException>(
            () => Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true, canceller: cancellation.Token)));

        Assert.Single(requests);
    }

    [Fact]
    public void A_server_that_cannot_be_reached_or_answers_nonsense_is_an_error()
    {
        // Relies on nothing listening on port 1 of this machine. A refused connection counts as
        // temporary, hence three errors.
        var errors = Assert.Throws<RetryExceededException>(
            () => Host.Run(() => CreateClient("http://127.0.0.1:1").AuthenticateDeviceAsync(Device, create: true))).Errors;
        Assert.Equal(3, errors.Count);

        // The three replies are an object without a token, broken JSON, and a token with three
        // parts but no readable content. All come with status 200, so the check of the content has
        // to catch them.
        foreach (var reply in new[] { "{}", "[1", """{"token":"a.b.c"}""" })
        {
            replace = _ => (200, reply);
            Assert.ThrowsAny<CrvException>(() => Host.Run(() => client.AuthenticateDeviceAsync(Device, create: true)));
        }
    }

    private void AssertLogHasNoSecret(NakamaSession session) => Assert.DoesNotContain(log, line =>
        new[] { Device, server.Key, session.AuthToken, session.RefreshToken }.Any(line.Contains));

    private GameServerClient CreateClient(string address, IHttpAdapter? adapter = null)
    {
        var uri = new Uri(address);
        // The 10 ms delay keeps the repeating tests quick, and the tests count on the three
        // attempts.
        return new GameServerClient(
            uri.Scheme, uri.Host, uri.Port, server.Key, new RetryConfiguration(BaseDelayMs: 10, MaxAttempts: 3), adapter);
    }

    private Task Intercept(HttpContext context, Func<Task> answer)
    {
        // Recorded before replace is asked, so substituted answers count as attempts too. The
        // query is not part of the path.
        requests.Enqueue(context.Request.Path);
        if (replace(context) is not { } reply) return answer();
        context.Response.StatusCode = reply.Status;
        return context.Response.WriteAsync(reply.Body);
    }
}
