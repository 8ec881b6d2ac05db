namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaLeaderboardsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<List<Leaderboard>> ListLeaderboardsAsync(Session session, CallOptions options = default) =>
            (await client.Send(new GetLeaderboardsRequest(session), options)).Leaderboards;

        public Task JoinLeaderboardAsync(Session session, string name, CallOptions options = default) =>
            client.Send(new JoinLeaderboardRequest(session, name), options);
    }
}
