/*
 * Replays recorded exchanges against one LocalGameServer and compares the status and body of each
 * reply with the recording. CreateMessage builds the request and Compare walks through the reply.
 * Compare also notes in liveValues which live id or token stands for a recorded one, and
 * CreateMessage puts these into later requests, so the exchanges depend on their order. A separate
 * test runs the server program on an occupied port.
 */
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Skirmish.GameServer;

namespace Skirmish.Game.Tests.Backend;

/// <summary>Compares the development server with exchanges recorded from a real one.</summary>
public sealed partial class RecordedExchangesTests
{
    /// <summary>The live value of each recorded one that differs in every run.</summary>
    private readonly Dictionary<string, string> liveValues = [];

    [Fact]
    public async Task The_server_answers_like_the_recorded_one()
    {
        using var server = new LocalGameServer(new ServerOptions { ServerKey = "example-server-key", MaxRequestBytes = 262_144 });
        using var client = new HttpClient { BaseAddress = new Uri(server.Address) };
        // Sorted by name, since later exchanges use values from earlier replies. The first file
        // describes the format and is skipped.
        var files = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Backend", "Exchanges")).Order().Skip(1).ToArray();
        // Without this check, files missing from the output folder would just shorten the loop.
        Assert.Equal(39, files.Length);

        foreach (var file in files)
        {
            var exchange = JObject.Parse(await File.ReadAllTextAsync(file));
            // This one needs an expired token.
            if (exchange.ContainsKey("before")) continue;
            var expected = exchange["response"]!;

            using var reply = await client.SendAsync(CreateMessage(exchange["request"]!));

            var body = JObject.Parse(await reply.Content.ReadAsStringAsync());
            var name = Path.GetFileNameWithoutExtension(file);
            // The name stands on both sides so that a failure tells which exchange it belongs to.
            Assert.Equal((name, (int)expected["status"]!), (name, (int)reply.StatusCode));
            Compare(expected["body"]!, body, name);
        }
    }

    [Fact]
    public void Server_on_a_port_in_use_ends_without_an_exception()
    {
        using var server = new LocalGameServer(new ServerOptions());
        // GetTempFileName creates the file, so it is deleted to leave an unused path.
        var stateFile = Path.GetTempFileName();
        File.Delete(stateFile);
        var main = typeof(LocalGameServer).Assembly.EntryPoint!;
        // The running server holds the port, so the program has to return 1. An exception in it
        // would come out of Invoke and fail the test.
        Assert.Equal(1, main.Invoke(null, [new[] { stateFile, $"{new Uri(server.Address).Port}" }]));
        File.Delete(stateFile);
    }

    /// <summary>
    /// The replacements work on the JSON text of the whole request and so reach path, authorization
    /// and body alike. "&lt;x*5&gt;" becomes "xxxxx".
    /// </summary>
    private HttpRequestMessage CreateMessage(JToken recorded)
    {
        var text = $"{recorded}";
        foreach (var (old, live) in liveValues) text = text.Replace(old, live);
        text = LongText().Replace(text, match => new string('x', int.Parse(match.Groups[1].Value)));
        var request = JObject.Parse(text);
        var message = new HttpRequestMessage(new HttpMethod((string)request["method"]!), (string)request["path"]!);
        if ((string?)request["authorization"] is { } authorization)
            message.Headers.TryAddWithoutValidation("Authorization", authorization);
        // A recorded object is sent as JSON, a recorded string as its bare text without quotes.
        if (request["body"] is { } body) message.Content = new StringContent($"{body}", Encoding.UTF8);
        return message;
    }

    /// <summary>
    /// The path grows on the way down, as in "name.account.user". It labels failures and lets
    /// IsLive recognise members.
    /// </summary>
    private void Compare(JToken expected, JToken actual, string path)
    {
        Assert.Equal((path, expected.Type), (path, actual.Type));
        if (expected is JObject members)
        {
            var live = (JObject)actual;
            Assert.Equal(Names(members), Names(live));
            foreach (var (name, value) in members) Compare(value!, live[name]!, $"{path}.{name}");
        }
        else if (expected is JArray)
        {
            // Zip stops at the shorter list, so the lengths are compared first. Sorting by "key"
            // makes the order of keyed items irrelevant.
            Assert.Equal(expected.Count(), actual.Count());
            foreach (var (first, second) in InOrder(expected).Zip(InOrder(actual))) Compare(first, second, $"{path}[]");
        }
        else if (IsLive((string?)expected, path)) liveValues[(string)expected!] = (string)actual!;
        else Assert.Equal($"{path}: {expected}", $"{path}: {actual}");

        static IEnumerable<string> Names(JObject json) => json.Properties().Select(member => member.Name).Order();
        static IEnumerable<JToken> InOrder(JToken list) => list.OrderBy(item => (string?)item["key"]);
    }

    /// <summary>
    /// The exception for "second_player" limits just the last condition, as &amp;&amp; binds
    /// tighter than ||. That username is therefore compared literally.
    /// </summary>
    private static bool IsLive(string? recorded, string path) =>
        recorded == "<any text>" || Guid.TryParseExact(recorded, "D", out _)
        || LiveMember().IsMatch(path) && recorded != "second_player";

    [GeneratedRegex(@"\.(token|refresh_token|cursor|create_time|update_time|username)$")]
    private static partial Regex LiveMember();

    [GeneratedRegex(@"<x\*(\d+)>")]
    private static partial Regex LongText();
}
