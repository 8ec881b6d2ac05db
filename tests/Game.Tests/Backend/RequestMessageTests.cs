/*
 * Checks how HttpRequestParser turns request records and their attributes into HTTP messages.
 * Build sets the server, parses the request and has Describe flatten the message into one line of
 * method, path, authorization and body, without tokens. That line is compared with handwritten
 * ones from Messages and with recorded requests, which pass through Describe as well. The other
 * tests cover headers, errors, validation and lazily read arguments, partly with small request
 * types declared at the end.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Game.Tests.Backend;

public sealed partial class RequestMessageTests : GameTest
{
    /// <summary>
    /// The recorded device log-in uses the same id, so changing it breaks the comparison with that
    /// recording.
    /// </summary>
    private const string Device = "device-first-000001";

    /// <summary>
    /// The token has three parts joined by dots, which is the form that Token matches. Describe
    /// therefore cuts it out and leaves "Bearer".
    /// </summary>
    private static readonly Session session = new("x.eyJleHAiOjg2NDAwLCJ1aWQiOiJ1MSIsInVzbiI6ImFubmEifQ.y", null, created: false);

    /// <summary>
    /// The name "duskfall" becomes part of paths such as "/api/duskfall/v1/groups". It has to be
    /// set before a request of that kind is built.
    /// </summary>
    public RequestMessageTests() =>
        CorvaneAppInfo.Instance.SetAppInfo("duskfall", "1.0", Device, idfa: null, () => 4, () => 95, logger: null);

    /// <summary>
    /// The rows hold functions so that Build runs within the test, after the constructor has set
    /// the app info. They show that a list repeats its parameter, as in "ids=a&amp;ids=b%26c", and
    /// that missing values drop out of the query but appear as null in a body. In the id
    /// "../account?x=1" the slash and the question mark are escaped, so it stays one segment of the
    /// path.
    /// </summary>
    public static TheoryData<Func<string>, string, string?> Messages => new()
    {
        { () => Build(new AuthenticateRequest(new GameCenterAuthInfo("b", "p", "u", "s", "g", "5"), "", create: false)),
            "POST /v2/account/authenticate/gamecenter?create=false Basic ZXhhbXBsZS1zZXJ2ZXIta2V5Og==",
            """{"bundle_id":"b","player_id":"p","public_key_url":"u","salt":"s","signature":"g","timestamp_seconds":"5","vars":null}""" },
        { () => Build(new GetUsersRequest(session, ["a", "b&c"])), "GET /v2/user?ids=a&ids=b%26c Bearer", null },
        { () => Build(new GetLeaderboardRecordsRequest(session, "arena", ["a"], 10, "42", "next")),
            "GET /v2/leaderboard/arena?owner_ids=a&expiry=42&limit=10&cursor=next Bearer", null },
        { () => Build(new MergeUserMetadataRequest(session, "text")), "PATCH /api/duskfall/v1/user Bearer", "\"text\"" },
        { () => Build(new GetCustomGameConfigRequest("lives_config")), "GET /api/duskfall/v1/game_custom_configs/lives_config", null },
        { () => Build(new LeaveGroupRequest(session, "../account?x=1")), "POST /v2/group/..%2Faccount%3Fx=1/leave Bearer", null },
        { () => Build(new CreateGroupRequest(session, "name")), "POST /api/duskfall/v1/groups Bearer", """{"name":"name","max_count":100}""" },
        { () => Build(new UpdateGroupExRequest(session, "id",
            removeFilters: new GroupFiltersModifier().ResetFilter4().GetCrvRemovedFilters())),
            "PUT /api/duskfall/v1/groups/id Bearer", """{"max_size":null,"remove_filters":[4]}""" },
        { () => Build(new GetGroupsRequest(session, size: 30, limit: null,
            filters: new GroupFiltersQuery().SetFilter1(ComparisonOperation.GreaterOrEqual, 10).Filters!.Values
                .Select(filter => filter.GetCrvFilter()))),
            "GET /api/duskfall/v1/groups?size=30&filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A3%2C%22value%22%3A10%7D Bearer",
            null },
        { () => Build(new GetUserGroupsRequest(session, "u", (int)GroupUserState.Admin)),
            "GET /api/duskfall/v1/groups/list?id=u&state=1 Bearer", null },
    };

    /// <summary>The name of a recorded exchange and the same message as the client builds it.</summary>
    public static TheoryData<string, Func<string>> RecordedMessages => new()
    {
        { "02-device-login-create", () => Build(new AuthenticateRequest(new DeviceAuthInfo(Device), null, create: true)) },
        { "03-device-login-with-name",
            () => Build(new AuthenticateRequest(new DeviceAuthInfo("device-second-00001"), "second_player", create: true)) },
        { "08-google-login-refused", () => Build(new AuthenticateRequest(new GoogleAuthInfo("not-a-google-code"), null, create: false)) },
        { "09-session-refresh", () => Build(new RefreshSessionRequest("a.b.c", null)) },
        { "11-account-read", () => Build(new GetCurrentAccountRequest(session)) },
        { "12-account-update-language",
            () => Build(new UpdateCurrentAccountRequest(session, null, null, "de", null, null, "eFcETPfvIa")) },
        { "14-users-read", () => Build(new GetUsersRequest(session, null, ["second_player", "nobody"])) },
        { "15-link-device", () => Build(new LinkRequest(session, new DeviceAuthInfo("device-first-000002"))) },
        { "17-unlink-device", () => Build(new UnlinkRequest(session, new DeviceAuthInfo("device-first-000002"))) },
        { "19-link-email", () => Build(new LinkRequest(session, new EmailAuthInfo("player@example.com", "a long password"))) },
        { "24-storage-read-without-owner",
            () => Build(new GetStorageObjectsRequest(session, [new StorageObjectIdentifier("user_data", "user_data")])) },
        { "28-storage-write-version-new", () => Build(new WriteStorageObjectsRequest(
            session, [new StorageObjectUpdate("user_data", "user_data", """{"data":{"level":5}}""", "*")])) },
        { "33-storage-list",
            () => Build(new GetStorageCollectionRequest(session, "test", "b42a8bf7-2ec2-4f8a-bfb1-c25833c95fcc", 1)) },
        { "35-storage-delete-missing", () => Build(new DeleteStorageObjectsRequest(session,
            [new StorageObjectIdentifier("user_data", "user_data"), new StorageObjectIdentifier("arena_data", "arena_data")])) },
        { "37-session-logout", () => Build(new LogoutRequest("a.b.c", "a.b.c")) },
        { "38-publisher-path", () => Build(new GetServerInfoRequest()) },
        { "39-account-delete", () => Build(new DeleteCurrentAccountRequest(session)) },
    };

    /// <summary>
    /// Both sides go through Describe, so recorded tokens and those of the test session vanish
    /// alike, in the body too. What remains must match to the letter, including the order of query
    /// parameters and JSON members.
    /// </summary>
    [Theory, MemberData(nameof(RecordedMessages))]
    public void The_client_sends_what_a_real_server_has_accepted(string exchange, Func<string> message)
    {
        var recorded = ReadExchange(exchange)["request"]!;
        // Written without indentation, because the client's body is compact JSON and the
        // comparison is one of text.
        var body = recorded["body"]?.ToString(Formatting.None);
        Assert.Equal(Describe(recorded["method"]!, recorded["path"]!, recorded["authorization"], body), message());
    }

    /// <summary>
    /// Several values of one header are joined with a comma to fit the recorded form. Headers of
    /// the content, such as its type, are not in this collection and stay unchecked.
    /// </summary>
    [Fact]
    public void Every_message_has_the_recorded_headers()
    {
        var recorded = ReadExchange("00-format")["headers"]!["every request"]!.ToObject<Dictionary<string, string>>()!;
        using var message = Parse(new GetServerInfoRequest());
        Assert.Equal(recorded, message.Message.Headers.ToDictionary(header => header.Key, header => string.Join(", ", header.Value)));
    }

    /// <summary>
    /// Without a body or an authorization, Trim removes the space that is left at the end.
    /// </summary>
    [Theory, MemberData(nameof(Messages))]
    public void Attributes_describe_the_message(Func<string> message, string expected, string? body) =>
        Assert.Equal($"{expected} {body}".Trim(), message());

    [Fact]
    public void Request_can_have_headers_a_path_and_hidden_members_of_its_own()
    {
        var request = new MarkedRequest("de", Signature: null);
        using var message = Parse(request);
        // The second header comes from SetServerInfo. It directly follows the language, which
        // shows that the signature, being null, adds no header between them.
        Assert.Equal(["Accept-Language: de", "X-Serverkey: example-server-key"],
            message.Headers.Take(2).Select(header => $"{header.Key}: {header.Value}"));
        Assert.DoesNotContain(message.Headers, header => header.Key == "X-Hidden");
        // The query takes in the internal Page and the private Size of the base record, the type's
        // own member first. The body comes from a protected property.
        Assert.Equal("""GET /v2rpc/marked?page=2&size=10 {"a":1}""", Build(request));
    }

    /// <summary>
    /// Assert.Throws demands the exact type. If the parser read members by reflection and let the
    /// TargetInvocationException through, the first assertion would fail.
    /// </summary>
    [Fact]
    public void Error_of_a_member_is_thrown_as_it_is()
    {
        Assert.Throws<NullReferenceException>(() => Build(new DeleteCurrentAccountRequest(Session: null!)));
        Assert.Equal("HttpMethod", Assert.Throws<ArgumentNullException>(() => Build(new UnmarkedRequest())).ParamName);
    }

    /// <summary>
    /// The counter shows how often the sequence is read. The first request takes "1" and the second
    /// "2". Reading again on the second attempt would give "3", so each request has to keep what it
    /// has read, or a repeated message would differ from the first.
    /// </summary>
    [Fact]
    public void Lazy_sequence_is_read_once_for_all_attempts()
    {
        var reads = 0;
        var ids = Enumerable.Range(0, 1).Select(_ => $"{++reads}");
        var (query, body) = (new GetUsersRequest(session, ids), new ReadLettersRequest(session, ids));
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Assert.Equal("GET /v2/user?ids=1 Bearer", Build(query));
            Assert.Contains("""{"ids":["2"]}""", Build(body));
        }
    }

    /// <summary>
    /// ValidateRequest is passed as a delegate and runs without building a message. An empty id is
    /// refused like a missing one, and ParamName tells which id it was. In the second case two ids
    /// are empty, and MessageId is the one reported.
    /// </summary>
    [Fact]
    public void Requests_with_missing_or_misleading_ids_are_refused()
    {
        Assert.Equal("ChannelId", Assert.Throws<ArgumentNullException>(
            new GetChannelMessagesRequest(session, "").ValidateRequest).ParamName);
        Assert.Equal("MessageId", Assert.Throws<ArgumentNullException>(
            new ClaimGiveawayRequest(session, "g", "", "").ValidateRequest).ParamName);
        Assert.Throws<ArgumentException>(new FulfillResourceReqRequest(session, "c", "i", 0, "u").ValidateRequest);
        // A URI drops the segment "..", so this would delete the group "join".
        Assert.Throws<ArgumentException>(() => Build(new JoinGroupRequest(session, "..")));
    }

    /// <summary>
    /// Finds the request types by reflection, so a new one is covered without a change here,
    /// provided that its name contains "Request" and it lies in the same namespace.
    /// </summary>
    [Fact]
    public void Every_request_describes_a_message()
    {
        var requests = typeof(HttpRequestParser).Assembly.GetTypes()
            .Where(type =>
                !type.IsAbstract && type.Name.Contains("Request") && type.Namespace == typeof(GetUsersRequest).Namespace
                && type.GetMethod("ValidateRequest") != null).ToArray();

        // Assert.All passes on an empty list, so the count makes sure that the filter still finds
        // the requests.
        Assert.True(requests.Length > 70, $"Only {requests.Length} requests were found.");
        Assert.All(requests, type => Assert.True(Attribute.IsDefined(type, typeof(HttpMethodAttribute)), type.Name));
    }

    private static JObject ReadExchange(string name) =>
        JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Backend", "Exchanges", $"{name}.json")));

    /// <summary>
    /// Returns the line that the tests compare. On the way it checks that Body equals the content
    /// really sent; both are null for a message without a body.
    /// </summary>
    private static string Build<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        using var message = Parse(request);
        Assert.Equal(message.Body, message.Message.Content?.ReadAsStringAsync().Result);
        return Describe(message.Method, message.RequestUri!.PathAndQuery, message.Message.Headers.Authorization, message.Body);
    }

    /// <summary>
    /// The server must be set before parsing, since the address and the key go into the message.
    /// The caller disposes the result.
    /// </summary>
    private static IHttpRequestMessage Parse<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        request.SetServerInfo("https", "example.com", 443, "example-server-key");
        return HttpRequestParser.ParseRequest(request);
    }

    /// <summary>
    /// Takes objects because recorded parts are JSON tokens and built ones are not. An absent
    /// authorization leaves two spaces in a row, which are merged: "POST /a  {}" becomes "POST /a
    /// {}". A Basic key has no dots and stays.
    /// </summary>
    private static string Describe(object method, object path, object? authorization, string? body) =>
        Token().Replace($"{method} {path} {authorization} {body}", "").Replace("  ", " ").Trim();

    /// <summary>
    /// Reflection on a derived type does not return private members of its base, so Size reaches
    /// the query only if the parser looks at the base types too.
    /// </summary>
    private abstract record PagedRequest : HttpRequestBase
    {
        [QueryParameter("size")] private int Size => 10;
    }

    /// <summary>
    /// Its members differ in visibility and in the part of the message they fill, so one request
    /// covers these cases together.
    /// </summary>
    [HttpGet]
    private record MarkedRequest([Header("Accept-Language")] string Language, [Header("X-Signature")] string? Signature)
        : PagedRequest
    {
        public override string RelativePath => "/v2rpc/marked";
        [QueryParameter("page")] internal int Page => 2;
        [Header("X-Hidden")] internal string Hidden => "hidden";
        [BodyParameter] protected object Body { get; } = new { a = 1 };
    }

    /// <summary>
    /// Has no method attribute of its own. The expected error shows that the parser does not accept
    /// the HttpGet of the base record.
    /// </summary>
    private sealed record UnmarkedRequest() : MarkedRequest("de", null);

    /// <summary>
    /// Matches three runs of letters, digits, underscores or hyphens joined by two dots, such as
    /// "a.b.c". A name with one dot, such as "example.com", is left alone.
    /// </summary>
    [GeneratedRegex(@"[\w-]+\.[\w-]+\.[\w-]+")]
    private static partial Regex Token();
}
