using Skirmish.Backend.Services.Logging;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Writes the warnings of the game-server client under a tag of the game's log.</summary>
public sealed class RemoteServicesLogger(string tag) : IClientLogger
{
    public void WarnFormat(string format, params object?[] args) => DevLog.LogFormat(LogLevel.Warning, tag, format, args);
}
