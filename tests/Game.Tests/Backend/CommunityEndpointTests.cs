/*
 * Checks how requests about groups, leaderboards, giveaways, mail and resources are written,
 * refused and answered. Calls go through the client and Host.Run, which drives them to their end,
 * so EventLog holds the sent requests in the order of the calls. Tests of replies put a JSON text
 * into the reply field first and look at the converted result. Two helpers serve request objects
 * built by hand: Send passes one through the client, and GetPath only builds its message and reads
 * the path.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Game.Tests.Backend;

/// <summary>Groups, leaderboards, mail, offers and resources.</summary>
public sealed class CommunityEndpointTests : ServiceCallTest
{
    /// <summary>
    /// Request objects take this converted session, while the client's own methods take the session
    /// itself. It is static because the static rows of IncompleteRequests need it.
    /// </summary>
    private static readonly Session player = session.ToCrvSession();

    [Fact]
    public void Arguments_are_sent_under_their_names()
    {
        // The second filter compares with null, and the query must still carry "value":null.
        // Field, comparison and value become one JSON object per filter, so GreaterOrEqual with 10
        // on filter 2 gives field 2, comparison 3, value 10.
        var filters = new GroupFiltersQuery().SetFilter2(ComparisonOperation.GreaterOrEqual, 10).SetFilter5(ComparisonOperation.Equal, null);
        Send(new GetGroupsRequest(player, "name", "sub", "en", 30, true, false, true,
            filters.Filters!.Values.Select(filter => filter.GetCrvFilter()), 5, "next", false, true));
        // Arguments left out here are absent from the query, except the limit, which becomes 50.
        Host.Run(() => client.ListGroupsExAsync(session, "name", isFull: true, hasFilters: false, checkUsersGroups: true, shuffleGroups: false));
        // The repeated "b" is sent once, and the order of first appearance stays: b, a, b becomes
        // ["b","a"].
        Host.Run(() => client.PromoteGroupUsersAsync(session, "id", GroupUserState.Admin, ["b", "a", "b"]));
        Host.Run(() => client.KickGroupUsersExAsync(session, "id", ["a", "b"], postMoreInfoToChat: true));
        Send(new WriteLeaderboardRecordRequest(player, "arena", new LeaderboardRecordUpdate()));
        // Null in place of the ids gives a bare DELETE without a query.
        Send(new DeleteNotificationsRequest(player, null));

        Assert.Equal(
        [
            "GET groups?name=name&subname=sub&lang_tag=en&size=30&open=true&is_full=false&check_users_groups=false&shuffle_groups=true"
                + "&has_filters=true&limit=5&cursor=next"
                + "&filter_fields=%7B%22field%22%3A2%2C%22comparison%22%3A3%2C%22value%22%3A10%7D"
                + "&filter_fields=%7B%22field%22%3A5%2C%22comparison%22%3A1%2C%22value%22%3Anull%7D",
            "GET groups?name=name&is_full=true&check_users_groups=true&shuffle_groups=false&has_filters=false&limit=50",
            """POST groups/id/promote {"state":1,"user_ids":["b","a"]}""",
            "POST /v2/group/id/kick?user_ids=a&user_ids=b&with_more_info=true",
            """POST /v2/leaderboard/arena {"operator":0,"metadata":null,"score":0,"subscore":0}""",
            "DELETE /v2/notification",
        ], EventLog);
    }

    [Fact]
    public void Metadata_is_text_or_any_object()
    {
        // Three forms of metadata end as a nested JSON object: an anonymous object, a JSON text,
        // which must not arrive as a quoted string, and a dictionary. Blank text counts as no
        // metadata and leaves the member out, whereas a missing max_size is written as null.
        Send(new CreateGroupRequest(player, "name", metadata: new { color = 1 }));
        Send(new UpdateGroupExRequest(player, "id", "name", metadata: """{"color":2}"""));
        Send(new WriteGroupMetadataRequest(player, "id", new Dictionary<string, int> { ["color"] = 3 }));
        Send(new WriteGroupMetadataRequest(player, "id", "  "));

        Assert.Equal(
        [
            """POST groups {"name":"name","max_count":100,"metadata":{"color":1}}""",
            """PUT groups/id {"name":"name","max_size":null,"metadata":{"color":2}}""",
            """PUT groups/id {"metadata":{"color":3}}""",
            "PUT groups/id {}",
        ], EventLog);
    }

    [Fact]
    public void Metadata_of_a_group_is_converted_once_and_keeps_texts_that_look_like_dates()
    {
        // Metadata arrives as JSON inside a string, so it is parsed a second time. Json.NET by
        // default turns such a text into a date, and writing it back would lose the ".0"; the
        // comparison below notices that.
        reply = """{"metadata":"{\"since\":\"2030-01-01T00:00:00.0Z\"}"}""";
        var group = Host.Run(() => client.CreateGroupExAsync(session, "name"));
        var metadata = group.GetDeserializedMetadata<JObject>()!;
        Assert.Equal("""{"since":"2030-01-01T00:00:00.0Z"}""", metadata.ToString(Formatting.None));
        Assert.Same(metadata, group.GetDeserializedMetadata<JObject>());
        // The first call decides the type. Its result is kept, so asking for another type casts
        // the kept JObject and fails, with no new conversion.
        Assert.Throws<InvalidCastException>(() => group.GetDeserializedMetadata<string[]>());
    }

    /// <summary>Some requests escape the id; the others expect that an id with a percent sign is escaped already.</summary>
    [Fact]
    public void Id_is_one_segment_of_the_path_and_escaped_once()
    {
        // The id holds a space, a slash and an escaped space, so each path shows which way it was
        // treated: "%20" becomes "%2520" where the request escapes everything and stays "%20"
        // where it is taken as escaped. The slash must become "%2F" in both, or the id would split
        // into two segments. The owner id does the same for a backslash, a question mark and a
        // hash sign.
        string[] paths =
        [
            GetPath(new JoinGroupRequest(player, "a b/c%20d")),
            GetPath(new DeleteGroupRequest(player, "a b/c%20d")),
            GetPath(new JoinLeaderboardRequest(player, "a b/c%20d")),
            GetPath(new LeaveGroupRequest(player, "a b/c%20d")),
            GetPath(new GetLeaderboardRecordsAroundOwnerRequest(player, "a b/c%20d", @"..\e?f#g")),
            GetPath(new GetGroupResourceReqRequest(player, "a b/c%20d")),
        ];
        Assert.Equal(
        [
            "/v2/group/a%20b%2Fc%2520d/join",
            "/v2/group/a%20b%2Fc%2520d",
            "/api/duskfall/v1/leaderboards/a%20b%2Fc%2520d/join",
            "/v2/group/a%20b%2Fc%20d/leave",
            "/v2/leaderboard/a%20b%2Fc%20d/owner/..%5Ce%3Ff%23g",
            "/api/duskfall/v1/groups/a%20b%2Fc%20d/request_resources/active",
        ], paths);
        // Dot segments are resolved when a URI is built, also when written as %2E, so such an id
        // would change the path to another one. It has to be refused.
        Assert.All(["..", ".", "%2E%2e"], id =>
            Assert.Throws<ArgumentException>(() => GetPath(new GetLeaderboardRecordsRequest(player, id))));
    }

    /// <summary>
    /// Each row pairs the check of one request with the name it must report. Building the request
    /// does not throw, only the check does. Empty text counts as missing just like null. Where
    /// several values are missing, the row also fixes the order: the first one lacks id and users
    /// and must report "Id".
    /// </summary>
    public static TheoryData<Action, string> IncompleteRequests => new()
    {
        { new KickGroupUsersRequest(player, "", null!).ValidateRequest, "Id" },
        { new KickGroupUsersRequest(player, "id", null!).ValidateRequest, "UserIds" },
        { new BanGroupUsersRequest(player, "id", null!).ValidateRequest, "Users" },
        { new JoinLeaderboardRequest(player, "").ValidateRequest, "LeaderboardName" },
        { new GetMailRequest(player, null!).ValidateRequest, "Versions" },
        { new CreateGiveawayRequest(player, "", null!).ValidateRequest, "RequestBody" },
        { new FulfillResourceReqRequest(player, "channel", "life", 0, "").ValidateRequest, "RecipientUserId" },
        { new ClaimGiveawayRequest.Body("", "").Validate, "MessageId" },
        { new ClaimGiveawayRequest(player, "", "message", "").ValidateRequest, "UserId" },
    };

    [Theory, MemberData(nameof(IncompleteRequests))]
    public void Incomplete_request_is_refused(Action validate, string missing) =>
        Assert.Equal(missing, Assert.Throws<ArgumentNullException>(validate).ParamName);

    [Fact]
    public void Wrong_argument_fails_the_task_and_not_the_call()
    {
        // "[1]" is valid JSON but no object, so it is refused like text that is no JSON.
        var unreadable = new Func<Task>[]
        {
            () => client.UpdateGroupExAsync(session, "id", metadata: "no JSON"),
            () => client.WriteGroupMetadataAsync(session, "id", "[1]"),
        };
        // The casts of null pick the overload that takes a channel result, because another one
        // takes the channel as text.
        var missing = new Func<Task>[]
        {
            () => client.JoinGroupExclusivelyAsync(session, null!),
            () => client.PromoteGroupUsersAsync(session, "id", GroupUserState.Admin, null!),
            () => client.JoinLeaderboardAsync(session, null!),
            () => client.CreateResourceRequestAsync(session, (IBuildChannelResult)null!, "life"),
            () => client.SendRequestedResourceAsync(session, (IBuildChannelResult)null!, "life", 1, "anna"),
        };
        // An exception thrown by the call itself would escape the lambda and fail the test.
        // Nothing waits for the task, so it must have failed already on return; otherwise
        // Exception is null. It wraps the cause in an AggregateException, hence InnerException.
        Assert.All(unreadable, call => Assert.IsType<FormatException>(call().Exception?.InnerException));
        Assert.All(missing, call => Assert.IsType<ArgumentNullException>(call().Exception?.InnerException));
        Assert.Empty(EventLog);
    }

    [Fact]
    public void List_that_the_reply_lacks_is_missing_except_that_of_a_group_search()
    {
        Assert.Empty(Host.Run(() => client.ListGroupsExAsync(session)).Groups);
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.ListUserGroupsExAsync(session, "anna")));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.ListGroupUsersExAsync(session, "id")));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.ListLeaderboardsAsync(session)));
        // Called directly, the executor hands on the missing list as null and does not throw.
        Assert.Null(Host.Run(() => NakamaMethodExecutor.Instance.ListNotificationsAsync(client, session, 1, null, null, default))!.Notifications);
        Assert.Null(Host.Run(() => NakamaMethodExecutor.Instance.ListLeaderboardRecordsAsync(
            client, session, "arena", [], null, 1, null, null, default))!.Records);
        // A list that is null in the reply is treated like an absent one.
        reply = """{"groups":null,"metadata":{}}""";
        Assert.Empty(Host.Run(() => client.ListGroupsExAsync(session)).Groups);
        Assert.Null(Host.Run(() => client.CreateGiveawayAsync(session, "id", 1, 1)).Metadata!.WinnerUserIds);
    }

    [Theory, InlineData(""), InlineData("null")]
    public void Empty_reply_has_no_result(string empty)
    {
        reply = empty;
        Assert.Null(Host.Run(() => client.CreateGiveawayAsync(session, "id", 1, 1)).Metadata);
        Assert.Null(Host.Run(() => client.TradeResourceAsync(session, 1, 1, 1)).ClientRewardJson);
        Assert.Null(Host.Run(() => client.GetResourceRequestAsync(session)));
        // The reply names no amount, so the result carries the 5 that was passed in.
        Assert.Equal(5, Host.Run(() => client.SendRequestedResourceAsync(session, "channel", "life", 5, "anna"))!.Amount);
        Assert.Null(Host.Run(() => client.AddGroupUsersExclusivelyAsync(session, "id", ["anna"])).Errors);
        Assert.ThrowsAny<Exception>(() => Host.Run(() => client.GetGroupResourceRequestsAsync(session, "id")));
        Assert.ThrowsAny<Exception>(() => Host.Run(() => client.CreateGroupExAsync(session, "name")));
        Assert.ThrowsAny<Exception>(() => Host.Run(() => client.FetchLettersAsync(session)));
        Assert.ThrowsAny<Exception>(() => Host.Run(() => client.FetchOffersAsync(session)));
    }

    [Fact]
    public void Leaderboard_lists_its_leagues()
    {
        reply = """
            {"leaderboards":[
                {"id":"1","reset":{"Schedule":"0 0 * * 1","Shuffle":true},"start_time":"2030-01-01T00:00:00Z",
                    "settings":[{"Divisions":{"Number":4,"PlayersNumber":50},"PromoteNumber":10,"RewardTopN":3}]},
                {"id":"2","settings":[]},
                {"id":"3"}]}
            """;
        var leaderboards = Host.Run(() => client.ListLeaderboardsAsync(session));
        var league = Assert.Single(leaderboards[0].Leagues!);
        Assert.Equal((4, 50, 10, 3), (league.Divisions.Number, league.Divisions.PlayersNumber, league.PromoteNumber, league.RewardTop));
        Assert.Equal(("0 0 * * 1", true), (leaderboards[0].ResetSettings!.Schedule, leaderboards[0].ResetSettings!.Shuffle));
        // Equality of DateTime compares the ticks and ignores the kind, so this fails if the UTC
        // time is shifted to a local zone.
        Assert.Equal(new DateTime(2030, 1, 1), leaderboards[0].StartTime);
        Assert.Null(leaderboards[1].ResetSettings);
        // An empty settings list gives no leagues, while absent settings give null, and callers
        // can tell the two apart.
        Assert.Empty(leaderboards[1].Leagues!);
        Assert.Null(leaderboards[2].Leagues);
    }

    [Fact]
    public void Missing_limits_and_filters_are_not_written()
    {
        Assert.Equal("""{"requestTimeLimit":5}""", JsonConvert.SerializeObject(new ResourceRequestConfig { Period = 5 }));
        Assert.Equal("""{"2":1}""", JsonConvert.SerializeObject(new GroupFilterList { Filter2 = 1 }));
    }

    [Fact]
    public void Last_operation_on_a_filter_counts()
    {
        var modifier = new GroupFiltersModifier().ResetAllFilters();
        Assert.Null(modifier.GetFilters());
        // Setting a filter takes it off the removed ones and resetting puts it back. All five
        // start as removed; 3, 5 and 1 are set, then 1 is reset, which leaves 1, 2 and 4 removed.
        modifier.SetFilter3(7).SetFilter5("abc").SetFilter1(1).ResetFilter1();
        Assert.Equal("""{"3":7,"5":"abc"}""", modifier.GetFilters()!.ToString(Formatting.None));
        Assert.Equal([1, 2, 4], modifier.GetCrvRemovedFilters()!.Order());
        // After filters were set, a full reset leaves an empty object, not the null of a fresh
        // modifier.
        Assert.Equal("{}", modifier.ResetAllFilters().GetFilters()!.ToString(Formatting.None));
    }

    /// <summary>
    /// Drops the response, for tests that look only at EventLog.
    /// </summary>
    private void Send<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() =>
        Host.Run(() => client.Send(session, request, null, default));

    private static string GetPath<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        // The server must be set before parsing, since the URI is built from it. AbsolutePath
        // keeps the escapes and leaves out the query.
        request.SetServerInfo("https", "example.com", 443, "key");
        using var message = HttpRequestParser.ParseRequest(request);
        return message.RequestUri!.AbsolutePath;
    }
}
