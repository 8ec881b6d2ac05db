namespace Skirmish.Backend.Accounts.Login;

public enum PlatformSignInStatus { Success, InternalError, Canceled }

/// <summary>The player's account at the platform that the game runs on.</summary>
public interface IPlatformAccount
{
    bool IsSupported { get; }

    /// <summary>Whether the platform writes its own messages to the log. They never contain a code.</summary>
    bool IsLogEnabled { get; set; }

    bool IsSignedIn { get; }

    /// <summary>The id of the signed-in player, or an empty text.</summary>
    string PlayerId { get; }

    /// <summary>The name that the platform shows.</summary>
    string PlayerName { get; }

    /// <param name="isSilent">If true, the platform asks the player nothing.</param>
    Task<PlatformSignInStatus> SignIn(bool isSilent);

    /// <summary>Returns a one-time code by which the game server verifies the player. It is secret.</summary>
    Task<string> RequestServerCode();
}

/// <summary>Simulates a platform account for the development server. Without a name there is no platform.</summary>
public sealed class SimulatedPlatformAccount(string playerName) : IPlatformAccount
{
    public bool IsSupported => playerName.Length > 0;
    public bool IsLogEnabled { get; set; }
    public bool IsSignedIn => IsSupported;
    public string PlayerId => playerName;
    public string PlayerName => playerName;

    public Task<PlatformSignInStatus> SignIn(bool isSilent)
    {
        Log($"{(isSilent ? "Silent" : "Interactive")} sign-in: {IsSupported}");
        return Task.FromResult(IsSupported ? PlatformSignInStatus.Success : PlatformSignInStatus.InternalError);
    }

    public Task<string> RequestServerCode()
    {
        Log("A server code is requested");
        return Task.FromResult($"dev:{playerName}");
    }

    private void Log(string message)
    {
        if (IsLogEnabled) Host.Current.Log.Info($"Platform account: {message}");
    }
}
