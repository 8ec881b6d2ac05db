/*
 * Hosts the API on a local web server whose state lives in memory and, if a file is given, on
 * disk. The constructor loads the state and starts listening, so an instance is ready once it
 * exists. Each request passes through options.Intercept to Answer, which reads the body, runs
 * Api.Handle and writes the reply. Requests run on several threads, so Answer and ReadObjects lock
 * the state.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Skirmish.GameServer;

/// <summary>A game server for development. Only programs on this machine can reach it.</summary>
public sealed class LocalGameServer : IDisposable
{
    private readonly WebApplication app;
    private readonly ServerOptions options;
    private readonly ServerState state;
    private readonly Api api;

    public LocalGameServer(ServerOptions options)
    {
        this.options = options;
        state = ServerState.Load(options.StateFile);
        if (options.ServerKey is { Length: > 0 } key) state.ServerKey = key;
        // Saves newly created keys before the first request, so that they are the same after a
        // restart.
        state.Save(options.StateFile);
        api = new Api(state, options);

        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{options.Port}");
        app = builder.Build();
        // Intercept gets Answer as a function and decides if and when it runs.
        app.Run(context => options.Intercept(context, () => Answer(context)));
        // Off the caller's thread, whose synchronization context may wait for this constructor.
        Task.Run(() => app.StartAsync()).GetAwaiter().GetResult();
    }

    /// <summary>
    /// With port 0 the real port is known only after the start, which the constructor has waited
    /// for.
    /// </summary>
    public string Address => app.Urls.First();
    public string Key => state.ServerKey;

    /// <summary>Completes when the process is asked to stop.</summary>
    public Task Completion => app.WaitForShutdownAsync();

    /// <summary>Returns the values of all accounts' objects with this key.</summary>
    public string[] ReadObjects(string key)
    {
        lock (state)
            return [.. state.Players.Values.SelectMany(player => player.Objects).Where(stored => stored.Key == key)
                .Select(stored => stored.Value)];
    }

    public void Dispose() => Task.Run(async () => await app.DisposeAsync()).GetAwaiter().GetResult();

    private async Task Answer(HttpContext context)
    {
        var status = StatusCodes.Status200OK;
        var body = new JsonObject();
        try
        {
            // Read before the lock, since a lock cannot contain an await and a slow sender must
            // not hold up other requests.
            var request = await ReadBody(context.Request);
            lock (state)
            {
                body = api.Handle(context.Request, request);
                // GET requests change nothing that is saved. Saving inside the lock keeps other
                // requests from changing the state while it is written; a refusal skips this line.
                if (context.Request.Method != HttpMethods.Get) state.Save(options.StateFile);
            }
        }
        catch (Refusal refusal) { (status, body) = (refusal.Status, refusal.Body); }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            // These come from input of the wrong form: broken JSON, a number that cannot be
            // parsed, or a member of another type than the cast expects.
            var refusal = Refusal.Invalid("The request cannot be read.");
            (status, body) = (refusal.Status, refusal.Body);
        }
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(body.ToJsonString());
    }

    private async Task<JsonObject> ReadBody(HttpRequest request)
    {
        using var content = new MemoryStream();
        await request.Body.CopyToAsync(content);
        if (content.Length > options.MaxRequestBytes) throw Refusal.Invalid("The request is too large.");
        // Copying left the position at the end, where the parser would find nothing.
        content.Position = 0;
        // Requests without a body, such as most GETs, count as an empty object.
        return content.Length == 0 ? [] : JsonNode.Parse(content)!.AsObject();
    }
}
