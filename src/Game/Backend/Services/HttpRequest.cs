namespace Skirmish.Backend.Services;

/// <summary>The address and key of a game server.</summary>
public sealed record ServerInfo(string? Scheme, string? Host, int Port, string? ServerKey)
{
    // The key must not reach the log.
    public override string ToString() => $"{Scheme}://{Host}:{Port}";
}

/// <summary>
/// A request whose response is a <typeparamref name="T"/>. Attributes on the class and its constructor parameters describe the
/// HTTP message.
/// </summary>
public abstract record HttpRequestBase<T> where T : HttpResponseBase, new()
{
    public ServerInfo? ServerInfo { get; private set; }
    public CancellationToken CancellationToken { get; private set; }

    /// <summary>Null for the engine's web requests.</summary>
    public IHttpAdapter? HttpAdapter { get; set; }

    /// <summary>Null for a request that must not be repeated.</summary>
    public IRetrySettings? RetrySettings { get; private set; }

    public ISessionRefreshProvider? SessionRefreshProvider { get; private set; }

    public void SetServerInfo(string? scheme, string? host, int port, string? serverKey) =>
        ServerInfo = new ServerInfo(scheme, host, port, serverKey);

    public void SetCancellationToken(CancellationToken token) => CancellationToken = token;

    public void SetRetrySettings(IRetrySettings? retrySettings) => RetrySettings = retrySettings;

    public void SetSessionRefreshProvider(ISessionRefreshProvider? provider) => SessionRefreshProvider = provider;

    /// <summary>The Authorization header, or null for none.</summary>
    public virtual string? GetAuthorization(ServerInfo server) => null;

    /// <summary>Throws if the request must not be sent.</summary>
    public virtual void ValidateRequest() => HttpRequestParser.CheckRequired(this);

    // The members of some requests are secret.
    public sealed override string ToString() => GetType().Name;
}

/// <summary>A request in the name of a logged-in player.</summary>
public abstract record HttpSessionRequest<T>(Session Session) : HttpRequestBase<T>
    where T : HttpResponseBase, new()
{
    public sealed override string GetAuthorization(ServerInfo server) => $"Bearer {Session.AuthToken}";

    public Task RefreshSession() => SessionRefreshProvider!.Refresh(Session);
}

/// <summary>A session request whose reply has no content.</summary>
public abstract record HttpSessionRequest(Session Session) : HttpSessionRequest<HttpResponseBase>(Session);
