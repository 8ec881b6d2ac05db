using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Bridge;

public sealed class NakamaSessionRefreshProvider(GameServerClient? client) : ISessionRefreshProvider
{
    /// <summary>Replaces the tokens of the session.</summary>
    public async Task Refresh(Session session)
    {
        var refreshed = await client!.SessionRefreshAsync(session.ToNakamaSession());
        session.Refresh(refreshed.AuthToken, refreshed.RefreshToken);
    }
}
