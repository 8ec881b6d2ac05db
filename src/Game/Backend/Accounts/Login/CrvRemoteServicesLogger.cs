using Skirmish.Backend.Services.Logging;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Writes the messages of the publisher's services under a tag of the game's log.</summary>
public sealed class CrvRemoteServicesLogger(string tag) : ILogger
{
    public bool IsDebugEnabled => DevLog.Tags.GetValueOrDefault(tag);

    public void LogDebug(string message) => DevLog.Log(tag, message);
    public void LogInfo(string message) => DevLog.Log(tag, message);
    public void LogWarning(string message) => DevLog.LogWarning(tag, message);
    public void LogError(string message) => DevLog.LogError(tag, message);
    public void LogException(Exception exception) => DevLog.LogError(tag, exception.Message);
}
