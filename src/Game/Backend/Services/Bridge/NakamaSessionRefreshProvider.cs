using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Bridge;

public sealed class NakamaSessionRefreshProvider(GameServerClient? client) : ISessionRefreshProvider
{
    private readonly GameServerClient? _client = client;

    /// <summary>Replaces the tokens of the session.</summary>
    public async Task Refresh(Session session)
    {
        var refreshed = await _client!.SessionRefreshAsync(session.ToNakamaSession());
        session.Refresh(refreshed.AuthToken, refreshed.RefreshToken);
    }
}
