using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Game.Tests.Backend;

public sealed class RequestMessageTests
{
    private static readonly ServerInfo server = new("https", "example.com", 443, "key");
    private static readonly Session session = new("x.eyJleHAiOjg2NDAwLCJ1aWQiOiJ1MSIsInVzbiI6ImFubmEifQ.y", null, created: false);

    public static TheoryData<string, string, string?> Messages => new()
    {
        { Build(new AuthenticateRequest(new DeviceAuthInfo("device 1"), "a b", Create: true)),
            "POST /v2/account/authenticate/device?username=a%20b&create=true Basic a2V5Og==", """{"id":"device 1","vars":null}""" },
        { Build(new AuthenticateRequest(new GameCenterAuthInfo("b", "p", "u", "s", "g", "5"), "", Create: false)),
            "POST /v2/account/authenticate/gamecenter?create=false Basic a2V5Og==",
            """{"bundle_id":"b","player_id":"p","public_key_url":"u","salt":"s","signature":"g","timestamp_seconds":"5","vars":null}""" },
        { Build(new RefreshSessionRequest(AuthenticationType.Device, "t", null)),
            "POST /v2/account/session/refresh Basic a2V5Og==", """{"AuthenticationType":0,"token":"t","vars":null}""" },
        { Build(new UpdateCurrentAccountRequest(session, null, null, "de", null, null, "anna")), "PUT /v2/account Bearer",
            """{"avatar_url":null,"display_name":null,"lang_tag":"de","location":null,"timezone":null,"username":"anna"}""" },
        { Build(new GetUsersRequest(session, ["a", "b&c"])), "GET /v2/user?ids=a&ids=b%26c Bearer", null },
        { Build(new DeleteStorageObjectsRequest(session, [new StorageObjectIdentifier("c", "k")])),
            "PUT /v2/storage/delete Bearer",
            """{"object_ids":[{"collection":"c","key":"k","version":null,"user_id":null}]}""" },
        { Build(new MergeUserMetadataRequest(session, "text")), "PATCH /api/duskfall/v1/user Bearer", "\"text\"" },
        { Build(new GetCustomGameConfigRequest("lives_config")), "GET /api/duskfall/v1/game_custom_configs/lives_config", null },
        { Build(new LeaveGroupRequest(session, "../account?x=1")), "POST /v2/group/..%2Faccount%3Fx%3D1/leave Bearer", null },
        { Build(new CreateGroupRequest(session, "name")), "POST /api/duskfall/v1/groups Bearer", """{"name":"name","max_count":100}""" },
        { Build(new UpdateGroupExRequest(session, "id",
            RemoveFilters: new GroupFiltersModifier().ResetFilter(4).GetRemovedFilters())),
            "PUT /api/duskfall/v1/groups/id Bearer", """{"max_size":null,"remove_filters":[4]}""" },
        { Build(new GetGroupsRequest(session, Size: 30, Limit: null,
            Filters: new GroupFiltersQuery().SetFilter1(ComparisonOperation.GreaterOrEqual, 10))),
            "GET /api/duskfall/v1/groups?size=30&filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A3%2C%22value%22%3A10%7D Bearer",
            null },
        { Build(new GetUserGroupsRequest(session, "u", GroupUserState.Admin)),
            "GET /api/duskfall/v1/groups/list?id=u&state=1 Bearer", null },
    };

    [Theory, MemberData(nameof(Messages))]
    public void Attributes_describe_the_message(string message, string expected, string? body) =>
        Assert.Equal($"{expected} {body}".Trim(), message);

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

    [Fact]
    public void Every_request_describes_a_message()
    {
        var requests = typeof(HttpRequestParser).Assembly.GetTypes()
            .Where(type =>
                !type.IsAbstract && type.Name.Contains("Request") && type.Namespace == typeof(GetUsersRequest).Namespace
                && type.GetMethod("ValidateRequest") != null).ToArray();

        Assert.True(requests.Length > 70, $"Only {requests.Length} requests were found.");
        Assert.All(requests, type => Assert.True(Attribute.IsDefined(type, typeof(HttpMethodAttribute)), type.Name));
    }

    private static string Build<T>(HttpRequestBase<T> request)
    {
        using var message = HttpRequestParser.ParseRequest(request, server, "duskfall");
        var authorization = $"{message.Headers.Authorization}".Replace($" {session.AuthToken}", "");
        return $"{message.Method} {message.RequestUri!.PathAndQuery} {authorization} {message.Content?.ReadAsStringAsync().Result}"
            .Replace("  ", " ").Trim();
    }
}
