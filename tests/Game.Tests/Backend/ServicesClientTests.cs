/*
 * Checks the way of a call from GameServerClient or NakamaMethodExecutor through the middlewares
 * down to the HTTP adapter, without a network. StubServer takes the adapter's place: a test sets
 * its Reply or Error, runs the call to its end with Host.Run and then compares the result, the
 * paths in Requests or the lines that TestLogger added to EventLog. The constructor passes that
 * logger to CorvaneServices, which is how errors of the middlewares become visible to the tests.
 * One test builds its own pipeline over StubClient instead, to put the middlewares in another
 * order.
 */
using System.Buffers.Text;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Backend.Services.Logging;
using Skirmish.Backend.Services.Middleware;
using Skirmish.Engine.Device;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

/// <summary>What every call has in common: the middlewares, replies, sessions and errors.</summary>
public sealed class ServicesClientTests : GameTest
{
    /// <summary>
    /// The delay of 1 ms keeps repeated calls short. A call that keeps failing reaches the server
    /// three times, so the request counts below grow by 3 for an error that is repeated and by 1
    /// for one that is final.
    /// </summary>
    private static readonly RetryConfiguration threeAttempts = new(BaseDelayMs: 1, MaxAttempts: 3);

    private readonly NakamaSession session = new(CreateToken(), CreateToken(), created: false);
    private readonly StubServer server = new();
    private readonly GameServerClient client;

    public ServicesClientTests()
    {
        Host.Log.PrintToConsole = false;
        CorvaneServices.Instance.Initialize(new CorvaneServicesConfig { AppKey = "duskfall", Logger = new TestLogger(EventLog) });
        client = new GameServerClient("https", "example.com", 443, "key", adapter: server);
    }

    private static NakamaMethodExecutor Executor => NakamaMethodExecutor.Instance;

    /// <summary>
    /// An empty body and the JSON text null both count as an answer without content and not as a
    /// failure: three attempts are allowed, yet the three calls leave three requests. Signing in
    /// and refreshing a session need the content, so there the missing reply surfaces as a
    /// NullReferenceException.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    public void Score_with_an_empty_reply_is_sent_once(string reply)
    {
        server.Reply = reply;
        Assert.Null(Host.Run(() => Executor.WriteLeaderboardRecordAsync(
            client, session, "arena", 5, 0, null, NakamaScoreOperator.Increment, threeAttempts, default)));
        Assert.Null(Host.Run(() => client.GetAccountAsync(session, threeAttempts)));
        var letters = Host.Run(() => client.Send(
            session, new GetMailRequest(session.ToCrvSession(), [1]), threeAttempts, default));
        // Both replies lead to the hash of the text null, so an empty body is hashed like that
        // text.
        Assert.Equal(CrvUtil.CalculateHash("null"), letters.Hash);
        Assert.Equal(3, server.Requests.Count);

        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.AuthenticateDeviceAsync("device", create: true)));
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.SessionRefreshAsync(session)));
    }

    /// <summary>
    /// An empty body has to fail the load. If it were read as a save without data, the caller could
    /// not tell a broken reply from an account that has no progress yet.
    /// </summary>
    [Fact]
    public void Empty_reply_is_no_empty_cloud_save()
    {
        server.Reply = "";
        Assert.Throws<InvalidDataException>(() => Host.Run(() => RemoteServicesStorageProvider.Load(
            session, client, [new ChunkStorageData("user_data")], new JsonSerializerSettings(), default)));
    }

    /// <summary>
    /// The replies fail in different ways: the first is no JSON, the second has a text where rank
    /// needs a number, and the third is an array where an object is expected. Messages of the JSON
    /// reader can quote what was read, so the whole text of the exception is searched for the
    /// content of the reply.
    /// </summary>
    [Fact]
    public void Reply_of_another_format_is_the_readers_error_without_the_reply()
    {
        foreach (var (reply, error) in new[]
        {
            ("<secret>", typeof(JsonReaderException)), ("""{"rank":"secret"}""", typeof(JsonReaderException)),
            ("""["secret"]""", typeof(JsonSerializationException)),
        })
        {
            server.Reply = reply;
            var thrown = Record.Exception(() => Host.Run(() => Executor.WriteLeaderboardRecordAsync(
                client, session, "arena", 5, 0, null, NakamaScoreOperator.Increment, null, default)));
            Assert.IsType(error, thrown);
            Assert.DoesNotContain("secret", $"{thrown}");
        }
        // Without a retry configuration each bad reply costs one request, 3 in all.
        // GetAccountAsync then meets the last reply, the array, with three attempts. A failure to
        // parse is repeated too, which makes 3 + 3 = 6.
        Assert.Equal(3, server.Requests.Count);
        Assert.Throws<RetryExceededException>(() => Host.Run(() => client.GetAccountAsync(session, threeAttempts)));
        Assert.Equal(6, server.Requests.Count);
    }

    /// <summary>
    /// A null list in the reply stays null in the result and does not become an empty list, so
    /// callers have to check for it.
    /// </summary>
    [Fact]
    public void Missing_lists_stay_null()
    {
        server.Reply = """
            {"objects":null,"acks":null,"devices":null,"users":null,"records":null,"owner_records":null,"notifications":null}
            """;
        Assert.Null(Host.Run(() => client.ReadStorageObjectsAsync(session, []))!.Objects);
        Assert.Null(Host.Run(() => client.WriteStorageObjectsAsync(session, []))!.Acks);
        Assert.Null(Host.Run(() => client.GetAccountAsync(session))!.Devices);
        Assert.Null(Host.Run(() => client.GetUsersAsync(session, ["anna"]))!.Users);
        Assert.Null(Host.Run(() => Executor.ListNotificationsAsync(client, session, 1, null, null, default))!.Notifications);
        Assert.Null(Host.Run(
            () => Executor.ListUsersStorageObjectsAsync(client, session, "c", "u", 1, null, null, default))!.Objects);
        Assert.Equal(new NakamaLeaderboardRecordList(null, null, null, null), Host.Run(
            () => Executor.ListLeaderboardRecordsAsync(client, session, "arena", [], null, 1, null, null, default)));
    }

    /// <summary>
    /// Json.NET by default reads a text in this format as a DateTime, whose conversion to a string
    /// gives another format. Session variables and custom JSON have to keep the text as it was
    /// written.
    /// </summary>
    [Fact]
    public void Texts_that_look_like_dates_are_kept()
    {
        const string date = "2030-01-01T00:00:00Z";
        Assert.Equal(date, new NakamaSession(CreateToken(date), null, created: false).Vars["since"]);
        var json = $$"""{"since":"{{date}}"}""";
        Assert.Equal(json, CrvUtil.ConvertToJsonObject(json)!.ToString(Formatting.None));
        // One object with nothing behind it is accepted; an array, null and trailing text are
        // format errors.
        foreach (var text in new[] { "[1]", "null", "{} x" })
            Assert.Throws<FormatException>(() => CrvUtil.ConvertToJsonObject(text));
    }

    /// <summary>
    /// Each call is started outside Assert.Throws and its task is awaited inside. An exception
    /// thrown directly by the call would therefore fail the test: the error has to arrive through
    /// the task.
    /// </summary>
    [Fact]
    public void Wrong_arguments_fail_the_task_and_send_nothing()
    {
        foreach (var call in new Func<Task>[]
        {
            () => Executor.DeleteStorageObjectsAsync(client, session, null!, null, default),
            () => Executor.AddGroupUsersAsync(client, session, "group", null!, null, default),
            () => Executor.BanGroupUsersAsync(client, session, "group", null!, null, default),
            () => Executor.DeleteNotificationsAsync(client, session, null!, null, default),
            () => Executor.ListLeaderboardRecordsAsync(client, session, "arena", null!, null, 1, null, null, default),
        })
        {
            var task = call();
            Assert.Throws<ArgumentNullException>(() => Host.Run(() => task));
        }
        // A null element, or a null list of objects to write, gives a NullReferenceException
        // instead of an ArgumentNullException, also before anything reaches the adapter.
        foreach (var call in new Func<Task>[]
        {
            () => client.DeleteStorageObjectsAsync(session, [null!]), () => client.ReadStorageObjectsAsync(session, [null!]),
            () => client.WriteStorageObjectsAsync(session, [null!]), () => client.WriteStorageObjectsAsync(session, null!),
        })
        {
            var task = call();
            Assert.Throws<NullReferenceException>(() => Host.Run(() => task));
        }
        // This comes after the loops because the client's calls go through this executor. Without
        // it they fail with the same exception type, which would hide whether the arguments above
        // were the cause.
        CrvInject.MethodExecutor = null;
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.GetAccountAsync(session)));
        Assert.Empty(server.Requests);
    }

    /// <summary>
    /// The claims are damaged in three ways: an expiry of 1e300, which fits no 64-bit integer, an
    /// object in place of the user id, and a missing user name.
    /// </summary>
    [Theory]
    [InlineData("""{"exp":1e300,"uid":"u1","usn":"anna"}""")]
    [InlineData("""{"exp":86400,"uid":{},"usn":"anna"}""")]
    [InlineData("""{"exp":86400,"uid":"u1"}""")]
    public void Session_keeps_its_tokens_if_the_new_ones_are_damaged(string claims)
    {
        var token = session.AuthToken;
        Assert.Throws<CrvException>(() => session.Refresh(Encode(claims), null));
        // Here the new auth token is valid and the refresh token is not. The old auth token must
        // still be in place afterwards, so both have to be read before either is stored.
        Assert.Throws<CrvException>(() => session.Refresh(CreateToken(), Encode("{}")));
        Assert.Equal(token, session.AuthToken);
    }

    /// <summary>
    /// The line break makes the token an invalid header value. It stands in the first of the three
    /// parts between the dots, so the claims in the second part can still be read and the session
    /// can be created. The logged line may name the header but not show its value.
    /// </summary>
    [Fact]
    public void Token_that_no_header_can_contain_is_not_logged()
    {
        var damaged = new NakamaSession($"secret\n{session.AuthToken}", null, created: false);
        Assert.Throws<FormatException>(() => Host.Run(() => client.GetAccountAsync(damaged)));
        Assert.DoesNotContain("secret", Assert.Single(EventLog, line => line.Contains("Authorization")));
    }

    /// <summary>
    /// Whether an error may pass is asked of the adapter's TransientExceptionDelegate. With false
    /// the 409 ends the call after one request; with true all three attempts are made, so the count
    /// becomes 1 + 3 = 4.
    /// </summary>
    [Fact]
    public void Adapter_decides_which_errors_are_repeated()
    {
        server.Error = new ApiResponseException(409, "Conflict", "");
        Assert.Throws<NakamaApiException>(() => Host.Run(() => client.GetAccountAsync(session, threeAttempts)));
        Assert.Single(server.Requests);
        server.IsErrorTransient = true;
        Assert.Throws<RetryExceededException>(() => Host.Run(() => client.GetAccountAsync(session, threeAttempts)));
        Assert.Equal(4, server.Requests.Count);
    }

    /// <summary>
    /// The first update passes the name that the session already has and leaves the session alone.
    /// The second passes null, which differs from it, and is followed by a refresh: 1 + 2 = 3
    /// requests. The reply carries a valid token because the refresh reads one from it.
    /// </summary>
    [Fact]
    public void Update_without_the_current_user_name_refreshes_the_session()
    {
        server.Reply = $$"""{"token":"{{CreateToken()}}"}""";
        Host.Run(() => client.UpdateAccountAsync(session, session.Username, langTag: "de"));
        Host.Run(() => client.UpdateAccountAsync(session, username: null, langTag: "de"));
        Assert.Equal(["/v2/account", "/v2/account", "/v2/account/session/refresh"], server.Requests);
    }

    [Fact]
    public void Adapter_gets_all_headers()
    {
        Host.Run(() => client.DeleteAccountAsync(session));
        // Sorting makes the test independent of the order in which the headers are added. Ordinal
        // order puts the hyphen before the colon, so Accept-Encoding precedes Accept.
        Assert.Equal(
        [
            "Accept-Encoding: gzip, deflate", "Accept: application/json", $"Authorization: Bearer {session.AuthToken}",
            "X-Appkey: duskfall", "X-SDK-Version: 1.1.12", "X-Serverkey: key",
        ], server.Headers.Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// The wait starts at the base delay and doubles with each call: after three earlier calls
    /// 40,000 ms has become 320,000. After 16 doublings it would be 2,621,440,000, which is above
    /// int.MaxValue, so the result has to stop at int.MaxValue instead of wrapping to a negative
    /// number.
    /// </summary>
    [Theory]
    [InlineData(40_000, 0, 40_000)]
    [InlineData(40_000, 3, 320_000)]
    [InlineData(40_000, 40, int.MaxValue)]
    public void Longest_wait_has_no_other_limit_than_its_type(int baseDelay, int retries, int expected)
    {
        // The jitter returns the backoff unchanged, so the expected waits are exact.
        var settings = new NakamaRetrySettings(new RetryHistory(
            "token", new RetryConfiguration(baseDelay, MaxAttempts: 50) { Jitter = (_, backoff, _) => backoff }));
        // Asking for an interval moves the settings on by one retry; the loop uses up the earlier
        // ones.
        for (var i = 0; i < retries; i++) settings.GetNextRetryInterval();
        Assert.Equal(expected, settings.GetNextRetryInterval());
    }

    /// <summary>
    /// One of the three sessions is refreshed. A token with 4 minutes left counts as expiring soon
    /// and one with 6 does not, so the limit lies between them; the same 4 minutes with an empty
    /// refresh token lead to no refresh. The request itself has to get its reply in all three
    /// cases.
    /// </summary>
    [Fact]
    public void Pipeline_of_another_order_refreshes_sessions_that_expire_soon()
    {
        var refreshed = new List<string>();
        var pipeline = new MiddlewarePipeline();
        pipeline.AddMiddleWare(new SessionRefreshMiddleware()).AddMiddleware(new RetryMiddleware())
            .AddMiddleware(new ResponseParseMiddleware()).AddMiddleware(new WebApiSendMiddleware(new StubClient()));

        foreach (var (minutes, refreshToken) in new[] { (4, session.RefreshToken), (6, session.RefreshToken), (4, "") })
        {
            var request = new DeleteCurrentAccountRequest(
                new Session(CreateToken(minutes: minutes), refreshToken, created: false));
            request.SetServerInfo("https", "example.com", 443, "key");
            request.SetSessionRefreshProvider(new StubRefresh(refreshed));
            Assert.Equal("reply", Host.Run(() => pipeline.Run(request)).Content);
        }

        Assert.Single(refreshed);
    }

    /// <summary>
    /// The reply cannot be parsed, so each attempt fails and adds its error to the exception. The
    /// text of the exception joins their messages behind a fixed beginning, even if its own message
    /// is empty, as the last assertion shows.
    /// </summary>
    [Fact]
    public void Error_of_all_attempts_lists_their_messages()
    {
        server.Reply = "<";
        var error = Assert.Throws<RetryExceededException>(() => Host.Run(() => client.GetAccountAsync(session, threeAttempts)));
        var messages = string.Join(", ", error.Errors.Select(attempt => attempt.Message));
        Assert.Equal($"Exceeded max retry attempts. Errors: {messages}", $"{error}");
        // The failure is logged twice, and the order counts: first with the name of the middleware
        // and the text of the exception, then with the bare message.
        Assert.Equal(
            [$"Skirmish.Backend.Services.Middleware.RetryMiddleware: {error}", error.Message],
            EventLog.Where(line => line.Contains("Exceeded")));
        Assert.Equal("Exceeded max retry attempts. Errors: a, b", $"{new RetryExceededException("", [new("a"), new("b")])}");
    }

    /// <summary>
    /// Builds a token that expires the given number of minutes after the call, in Unix seconds. If
    /// since is null, vrs still contains the key, with a JSON null.
    /// </summary>
    private static string CreateToken(string? since = null, int minutes = 60)
    {
        var claims = new JObject
        {
            ["exp"] = DateTimeOffset.UtcNow.AddMinutes(minutes).ToUnixTimeSeconds(),
            ["uid"] = "u1",
            ["usn"] = "anna",
            ["vrs"] = new JObject { ["since"] = since },
        };
        return Encode($"{claims}");
    }

    /// <summary>
    /// The claims stand between two dots as base64url without padding; the letters around them just
    /// complete the three-part shape of a token.
    /// </summary>
    private static string Encode(string claims) => $"x.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(claims))}.y";

    /// <summary>
    /// Records the path before it returns an error, so failed attempts are counted as well. The
    /// query is not part of Requests, and Headers holds those of the latest request alone.
    /// </summary>
    private sealed class StubServer : IHttpAdapter
    {
        public string Reply { get; set; } = "{}";
        public Exception? Error { get; set; }
        public bool IsErrorTransient { get; set; }
        public List<string> Requests { get; } = [];
        public IEnumerable<string> Headers { get; private set; } = [];
        /// <summary>
        /// The property is read when an error is judged, so a test can change the answer between
        /// two calls.
        /// </summary>
        public Func<Exception, bool> TransientExceptionDelegate => _ => IsErrorTransient;
        public IClientLogger? Logger { get; set; }

        public Task<string> SendAsync(
            string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body, int timeout,
            CancellationToken canceller)
        {
            Requests.Add(uri.AbsolutePath);
            Headers = [.. headers.Select(header => $"{header.Key}: {header.Value}")];
            return Error == null ? Task.FromResult(Reply) : Task.FromException<string>(Error);
        }
    }

    private sealed class StubClient : IHttpClient
    {
        public Task<WebReply> SendAsync(IHttpRequestMessage request, CancellationToken token) =>
            Task.FromResult(new WebReply(WebResult.Ok, 200, "reply"u8.ToArray(), ""));
    }

    /// <summary>
    /// Yields before it records the user, so the entry is made after Refresh has handed back its
    /// task. A pipeline that did not await this task could send the request before the refresh is
    /// done.
    /// </summary>
    private sealed class StubRefresh(List<string> refreshed) : ISessionRefreshProvider
    {
        public async Task Refresh(Session session)
        {
            await Task.Yield();
            refreshed.Add(session.UserId);
        }
    }

    /// <summary>
    /// Keeps errors and exceptions and drops the lower levels. Of an exception it adds the message
    /// alone, without type or stack.
    /// </summary>
    private sealed class TestLogger(List<string> log) : ILogger
    {
        public void LogDebug(string message) { }
        public void LogInfo(string message) { }
        public void LogWarning(string message) { }
        public void LogError(string message) => log.Add(message);
        public void LogException(Exception exception) => log.Add(exception.Message);
    }
}
