using System.Buffers.Text;
using System.Text;
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Nakama;

/// <summary>A player's log-in at the game server, read from its tokens. All times are UTC.</summary>
public abstract class TokenSession
{
    /// <exception cref="CrvException">A token cannot be read.</exception>
    protected TokenSession(string? authToken, string? refreshToken, bool created)
    {
        Created = created;
        UnpackTokens(authToken, refreshToken);
    }

    public string AuthToken { get; private set; } = "";
    public string RefreshToken { get; private set; } = "";

    /// <summary>Whether this log-in created the account.</summary>
    public bool Created { get; }

    public DateTime ExpireTime { get; private set; } = CrvConstants.Epoch;
    public DateTime RefreshExpireTime { get; private set; } = CrvConstants.Epoch;
    public string Username { get; private set; } = "";

    /// <summary>The id of the account.</summary>
    public string UserId { get; private set; } = "";

    public Dictionary<string, string> Vars { get; } = [];

    public bool HasExpired() => WillExpire(DateTime.UtcNow);
    public bool HasRefreshExpired() => WillRefreshExpire(DateTime.UtcNow);

    public bool WillExpire(DateTime timestamp) => timestamp > ExpireTime;
    public bool WillRefreshExpire(DateTime timestamp) => timestamp > RefreshExpireTime;

    /// <summary>Replaces the tokens. If one cannot be read, the session stays as it is.</summary>
    public void Refresh(string? authToken, string? refreshToken) => UnpackTokens(authToken, refreshToken);

    /// <summary>Returns the JSON of the token's claims.</summary>
    public static string DecodeJwt(string jwt) => Encoding.UTF8.GetString(Base64Url.DecodeFromChars(jwt.Split('.')[1]));

    private void UnpackTokens(string? authToken, string? refreshToken)
    {
        var (claims, expireTime) = ReadClaims(authToken);
        var (username, userId) = (GetText(claims, "usn"), GetText(claims, "uid"));
        var refreshExpireTime = string.IsNullOrEmpty(refreshToken) ? RefreshExpireTime : ReadClaims(refreshToken).ExpireTime;

        (AuthToken, RefreshToken) = (authToken!, refreshToken ?? "");
        (ExpireTime, RefreshExpireTime) = (expireTime, refreshExpireTime);
        (Username, UserId) = (username, userId);
        foreach (var (name, value) in claims["vrs"] as JObject ?? []) Vars[name] = $"{value}";
    }

    private static (JObject Claims, DateTime ExpireTime) ReadClaims(string? jwt)
    {
        try
        {
            var claims = CrvUtil.ParseJsonObject(DecodeJwt(jwt!));
            return (claims, CrvConstants.Epoch.AddSeconds((double)claims["exp"]!));
        }
        // The message of the original exception may contain parts of the token.
        catch (Exception) { throw new CrvException("The server sent a token that cannot be read."); }
    }

    private static string GetText(JObject claims, string name) => (string?)(claims[name] as JValue)
        ?? throw new CrvException($"The server sent a token without \"{name}\".");
}
