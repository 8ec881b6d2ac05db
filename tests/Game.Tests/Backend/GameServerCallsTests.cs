/*
 * Checks how client calls turn their arguments into requests and the server's replies into
 * results. Most tests set the inherited reply to the body that the following calls receive, run a
 * call on the host, and look at the result or at EventLog, where the requests appear in order. A
 * reply stays in force until it is replaced, so the order of assignments and calls matters. The
 * tests of the storage record and of the retry waits send no request at all.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Game.Tests.Backend;

/// <summary>The calls that do more than pass their arguments on.</summary>
public sealed class GameServerCallsTests : ServiceCallTest
{
    [Fact]
    public void Defaults_are_sent()
    {
        Host.Run(() => client.ListGroupsExAsync(session));
        Host.Run(() => client.CreateGroupExclusivelyAsync(session, "name", metadata: """{"color":1}"""));
        // Setting and resetting travel separately: filter 1 becomes the entry "1":3 in filters,
        // and the reset of filter 2 becomes the number 2 in remove_filters.
        var filters = new GroupFiltersModifier().SetFilter1(3).ResetFilter2();
        Host.Run(() => client.UpdateGroupExAsync(session, "id", filters: filters));
        // Letters arrive as a JSON array, so the reply has to change before this call.
        reply = "[]";
        Host.Run(() => client.FetchLettersAsync(session));

        // The caller gave neither the limits nor the exclusive flag. Metadata passed as text must
        // arrive as a nested object, not as a quoted string.
        Assert.Equal(
        [
            "GET groups?limit=50",
            """POST groups {"name":"name","max_count":100,"exclusive":true,"metadata":{"color":1}}""",
            """PUT groups/id {"max_size":null,"filters":{"1":3},"remove_filters":[2]}""",
            "GET mails/list?versions=1",
        ], EventLog);
    }

    [Fact]
    public void Credentials_are_sent_under_their_names()
    {
        Host.Run(() => NakamaMethodExecutor.Instance.LinkGameCenterAsync(client, session, "bundle", "player", "url", "salt", "signature", "42", null, default));
        Host.Run(() => NakamaMethodExecutor.Instance.LinkFacebookAsync(client, session, "token", null, null, default));
        // An explicit sync value goes into the query, not into the body, while the Facebook call
        // without one has no query.
        Host.Run(() => NakamaMethodExecutor.Instance.LinkSteamAsync(client, session, "token", sync: false, null, default));
        Host.Run(() => NakamaMethodExecutor.Instance.UnlinkEmailAsync(client, session, "a@b.c", "password", null, default));
        // The first expected entry is a single line: a raw string leaves out its last line break,
        // so the two halves join directly.
        Assert.Equal(
        [
            """
            POST /v2/account/link/gamecenter {"bundle_id":"bundle","player_id":"player","public_key_url":"url",
            """ + """
            "salt":"salt","signature":"signature","timestamp_seconds":"42","vars":null}
            """,
            """POST /v2/account/link/facebook {"token":"token","vars":null}""",
            """POST /v2/account/link/steam?sync=false {"token":"token","vars":null}""",
            """POST /v2/account/unlink/email {"email":"a@b.c","password":"password","vars":null}""",
        ], EventLog);
    }

    [Fact]
    public void User_who_was_not_added_to_a_group_is_an_error()
    {
        // This call passes with the default reply. Afterwards a reply that maps the user to a
        // reason becomes an exception with that reason as its message, and a "null" reply is an
        // error too.
        Host.Run(() => client.AddGroupUserExclusivelyAsync(session, "group", "anna"));
        reply = """{"anna":"The group is full."}""";
        var error = Assert.Throws<CrvException>(
            () => Host.Run(() => client.AddGroupUserExclusivelyAsync(session, "group", "anna")));
        Assert.Equal("The group is full.", error.Message);
        reply = "null";
        Assert.Throws<CrvException>(() => Host.Run(() => client.AddGroupUserExclusivelyAsync(session, "group", "anna")));
    }

    [Fact]
    public void Resource_requests_without_details_count_as_none()
    {
        reply = """{"messageId":"1"}""";
        Assert.Null(Host.Run(() => client.GetResourceRequestAsync(session)));
        // Of three entries one counts: the first has metadata, even if empty, the second has none
        // and the third is null.
        reply = """[{"messageId":"1","metadata":{}},{"messageId":"2"},null]""";
        Assert.Equal("1", Assert.Single(
            Host.Run(() => client.GetGroupResourceRequestsAsync(session, "group")).RequestList).MessageId);
        // Creating a request turns a "null" reply into an empty object, whereas the configuration
        // call below passes null on from the same reply.
        reply = "null";
        Assert.True(Assert.IsType<ResourceRequestData>(
            Host.Run(() => client.CreateResourceRequestAsync(session, "channel", "life"))).IsEmpty);
        Assert.Null(Host.Run(() => client.GetCustomGameConfigJsonAsync("lives_config")));
    }

    [Fact]
    public void Changed_letter_changes_its_hash_and_that_of_the_list()
    {
        reply = """[{"id":"1","read":false},{"id":"2","extra":{"mail_id":"m"}}]""";
        var before = Host.Run(() => client.FetchLettersAsync(session));
        // "false" occurs in the first letter alone, so the second must keep its hash while the
        // hash of the list changes.
        reply = reply.Replace("false", "true");
        var after = Host.Run(() => client.FetchLettersAsync(session));

        Assert.NotEqual(before.Hash, after.Hash);
        Assert.NotEqual(before.Letters[0].Hash, after.Letters[0].Hash);
        Assert.Equal(before.Letters[1].Hash, after.Letters[1].Hash);
        // The payload is built from the letter's extra data, and fields that the server did not
        // send are written as null.
        Assert.Equal("""{"mail_id":"m","uid":null,"name":null,"id":null}""", after.Letters[1].TrackingPayload);
    }

    [Fact]
    public void Hash_covers_the_JSON_of_the_letter_without_its_hash()
    {
        reply = """[{"id":"1","expired_at":"2030-01-01T00:00:00Z"}]""";
        var letters = Host.Run(() => client.FetchLettersAsync(session));

        // The text that is hashed: Hash itself is still null, absent fields have their defaults,
        // and the date keeps its spelling. The list hash covers the same text in brackets, so it
        // does not depend on the hashes of the letters.
        const string json = """
            {"Hash":null,"id":"1","title":null,"description":null,"attachment":null,"expired_at":"2030-01-01T00:00:00Z",
            """ + """
            "read":false,"claimed":false}
            """;
        Assert.Equal((Hash($"[{json}]"), Hash(json)), (letters.Hash, letters.Letters[0].Hash));

        static string Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }

    [Fact]
    public void Offer_converts_its_loot_once()
    {
        reply = """[{"id":"1","start":86400,"loot":[1,2],"customData":{"color":"red"}}]""";
        var offer = Assert.IsType<OfferModel>(Assert.Single(Host.Run(() => client.FetchOffersAsync(session)).Offers));
        // Custom data is replaced before its first conversion, so the new value counts. Loot is
        // replaced after it, so the converted [1, 2] is returned again although the raw Loot is
        // already [3].
        offer.CustomData = new JObject { ["color"] = "blue" };
        Assert.Equal("blue", offer.GetDeserializedCustomData<Dictionary<string, string>>()!["color"]);
        Assert.Equal([1, 2], offer.GetDeserializedLoot<int[]>()!);
        offer.Loot = new JArray(3);
        Assert.Equal([1, 2], offer.GetDeserializedLoot<int[]>()!);
        // The start is in seconds since 1970: 86400 is one day, which gives January 2.
        Assert.Equal((new DateTime(1970, 1, 2), "[3]"), (offer.StartAt, offer.Loot.ToString(Formatting.None)));
    }

    [Fact]
    public void Storage_write_record_identifies_the_game()
    {
        var record = new CrvApiWriteStorageObjectsRequest();
        // The constructor takes no arguments and has to fill in all three values itself.
        Assert.Equal(("duskfall", Host.DeviceInfo.Id, 1), (record.AppKey, record.DeviceId, record.Level));
    }

    [Fact]
    public void Longest_wait_between_attempts_doubles()
    {
        var waits = new List<(int Number, RetryRecord Retry)>();
        // This jitter subtracts the number of earlier attempts, which makes its inputs visible:
        // 300-0, 600-1 and 1200-2 give 300, 599 and 1198. Doubling starts from the wait before
        // jitter; otherwise the third would begin at 1198, not 1200.
        var settings = new NakamaRetrySettings(new RetryHistory("token", new RetryConfiguration(BaseDelayMs: 300, MaxAttempts: 5)
        {
            Jitter = (earlier, backoff, _) => backoff - earlier.Count,
            RetryListener = (number, retry) => waits.Add((number, retry)),
        }));

        Assert.Equal([300, 599, 1198], Enumerable.Range(0, 3).Select(_ => settings.GetNextRetryInterval()));
        Assert.Equal([(1, new(300, 300)), (2, new(600, 599)), (3, new(1200, 1198))], waits);
    }

    [Fact]
    public void Sent_resources_exclude_what_the_recipient_could_not_take()
    {
        reply = """{"itemsReturned":2}""";
        // Five were sent and two came back, so three count as delivered.
        Assert.Equal(new SendRequestedResourceResult(Amount: 3, ReturnedAmount: 2),
            Host.Run(() => client.SendRequestedResourceAsync(session, "channel", "life", 5, "anna")));
        Assert.Single(EventLog);
        // An amount of zero returns null without a request, so EventLog still holds the one from
        // before.
        Assert.Null(Host.Run(() => client.SendRequestedResourceAsync(session, "channel", "life", 0, "anna")));
        Assert.Single(EventLog);
    }
}
