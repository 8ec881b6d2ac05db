using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;
using Skirmish.Backend.Services.Logging;
using Skirmish.Backend.Services.Middleware;
using Skirmish.Publisher.Kit;

namespace Skirmish.Backend.Services;

public sealed record CorvaneServicesConfig
{
    /// <summary>The game's id at the server. Required.</summary>
    public string? AppKey { get; init; }

    /// <summary>If empty, the version of the game.</summary>
    public string? AppVersion { get; init; }

    /// <summary>If empty, the id of this computer.</summary>
    public string? DeviceId { get; init; }

    /// <summary>The advertising id.</summary>
    public string? Idfa { get; init; }

    public Func<int>? GetLevel { get; init; }

    /// <summary>In seconds.</summary>
    public Func<int>? GetPlayingTime { get; init; }

    public ILogger? Logger { get; init; }
}

/// <summary>Sends the requests of the game-server client, and identifies this game to the server.</summary>
public sealed class CorvaneServices : ICorvaneServices
{
    private const string EmptyIdfa = "00000000-0000-0000-0000-000000000000";

    private static readonly HostLocal<CorvaneServices> instance = new(() => new CorvaneServices());

    private Func<int>? getLevel, getPlayingTime;
    private MiddlewarePipeline middlewarePipeline = null!;
    private bool isInitialized;

    private CorvaneServices() { }

    public static CorvaneServices Instance => instance.Value;

    public string AppKey { get; private set; } = "";
    public string AppVersion { get; private set; } = "";
    public string DeviceId { get; private set; } = "";
    public string? Idfa { get; private set; }
    public ILogger Logger { get; private set; } = new NullLogger();

    /// <summary>Must run before the first call of a client. Later calls are ignored.</summary>
    public void Initialize(CorvaneServicesConfig config)
    {
        if (isInitialized) return;
        ArgumentNullException.ThrowIfNull(config);
        Logger = config.Logger ?? new NullLogger();
        AppKey = config.AppKey is { Length: > 0 } key ? key : throw new ArgumentNullException(nameof(AppKey));
        AppVersion = config.AppVersion is { Length: > 0 } version ? version : Halvor.runtimeInfo.version;
        DeviceId = config.DeviceId is { Length: > 0 } id ? id : Host.Current.DeviceInfo.Id;
        Idfa = config.Idfa is null or "" or EmptyIdfa ? null : config.Idfa;
        if (string.IsNullOrEmpty(config.Idfa)) Logger.LogWarning("Idfa not specified.");
        getLevel = config.GetLevel;
        getPlayingTime = config.GetPlayingTime;
        (CrvInject.Services, CrvInject.MethodExecutor) = (this, NakamaMethodExecutor.Instance);
        CorvaneAppInfo.Instance.SetAppInfo(AppKey, AppVersion, DeviceId, Idfa, GetLevel, GetPlayingTime, Logger);
        middlewarePipeline = ConfigurePipeline();
        isInitialized = true;
    }

    /// <summary>Requests are still sent with the key of <see cref="Initialize"/>.</summary>
    public void ChangeAppKey(string appKey) => AppKey = appKey;

    public string GetRequiredAppKey() =>
        AppKey is { Length: > 0 } key ? key : throw new NullReferenceException("AppKey is null or empty.");

    public int GetLevel() => getLevel?.Invoke() ?? 0;

    public int GetPlayingTime() => getPlayingTime?.Invoke() ?? 0;

    /// <exception cref="NakamaApiException">The server refused the request.</exception>
    public async Task<T> ExecuteRequestAsync<T>(HttpRequestBase<T> request, CancellationToken token)
        where T : HttpResponseBase, new()
    {
        if (!isInitialized) throw new InvalidOperationException("CorvaneServices are not initialized!");
        request.SetCancellationToken(token);
        return await middlewarePipeline.Run(request);
    }

    private static MiddlewarePipeline ConfigurePipeline()
    {
        var pipeline = new MiddlewarePipeline();
        pipeline.AddMiddleWare(new NakamaErrorHandlingMiddleware())
            .AddMiddleware(new ValidationMiddleware())
            .AddMiddleware(new RetryMiddleware())
            .AddMiddleware(new HashMiddleware())
            .AddMiddleware(new ResponseParseMiddleware())
            .AddMiddleware(new WebApiSendMiddleware(new CrvHttpClient()));
        return pipeline;
    }
}
