namespace Skirmish.Backend.Accounts.Login;

/// <summary>The numbers are part of stored keys.</summary>
public enum RemoteServicesPlatformType
{
    Unsupported = -1, GooglePlayGames = 0, AppleGameCenter = 1, Facebook = 2, Device = 3, Amazon = 4, AppleSignIn = 5, Email = 6,
}

public interface IRemoteServicesLoginResult
{
    RemoteServicesPlatformType PlatformType { get; }
}

/// <param name="PlatformType">What the player is logged in with.</param>
/// <param name="IsCreated">Whether the log-in created the account.</param>
public sealed record RemoteServicesLoginResultSuccess(RemoteServicesPlatformType PlatformType, bool IsCreated)
    : IRemoteServicesLoginResult;

/// <param name="PlatformType">What the player tried to log in with.</param>
/// <param name="Error">Empty if the server only refused the log-in.</param>
public sealed record RemoteServicesLoginResultFail(RemoteServicesPlatformType PlatformType, string Error)
    : IRemoteServicesLoginResult;

public interface IRemoteServicesLogoutResult
{
    RemoteServicesPlatformType PlatformType { get; }
}

public sealed record RemoteServicesLogoutResultSuccess(RemoteServicesPlatformType PlatformType) : IRemoteServicesLogoutResult;

public sealed record RemoteServicesLogoutResultFail(RemoteServicesPlatformType PlatformType, string Error)
    : IRemoteServicesLogoutResult;

/// <summary>The outcome of any other request to the game server.</summary>
/// <param name="Code">The HTTP status.</param>
public sealed record RemoteServicesResponse(bool Success, string Error, int Code);

public interface IRemoteServicesAuthParams
{
    /// <summary>Whether the player can sign in to a platform account.</summary>
    bool AllowPlatformAuth { get; }

    /// <summary>Whether a new player is signed in to it at the first start.</summary>
    bool AutoLoginOnStart { get; }

    /// <summary>Whether the first log-in to an existing account counts as a change of the account.</summary>
    bool AutoDetectAccount { get; }
}

public sealed record RemoteServicesAuthParams(bool AllowPlatformAuth, bool AutoLoginOnStart, bool AutoDetectAccount)
    : IRemoteServicesAuthParams;
