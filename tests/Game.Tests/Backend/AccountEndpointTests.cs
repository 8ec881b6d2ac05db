/*
 * Pins down what the backend client sends and how it reads replies. Tests call client inside
 * Host.Run, which waits for the result, and then compare EventLog, the requests sent in order, or
 * the returned value. Setting reply chooses the text that the next calls receive. Many
 * expectations fix the exact exception type or null result, since code that calls the client can
 * depend on them.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Game.Tests.Backend;

/// <summary>Accounts, log-ins, stored objects, channels and configurations.</summary>
public sealed class AccountEndpointTests : ServiceCallTest
{
    private static readonly Session player = session.ToCrvSession();

    [Fact]
    public void Only_incomplete_requests_are_refused()
    {
        Assert.Equal("ArgumentNullException AuthInfo", Validate(new AuthenticateRequest(null!, "anna", create: true)));
        // An empty name is refused just like a missing one. With both arguments empty, the service
        // name is the one reported.
        Assert.Equal("ArgumentNullException ServiceName", Validate(new ForceLinkRequest(player, "", "")));
        Assert.Equal("ArgumentNullException RequestBody", Validate(new BlockUsersRequest(player, RequestBody: null!)));
        Assert.Equal("ArgumentNullException ChannelId", Validate(new DeleteChannelMessageRequest(player, "", null!)));
        // The account updates report a missing body with the plain ArgumentException, unlike the
        // requests above.
        Assert.Equal("ArgumentException RequestBody", Validate(new UpdateCurrentAccountRequest(player, null!)));
        Assert.Equal("ArgumentException RequestBody", Validate(new UpdateCurrentAccountExRequest(player, null!)));
        Assert.Equal("ArgumentException RequestBody", Validate(new UpdateCurrentUserRatingRequest(player, null!)));
        // These accept missing values, so their validation must not become stricter.
        Assert.All(
        [
            Validate(new LogoutRequest(null!, null!)), Validate(new RefreshSessionRequest(null!, null)),
            Validate(new GetStorageObjectsRequest(player, objectIds: null!)),
            Validate(new WriteStorageObjectsRequest(player, objects: null!)),
            Validate(new DeleteStorageObjectsRequest(player, RequestBody: null)),
        ], Assert.Empty);

        static string Validate<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
        {
            // The cast makes the test fail on an exception that is not an ArgumentException.
            // ArgumentNullException derives from it and keeps its own name in the result.
            var error = (ArgumentException?)Record.Exception(request.ValidateRequest);
            return error == null ? "" : $"{error.GetType().Name} {error.ParamName ?? error.Message}";
        }
    }

    [Fact]
    public void Log_in_and_log_out_send_each_value_under_its_name()
    {
        var logout = new LogoutRequest("access", "refresh");
        // Both constructors take the access token first. The tokens are plain strings, so the
        // compiler would not notice if they were swapped.
        Assert.Equal(logout, new LogoutRequest(new LogoutRequest.Body("access", "refresh")));
        Assert.Equal("Bearer access", logout.AuthHeader);
        Host.Run(() => client.Send(null, logout, null, default));
        Host.Run(() => client.Send(
            null, new AuthenticateRequest(new CustomAuthInfo("id"), "anna b", create: false, sync: true), null, default));

        // The name is escaped in the query, and missing vars are written as null instead of being
        // left out.
        Assert.Equal(
        [
            """POST /v2/session/logout {"refresh_token":"refresh","token":"access"}""",
            """POST /v2/account/authenticate/custom?create=false&username=anna%20b&sync=true {"id":"id","vars":null}""",
        ], EventLog);
    }

    [Fact]
    public void Calls_send_each_argument_under_its_name()
    {
        // The arguments of a call all differ, so two that change places show up in the log.
        Host.Run(() => client.ForceLinkAsync(session, "service", "id"));
        Host.Run(() => client.UpdateAccountExAsync(session, "user", "display", "avatar", "de", "place", "zone"));
        Host.Run(() => client.BlockUsersAsync(session, ["a", "b"]));
        Host.Run(() => client.UnblockUsersAsync(session, null, ["anna"]));
        Host.Run(() => client.RemoveChannelMessageAsync(session, "channel", "message"));
        // The user id is given but sent as null, as the last expected line shows.
        Host.Run(() => client.DeleteAllStorageExceptAsync(session, [new NakamaStorageObjectId("c", "k", "v", "user")]));

        // The two raw strings of the PUT line join without a line break, because a raw string does
        // not include the one before its closing quotes.
        Assert.Equal(
        [
            "POST login/force_link?serviceName=service&serviceId=id",
            """
            PUT user/profile {"avatar_url":"avatar","display_name":"display","lang_tag":"de","location":"place",
            """ + """
            "timezone":"zone","username":"user"}
            """,
            """POST users/block {"ids":["a","b"],"usernames":null}""",
            """POST users/unblock {"ids":null,"usernames":["anna"]}""",
            """DELETE channel/channel/message {"message_id":"message","persistent":null}""",
            """DELETE storage/except {"storages":[{"collection":"c","key":"k","version":"v","user_id":null}]}""",
        ], EventLog);
    }

    [Fact]
    public void Missing_members_of_a_reply_stay_null()
    {
        Assert.Null(Host.Run(() => client.GetServerInfoAsync(session)).GoVersion);
        Assert.Null(Host.Run(() => client.ListChannelMessagesAsync(session, "channel"))!.Messages);
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        // Here a missing member is an error, while the calls above turn it into null.
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.ListUsersStorageDeclarationsAsync(session, 10)));
        reply = """{"users":[],"go":"1.2"}""";
        // An empty list of users means the same as no list: the user was not found.
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        Assert.Equal("1.2", Host.Run(() => client.GetServerInfoAsync(session)).GoVersion);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("")]
    public void Reply_without_a_record_is_null_or_an_error(string text)
    {
        reply = text;
        Assert.Null(Host.Run(() => client.ListChannelMessagesAsync(session, "channel")));
        Assert.Null(Host.Run(() => client.GetBlockedUserIdsAsync(session)));
        Assert.Null(Host.Run(() => client.GetUserAsync(session, "nobody")));
        Assert.Null(Host.Run(() => client.GetCustomGameConfigAsync<Config>("lives_config")));
        // A value type cannot be null, so the caller gets 0 and cannot tell it from a configured
        // 0.
        Assert.Equal(0, Host.Run(() => client.GetCustomGameConfigAsync<int>("limit")));
        // The raw text is passed on: an empty reply stays empty, and the JSON null becomes a null
        // string.
        Assert.Equal(text == "" ? "" : null, Host.Run(() => client.GetCustomGameConfigJsonAsync("lives_config")));
        // A missing record gives another exception type here than a record without its member,
        // which gives ArgumentNullException.
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.ListUsersStorageDeclarationsAsync(session, 10)));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.GetServerInfoAsync(session)));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.BuildChannelAsync(session, "group", 3)));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.UpdateAccountExAsync(session, "anna")));
        Assert.Throws<ArgumentNullException>(() => Host.Run(() => client.GetUserPurchaseDataAsync(session)));
    }

    /// <summary>
    /// The server's date 0001-01-01 is the smallest DateTime and stands for no purchase, so it must
    /// become null, just like a missing member. Otherwise a player who bought nothing would appear
    /// to have bought in year 1.
    /// </summary>
    [Theory]
    [InlineData("""{"last_purchase_time":"0001-01-01T00:00:00Z"}""", null)]
    [InlineData("""{"last_purchase_time":"2030-01-01T00:00:00Z"}""", 2030)]
    [InlineData("{}", null)]
    public void Smallest_date_means_no_purchase(string data, int? year)
    {
        reply = data;
        Assert.Equal(year, Host.Run(() => client.GetUserPurchaseDataAsync(session)).LastTime?.Year);
    }

    /// <summary>
    /// C# records print their public members by default, so a record that gains a token or password
    /// must keep it out of its text, or it could end up in logs. Concat calls ToString on each
    /// object.
    /// </summary>
    [Fact]
    public void Text_of_a_record_contains_no_credentials() => Assert.DoesNotContain("secret", string.Concat(
        new EmailAuthInfo("secret", "secret"), new LogoutRequest.Body("secret", "secret"),
        new RefreshSessionRequest.Body("secret", null), new WebApiSession(false, "secret", "secret"),
        new AccountDevice("secret", null), new LogoutRequest("secret", "secret")));

    [Fact]
    public void Configuration_replaces_a_default_with_null()
    {
        reply = """{"Title":null,"Start":"2030-01-01T00:00:00Z"}""";
        // An explicit null must win over the initial value "Lives". Start looks like a date but is
        // compared as text, so it has to arrive unchanged.
        Assert.Equal(new Config { Title = null, Start = "2030-01-01T00:00:00Z" },
            Host.Run(() => client.GetCustomGameConfigAsync<Config>("lives_config")));
    }

    [Fact]
    public void Nothing_is_deleted_if_an_exception_is_null()
    {
        // The call deletes everything but the listed objects, so it must fail before sending
        // anything; dropping a null entry could delete an object that was meant to stay.
        Assert.Throws<NullReferenceException>(() => Host.Run(() => client.DeleteAllStorageExceptAsync(session, [null!])));
        Assert.Empty(EventLog);
    }

    /// <summary>
    /// A record, so that Assert.Equal compares the values and not the references.
    /// </summary>
    private sealed record Config
    {
        public string? Title { get; init; } = "Lives";
        public string? Start { get; init; }
    }
}
