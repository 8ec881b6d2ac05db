using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>One way to log in to the game server, and the session obtained that way.</summary>
public interface IRemoteServicesAuthProvider : IDisposable
{
    /// <summary>Identifies the player in logs and analytics. It cannot log anyone in.</summary>
    string UserId { get; }

    /// <summary>The account name shown to the player. It can be an e-mail address, so it must not be logged.</summary>
    string UserName => UserId;

    NakamaSession? Session { get; }
    bool IsSupported { get; }

    /// <summary>Whether the server knows this player or has answered that no account exists.</summary>
    bool IsIdentified { get; }

    bool IsLoggedIn { get; }
    RemoteServicesPlatformType PlatformType { get; }

    /// <summary>Returns false if the server refuses; other errors are thrown.</summary>
    /// <param name="createAccount">Whether a player without an account gets one.</param>
    /// <param name="refreshTokenExpirySeconds">A session that lasts longer than this is kept without a request.</param>
    /// <param name="canceller">Cancels the request.</param>
    Task<bool> LoginServer(bool createAccount, int refreshTokenExpirySeconds, CancellationToken canceller = default);

    /// <summary>Signs in at the platform without a question to the player.</summary>
    Task<bool> LoginNativeAuto(CancellationToken canceller = default);

    /// <summary>Lets the player sign in at the platform.</summary>
    Task<bool> LoginNativeManual(CancellationToken canceller = default);

    /// <summary>Adds this way of logging in to the account of the session.</summary>
    Task<bool> Link(NakamaSession session, CancellationToken canceller = default);

    /// <summary>Removes this way of logging in from the account.</summary>
    Task<bool> Unlink(CancellationToken canceller = default);

    /// <summary>Continues the session of the previous run.</summary>
    Task<bool> TryToRefreshSession(CancellationToken canceller = default);

    /// <summary>Whether the platform's player is the one who logged in before.</summary>
    Task<bool> CheckNativeCredentialsState();

    /// <summary>Discards the session.</summary>
    void Reset();
}
