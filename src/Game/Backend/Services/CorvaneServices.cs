using Skirmish.Backend.Services.Logging;
using Skirmish.Backend.Services.Middleware;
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

    public ILogger Logger { get; init; } = new NullLogger();
}

/// <summary>Sends the requests of the game-server client, and identifies this game to the server.</summary>
public sealed class CorvaneServices
{
    private const string EmptyIdfa = "00000000-0000-0000-0000-000000000000";

    private static readonly HostLocal<CorvaneServices> instance = new(() => new CorvaneServices());

    private MiddlewarePipeline? middlewarePipeline;

    private CorvaneServices() { }

    public static CorvaneServices Instance => instance.Value;

    /// <summary>The game's id at the server.</summary>
    public string AppKey { get; private set; } = "";

    /// <summary>Must run before the first call of a client. Later calls are ignored.</summary>
    public void Initialize(CorvaneServicesConfig config)
    {
        if (middlewarePipeline != null) return;
        ArgumentException.ThrowIfNullOrEmpty(config.AppKey, nameof(AppKey));
        AppKey = config.AppKey;
        if (config.Idfa.Length == 0) config.Logger.LogWarning("Idfa not specified.");
        CorvaneAppInfo.SetAppInfo(new CorvaneAppInfo(
            AppKey, config.AppVersion is { Length: > 0 } version ? version : Halvor.runtimeInfo.version,
            config.DeviceId is { Length: > 0 } id ? id : Host.Current.DeviceInfo.Id,
            config.Idfa is "" or EmptyIdfa ? null : config.Idfa, config.GetLevel, config.GetPlayingTime, config.Logger));
        middlewarePipeline = ConfigurePipeline();
    }

    /// <summary>Requests are still sent with the key of <see cref="Initialize"/>.</summary>
    public void ChangeAppKey(string appKey) => AppKey = appKey;

    public string GetRequiredAppKey() =>
        AppKey.Length > 0 ? AppKey : throw new InvalidOperationException("AppKey is null or empty.");

    /// <exception cref="ApiResponseException">The server refused the request.</exception>
    public async Task<T> ExecuteRequestAsync<T>(HttpRequestBase<T> request, CancellationToken canceller)
        where T : HttpResponseBase, new()
    {
        if (middlewarePipeline == null) throw new InvalidOperationException("CorvaneServices are not initialized!");
        request.CancellationToken = canceller;
        return await middlewarePipeline.Run(request);
    }

    private static MiddlewarePipeline ConfigurePipeline()
    {
        BaseMiddleware[] stages =
        [
            new NakamaErrorHandlingMiddleware(),
            new ValidationMiddleware(),
            new RetryMiddleware(),
            new SessionRefreshMiddleware(),
            new HashMiddleware(),
            new ResponseParseMiddleware(),
            new WebApiSendMiddleware(),
        ];
        var pipeline = new MiddlewarePipeline();
        foreach (var stage in stages) pipeline.AddMiddleWare(stage);
        return pipeline;
    }
}
