/*
 * Defines how a session's tokens are renewed, and implements it by handing the same session object
 * to the game server client.
 */
namespace Skirmish.Backend.Services;

public interface ISessionRefreshProvider
{
    /// <summary>Replaces the tokens of the session.</summary>
    Task Refresh(Session session);
}

public sealed class NakamaSessionRefreshProvider(GameServerClient client) : ISessionRefreshProvider
{
    public Task Refresh(Session session) => client.SessionRefreshAsync(session);
}
