using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>The kinds of log-in. Their numbers are sent.</summary>
public enum AuthenticationType { Device, Custom, Email, Apple, Google, GameCenter, Steam, Facebook, FacebookInstantGame }

/// <summary>Whoever knows these values can log in as the player, so they are never logged.</summary>
public interface IAuthInfo
{
    AuthenticationType AuthenticationType { get; }
}

/// <inheritdoc cref="IAuthInfo"/>
public abstract record AuthInfo(
    [property: JsonIgnore] AuthenticationType AuthenticationType, Dictionary<string, string>? Vars) : WireRecord, IAuthInfo
{
    public sealed override string ToString() => $"{AuthenticationType}";
}

public sealed record DeviceAuthInfo(string Id, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Device, Vars);

public sealed record CustomAuthInfo(string Id, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Custom, Vars);

public sealed record EmailAuthInfo(string Email, string Password, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Email, Vars);

public sealed record AppleAuthInfo(string Token, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Apple, Vars);

public sealed record GoogleAuthInfo(string Token, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Google, Vars);

public sealed record GameCenterAuthInfo(
    string BundleId, string PlayerId, string PublicKeyUrl, string Salt, string Signature, string TimestampSeconds,
    Dictionary<string, string>? Vars = null) : AuthInfo(AuthenticationType.GameCenter, Vars);

public sealed record SteamAuthInfo(string Token, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Steam, Vars);

public sealed record FacebookAuthInfo(string Token, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.Facebook, Vars);

public sealed record FacebookInstantGameAuthInfo(string SignedPlayerInfo, Dictionary<string, string>? Vars = null)
    : AuthInfo(AuthenticationType.FacebookInstantGame, Vars);

public static class AuthInfoExtensions
{
    /// <summary>The kind of log-in as the server's paths name it.</summary>
    public static string GetKind(this IAuthInfo authInfo) => authInfo.AuthenticationType.ToString().ToLowerInvariant();
}

/// <summary>The tokens of a log-in.</summary>
public sealed record WebApiSession(bool Created, string? RefreshToken, string? Token) : WireRecord
{
    public override string ToString() => nameof(WebApiSession);
}

/// <summary>A request that no player is logged in for. The server's key authorizes it.</summary>
public abstract record ServerKeyRequest : HttpRequestBase<WebApiSessionResponse>
{
    private const string BasicAuthPassword = "";

    private string? BasicAuthUsername => ServerInfo?.ServerKey;

    [Header("Authorization")]
    public string AuthorizationHeader => CrvUtil.BuildBasicAuthHeader(BasicAuthUsername, BasicAuthPassword);
}

public sealed class WebApiSessionResponse : HttpResponseBase<WebApiSession>
{
    public WebApiSession Session => Result;
}

public sealed class ForceLinkResponse : HttpResponseBase<string>
{
    public string AuthorizationToken => Result;
}

[HttpPost("/v2/account/authenticate/{Kind}")]
public sealed record AuthenticateRequest : ServerKeyRequest
{
    /// <param name="authInfo">The log-in.</param>
    /// <param name="username">The name of a new account; by default the server chooses one.</param>
    /// <param name="create">Whether to create an account if none has this log-in.</param>
    /// <param name="sync">Whether to import the player's friends; null leaves it to the server.</param>
    public AuthenticateRequest(IAuthInfo authInfo, string? username, bool create, bool? sync = null)
    {
        AuthInfo = authInfo;
        Username = username;
        Create = create;
        Sync = sync;
    }

    [QueryParameter("create")] public bool? Create { get; }
    [QueryParameter("username")] public string? Username { get; }
    [QueryParameter("sync")] public bool? Sync { get; }
    [Required, BodyParameter] public IAuthInfo AuthInfo { get; }
    public string Kind => AuthInfo.GetKind();
}

[HttpPost("/v2/account/link/{Kind}")]
public sealed record LinkRequest(
    Session Session, [Required, BodyParameter] IAuthInfo AuthInfo, [QueryParameter("sync")] bool? Sync = null)
    : HttpSessionRequest(Session)
{
    public string Kind => AuthInfo.GetKind();
}

[HttpPost("/v2/account/unlink/{Kind}")]
public sealed record UnlinkRequest(Session Session, [Required, BodyParameter] IAuthInfo AuthInfo) : HttpSessionRequest(Session)
{
    public string Kind => AuthInfo.GetKind();
}

/// <summary>Links a log-in even if it belongs to another account. The reply is the authorization token.</summary>
[HttpPost("/v1/login/force_link")]
public sealed record ForceLinkRequest(
    Session Session, [Required, QueryParameter("serviceName")] string ServiceName,
    [Required, QueryParameter("serviceId")] string ServiceID) : HttpSessionRequest<ForceLinkResponse>(Session);

[HttpPost("/v2/session/logout/")]
public sealed record LogoutRequest([Required, BodyParameter] LogoutRequest.Body RequestBody) : HttpRequestBase
{
    public LogoutRequest(string token, string refreshToken)
        : this(new Body(token, refreshToken))
    {
    }

    [Header("Authorization")] public string AuthHeader => $"Bearer {RequestBody.Token}";

    public sealed record Body([property: JsonProperty(Order = 1)] string Token, string RefreshToken) : WireRecord
    {
        public override string ToString() => nameof(LogoutRequest);
    }
}

[HttpPost("/v2/account/session/refresh")]
public sealed record RefreshSessionRequest([Required, BodyParameter] RefreshSessionRequest.Body RequestBody)
    : ServerKeyRequest
{
    public RefreshSessionRequest(string token, Dictionary<string, string>? vars)
        : this(new Body(token, vars))
    {
    }

    /// <param name="Token">The refresh token.</param>
    /// <param name="Vars">Replaces the variables in the access token.</param>
    public sealed record Body(string Token, Dictionary<string, string>? Vars) : WireRecord
    {
        /// <summary>The server ignores it.</summary>
        [JsonProperty("AuthenticationType", Order = -2)]
        public AuthenticationType AuthenticationType => AuthenticationType.Device;

        public override string ToString() => nameof(RefreshSessionRequest);
    }
}
