/*
 * Lists the leaderboards and joins one of them through GameServerClient. Both methods turn the
 * NakamaSession into the session type of the requests with ToCrvSession, and pass the retry
 * settings and the cancellation token on to Send.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaLeaderboardsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<IReadOnlyList<ILeaderboard>> ListLeaderboardsAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default)
        {
            var response = await client.Send(session, new GetLeaderboardsRequest(session.ToCrvSession()), retryConfiguration,
                canceller);
            // The spread builds the whole list here, so callers hold finished models and not a
            // lazy query.
            return [.. response.Result.Leaderboards!.Select(leaderboard => new LeaderboardModel(leaderboard))];
        }

        public async Task JoinLeaderboardAsync(
            NakamaSession session, string name, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new JoinLeaderboardRequest(session.ToCrvSession(), name), retryConfiguration, canceller);
    }
}
