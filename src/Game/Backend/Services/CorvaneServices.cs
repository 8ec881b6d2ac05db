using Newtonsoft.Json;
using Skirmish.Framework.Logging;
using Skirmish.Publisher.Kit;

namespace Skirmish.Backend.Services;

public sealed record CorvaneServicesConfig(string AppKey)
{
    /// <summary>If empty, the version of the game.</summary>
    public string AppVersion { get; init; } = "";

    /// <summary>If empty, the id of this computer.</summary>
    public string DeviceId { get; init; } = "";

    public string Idfa { get; init; } = "";
    public Func<int> GetLevel { get; init; } = () => 0;

    /// <summary>In seconds.</summary>
    public Func<int> GetPlayingTime { get; init; } = () => 0;
}

/// <summary>Sends the requests of the game-server client, and identifies this game to the server.</summary>
public sealed class CorvaneServices
{
    public const string Tag = "RemoteServices.Crv";

    private const string HttpTag = "RemoteServices.Http";
    private const string EmptyIdfa = "00000000-0000-0000-0000-000000000000";
    private const double TimeoutSeconds = 10;

    private static readonly HostLocal<CorvaneServices> instance = new(() => new CorvaneServices());

    private CorvaneServicesConfig? config;

    private CorvaneServices() { }

    public static CorvaneServices Instance => instance.Value;

    /// <summary>The game's id at the server.</summary>
    public string AppKey { get; private set; } = "";

    /// <summary>The id that requests are sent with. <see cref="ChangeAppKey"/> does not change it.</summary>
    public string RequestAppKey => Config.AppKey;

    public string AppVersion => Config.AppVersion is { Length: > 0 } version ? version : Halvor.runtimeInfo.version;
    public string DeviceId => Config.DeviceId is { Length: > 0 } id ? id : Host.Current.DeviceInfo.Id;
    public string? Idfa => Config.Idfa is "" or EmptyIdfa ? null : Config.Idfa;

    private CorvaneServicesConfig Config => config ?? throw new InvalidOperationException("CorvaneServices are not initialized!");

    /// <summary>Must run before the first call of a client. Later calls are ignored.</summary>
    public void Initialize(CorvaneServicesConfig newConfig)
    {
        if (config != null) return;
        ArgumentException.ThrowIfNullOrEmpty(newConfig.AppKey, nameof(AppKey));
        (config, AppKey) = (newConfig, newConfig.AppKey);
        if (newConfig.Idfa.Length == 0) DevLog.LogWarning(Tag, "Idfa not specified.");
    }

    public void ChangeAppKey(string appKey) => AppKey = appKey;

    public string GetRequiredAppKey() =>
        AppKey.Length > 0 ? AppKey : throw new InvalidOperationException("AppKey is null or empty.");

    public int GetLevel() => Config.GetLevel();
    public int GetPlayingTime() => Config.GetPlayingTime();

    /// <summary>
    /// With a retry configuration, repeats the request while the server cannot be reached or is overloaded. After a refused
    /// session it refreshes the session once, because a wrong clock hides that it has expired.
    /// </summary>
    /// <exception cref="ApiResponseException">The server refused the request.</exception>
    public async Task<T> ExecuteRequestAsync<T>(HttpRequestBase<T> request, GameServerClient client, CallOptions options)
    {
        try
        {
            try { return await SendRepeatedly(request, client, options); }
            catch (ApiResponseException error) when (error.StatusCode == 401
                && request is IHttpSessionRequest { Session.RefreshToken.Length: > 0 })
            {
                await client.SessionRefreshAsync(((IHttpSessionRequest)request).Session, options: options);
                return await SendRepeatedly(request, client, options);
            }
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DevLog.LogError(Tag, $"{request} failed: {error.Message}");
            throw;
        }
    }

    private async Task<T> SendRepeatedly<T>(HttpRequestBase<T> request, GameServerClient client, CallOptions options)
    {
        if (options.Retry is not { } retry) return await Send(request, client.ServerInfo, options.Canceller);
        var errors = new List<Exception>();
        while (true)
        {
            try { return await Send(request, client.ServerInfo, options.Canceller); }
            catch (ApiResponseException error) when (NakamaWebRequestAdapter.IsTransientException(error))
            {
                errors.Add(error);
                if (errors.Count < retry.MaxAttempts) DevLog.LogWarning(HttpTag, $"{request} is repeated: {error.Message}");
                else if (error.StatusCode == NakamaWebRequestAdapter.NoAnswer) throw new RetryExceededException(errors);
                else throw;
            }
            await RealTime.Delay(retry.GetDelaySeconds(errors.Count), options.Canceller);
        }
    }

    private async Task<T> Send<T>(HttpRequestBase<T> request, ServerInfo server, CancellationToken canceller)
    {
        // Uploads of the whole progress are large, so both conversions run on a worker thread.
        var appKey = RequestAppKey;
        using var message = await Task.Run(() =>
        {
            request.ValidateRequest();
            return HttpRequestParser.ParseRequest(request, server, appKey);
        }, canceller);
        // Queries and bodies contain ids that log a player in.
        DevLog.Log(Tag, $"SENDING MESSAGE: {message.Method} {message.RequestUri!.AbsolutePath}");
        var reply = await NakamaWebRequestAdapter.SendAsync(message, TimeoutSeconds, canceller);
        return await Task.Run(() => Parse(request, reply), canceller);
    }

    private static T Parse<T>(HttpRequestBase<T> request, string text)
    {
        if (typeof(T) == typeof(EmptyReply)) return (T)(object)new EmptyReply();
        if (typeof(T) == typeof(string)) return (T)(object)text;
        try
        {
            var result = JsonConvert.DeserializeObject<T>(text, WireRecord.Settings);
            return result != null || request.AllowsNullReply ? result! : throw new JsonException("The reply is empty.");
        }
        // The message of the original exception may contain parts of the reply.
        catch (JsonException) { throw new CrvException($"The reply to {request} cannot be read."); }
    }
}
