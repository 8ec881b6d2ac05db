using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>The player's account at the platform that the game runs on.</summary>
public interface IPlatformAccount
{
    /// <summary>The tag of the platform's own log messages.</summary>
    const string Tag = "RemoteServices.GpgLogger";

    bool IsSupported { get; }

    /// <summary>The id of the signed-in player, or an empty text.</summary>
    string PlayerId { get; }

    /// <summary>Returns whether the player is signed in.</summary>
    /// <param name="isSilent">If true, the platform asks the player nothing.</param>
    Task<bool> SignIn(bool isSilent);

    /// <summary>Returns a one-time code by which the game server verifies the player. It is secret.</summary>
    Task<string> RequestServerCode();
}

/// <summary>Simulates a platform account for the development server. Without a name there is no platform.</summary>
public sealed class SimulatedPlatformAccount(string playerName) : IPlatformAccount
{
    public bool IsSupported => playerName.Length > 0;
    public string PlayerId => playerName;

    public Task<bool> SignIn(bool isSilent)
    {
        DevLog.Log(IPlatformAccount.Tag, $"{(isSilent ? "Silent" : "Interactive")} sign-in: {IsSupported}");
        return Task.FromResult(IsSupported);
    }

    public Task<string> RequestServerCode()
    {
        DevLog.Log(IPlatformAccount.Tag, "A server code is requested");
        return Task.FromResult($"dev:{playerName}");
    }
}
