namespace Skirmish.Backend.Services.Logging;

/// <summary>Where the game-server client reports failed requests.</summary>
public interface IClientLogger
{
    void WarnFormat(string format, params object?[] args);
}
