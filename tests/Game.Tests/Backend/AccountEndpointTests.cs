using System.Text;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Backend.Services.Logging;

namespace Skirmish.Game.Tests.Backend;

/// <summary>The requests and calls of accounts, log-ins, stored objects, channels and configurations.</summary>
public sealed class AccountEndpointTests : GameTest
{
    private static readonly NakamaSession session = new("x.eyJleHAiOjg2NDAwLCJ1aWQiOiJ1MSIsInVzbiI6ImFubmEifQ.y", null, created: false);
    private static readonly Session player = new(session.AuthToken, null, created: false);

    private readonly GameServerClient client;
    private string reply = "{}";

    public AccountEndpointTests()
    {
        CorvaneServices.Instance.Initialize(new CorvaneServicesConfig { AppKey = "duskfall" });
        client = new GameServerClient("https", "example.com", 443, "key", adapter: new StubAdapter(this));
    }

    [Fact]
    public void Only_incomplete_requests_are_refused()
    {
        Assert.Equal(
        [
            "ArgumentNullException AuthInfo", "ArgumentNullException ServiceName", "ArgumentNullException RequestBody",
            "ArgumentNullException RequestBody", "ArgumentNullException ChannelId", "ArgumentException RequestBody",
            "ArgumentException RequestBody", "ArgumentException RequestBody",
        ],
        [
            Validate(new AuthenticateRequest(null!, "anna", create: true)), Validate(new ForceLinkRequest(player, "", "")),
            Validate(new LogoutRequest(null!)), Validate(new BlockUsersRequest(player, RequestBody: null!)),
            Validate(new DeleteChannelMessageRequest(player, "", RequestBody: null!)),
            Validate(new UpdateCurrentAccountRequest(player, null!)), Validate(new UpdateCurrentAccountExRequest(player, null!)),
            Validate(new UpdateCurrentUserRatingRequest(player, null!)),
        ]);
        Assert.All(
        [
            Validate(new LogoutRequest(null!, null!)), Validate(new RefreshSessionRequest(null!, null)),
            Validate(new GetStorageObjectsRequest(player, objectIds: null!)),
            Validate(new WriteStorageObjectsRequest(player, objects: null!)),
            Validate(new DeleteStorageObjectsRequest(player, RequestBody: null)),
        ], Assert.Empty);

        static string Validate<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
        {
            var error = (ArgumentException?)Record.Exception(request.ValidateRequest);
            return error == null ? "" : $"{error.GetType().Name} {error.ParamName ?? error.Message}";
        }
    }

    [Fact]
    public void Log_in_and_log_out_send_each_value_under_its_name()
    {
        Host.Run(() => client.Send(
            null, new AuthenticateRequest(new CustomAuthInfo("id"), "anna b", create: false, sync: true), null, default));
        Host.Run(() => client.Send(null, new LogoutRequest(new LogoutRequest.Body("access", "refresh")), null, default));
        Host.Run(() => client.Send(null, new LogoutRequest("access", "refresh"), null, default));

        const string logout = """POST /v2/session/logout Bearer access {"refresh_token":"refresh","token":"access"}""";
        Assert.Equal(
        [
            """POST /v2/account/authenticate/custom?create=false&username=anna%20b&sync=true Basic a2V5Og== {"id":"id","vars":null}""",
            logout, logout,
        ], EventLog);
    }

    [Fact]
    public void Calls_send_each_argument_under_its_name()
    {
        Host.Run(() => client.ForceLinkAsync(session, "service", "id"));
        Host.Run(() => client.UpdateAccountExAsync(session, "user", "display", "avatar", "de", "place", "zone"));
        Host.Run(() => client.BlockUsersAsync(session, ["a", "b"]));
        Host.Run(() => client.UnblockUsersAsync(session, null, ["anna"]));
        Host.Run(() => client.RemoveChannelMessageAsync(session, "channel", "message"));
        Host.Run(() => client.DeleteAllStorageExceptAsync(session, [new NakamaStorageObjectId("c", "k", "v", "user")]));

        Assert.Equal(
        [
            "POST /login/force_link?serviceName=service&serviceId=id",
            """
            PUT /user/profile {"avatar_url":"avatar","display_name":"display","lang_tag":"de","location":"place",
            """ + """
            "timezone":"zone","username":"user"}
            """,
            """POST /users/block {"ids":["a","b"],"usernames":null}""",
            """POST /users/unblock {"ids":null,"usernames":["anna"]}""",
            """DELETE /channel/channel/message {"message_id":"message","persistent":null}""",
            """DELETE /storage/except {"storages":[{"collection":"c","key":"k","version":"v","user_id":null}]}""",
        ], EventLog.Select(line => line.Replace("/api/duskfall/v1", "").Replace($" Bearer {session.AuthToken}", "")));
    }

    [Fact]
    public void Missing_members_of_a_reply_stay_null()
    {
        Assert.Null(Host.Run(() => client.GetServerInfoAsync(session)).GoVersion);
        Assert.Null(Host.Run(() => client.ListChannelMessagesAsync(session, "channel"))!.Messages);
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.ListUsersStorageDeclarationsAsync(session, 10)));
        reply = """{"users":[],"go":"1.2"}""";
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        Assert.Equal("1.2", Host.Run(() => client.GetServerInfoAsync(session)).GoVersion);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("")]
    public void Reply_without_a_record_gives_none(string text)
    {
        reply = text;
        Assert.Null(Host.Run(() => client.ListChannelMessagesAsync(session, "channel")));
        Assert.Null(Host.Run(() => client.GetBlockedUserIdsAsync(session)));
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        Assert.Null(Host.Run(() => client.GetCustomGameConfigAsync<Config>("lives_config")));
        Assert.Equal(text == "" ? "" : null, Host.Run(() => client.GetCustomGameConfigJsonAsync("lives_config")));
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.ListUsersStorageDeclarationsAsync(session, 10)));
    }

    [Fact]
    public void Configuration_replaces_a_default_with_null()
    {
        reply = """{"Title":null,"Start":"2030-01-01T00:00:00Z"}""";
        Assert.Equal(new Config { Title = null, Start = "2030-01-01T00:00:00Z" },
            Host.Run(() => client.GetCustomGameConfigAsync<Config>("lives_config")));
    }

    [Fact]
    public void Nothing_is_deleted_if_an_exception_is_null()
    {
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.DeleteAllStorageExceptAsync(session, [null!])));
        Assert.Empty(EventLog);
    }

    private sealed record Config
    {
        public string? Title { get; init; } = "Lives";
        public string? Start { get; init; }
    }

    private sealed class StubAdapter(AccountEndpointTests test) : IHttpAdapter
    {
        public Func<Exception, bool> TransientExceptionDelegate => _ => false;
        public IClientLogger? Logger { get; set; }

        public Task<string> SendAsync(
            string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body, int timeout,
            CancellationToken canceller)
        {
            var authorization = headers.FirstOrDefault(header => header.Key == "Authorization").Value;
            test.EventLog.Add($"{method} {uri.PathAndQuery} {authorization} {Encoding.UTF8.GetString(body ?? [])}".Trim());
            return Task.FromResult(test.reply);
        }
    }
}
