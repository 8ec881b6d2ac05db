using Microsoft.AspNetCore.Http;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Data.Users;
using Skirmish.GameServer;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;

namespace Skirmish.Playtest;

public enum ServerFault
{
    None,
    Slow,

    /// <summary>Closes every connection without reading the request.</summary>
    NoConnection,

    /// <inheritdoc cref="PlaytestServer.DropReply"/>
    LostReplies,

    RefusedUploads,

    /// <summary>Accepts connections but does not answer until the fault ends.</summary>
    NoReplies,

    /// <summary>Like <see cref="NoReplies"/>, but only for requests that read the player's progress.</summary>
    NoProgress,
}

/// <summary>A game server in this process. Its accounts and cloud saves are deleted with it.</summary>
public sealed class PlaytestServer : IDisposable
{
    // Real time, in which a headless game plays several seconds.
    private const double MaxDelaySeconds = 0.1;

    private readonly LocalGameServer server;
    private volatile ServerFault fault;

    public PlaytestServer() => server = new LocalGameServer(new ServerOptions { Intercept = Intercept });

    public ServerFault Fault
    {
        get => fault;
        set => fault = value;
    }

    /// <summary>The name of the simulated platform account. If empty, the player signs in with an e-mail address.</summary>
    public string PlatformUser { get; init; } = "Anna";

    /// <summary>In seconds of the game; 0 means no limit, because headless frames run faster than the server answers.</summary>
    public int SignInTimeout { get; set; }

    /// <summary>Lets the game use this server, and upload changes every second.</summary>
    /// <param name="options">The options of the game.</param>
    /// <param name="waitsForSync">Whether the start and the menu wait until the progress is synchronized. They otherwise go on after
    /// the usual time, and headless frames run faster than the server answers.</param>
    public HostOptions Connect(HostOptions options, bool waitsForSync) => options with
    {
        Start = host =>
        {
            TarnWrapper.Initialize();
            Halvor.gameConfig.cloud_save = waitsForSync
                ? """{"awaitTimeStart": 1e6, "awaitTimeRepeat": 1e6, "saveToCloudDelay": 1}""" : """{"saveToCloudDelay": 1}""";
            GameSettings.Current = GameSettings.Current with
            {
                Server = new GameServerSettings(new Uri(server.Address), server.Key)
                {
                    ProbeTimeout = 0,
                    MaxStartDelay = double.PositiveInfinity,
                    SignInTimeout = SignInTimeout,
                },
                PlatformUser = PlatformUser,
            };
            options.Start!(host);
        },
    };

    /// <summary>Whether the current fault explains an error that the game has logged.</summary>
    public bool Explains(LogEntry error) => fault != ServerFault.None && error.Text == CloudSaveService.NotLoadedMessage;

    /// <summary>Reads the player's record in the cloud save of each account.</summary>
    public IEnumerable<User> ReadUsers() =>
        server.ReadObjects("user_data").Select(text => JObject.Parse(text)["data"]?["user"]?.ToObject<User>()).OfType<User>();

    public void Dispose() => server.Dispose();

    /// <summary>Carries out the request, but closes the connection before the reply.</summary>
    public static async Task DropReply(HttpContext context, Func<Task> answer)
    {
        context.Response.Body = Stream.Null;
        await answer();
        context.Abort();
    }

    private async Task Intercept(HttpContext context, Func<Task> answer)
    {
        switch (fault)
        {
            case ServerFault.Slow:
                await Task.Delay(TimeSpan.FromSeconds(Random.Shared.NextDouble() * MaxDelaySeconds));
                break;
            case ServerFault.NoConnection:
                context.Abort();
                return;
            case ServerFault.LostReplies:
                await DropReply(context, answer);
                return;
            case ServerFault.NoReplies:
            case ServerFault.NoProgress when await ReadsProgress(context.Request):
                for (var current = fault; fault == current;) await Task.Delay(TimeSpan.FromMilliseconds(20));
                break;
            case ServerFault.RefusedUploads when context.Request.Method == HttpMethods.Put:
                context.Response.StatusCode = StatusCodes.Status400BadRequest;
                await context.Response.WriteAsync("""{"code":3,"message":"This upload is refused."}""");
                return;
        }
        await answer();
    }

    private static async Task<bool> ReadsProgress(HttpRequest request)
    {
        if (request.Method != HttpMethods.Post) return false;
        request.EnableBuffering();
        var body = await new StreamReader(request.Body).ReadToEndAsync();
        request.Body.Position = 0;
        return body.Contains("\"user_data\"");
    }
}
