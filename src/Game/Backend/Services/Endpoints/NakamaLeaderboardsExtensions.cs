namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaLeaderboardsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<List<LeaderboardModel>> ListLeaderboardsAsync(Session session, CallOptions options = default)
        {
            var response = await client.Send(new GetLeaderboardsRequest(session), options);
            return [.. response.Result.Leaderboards.Select(leaderboard => new LeaderboardModel(leaderboard))];
        }

        public Task JoinLeaderboardAsync(Session session, string name, CallOptions options = default) =>
            client.Send(new JoinLeaderboardRequest(session, name), options);
    }
}
