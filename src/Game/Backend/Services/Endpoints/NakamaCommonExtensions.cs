using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaCommonExtensions
{
    extension(GameServerClient client)
    {
        /// <param name="session">Null if no player is logged in.</param>
        /// <param name="retryConfiguration">Null disables retries.</param>
        /// <param name="canceller">Cancels the request.</param>
        public async Task<IServerInfo> GetServerInfoAsync(
            NakamaSession? session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            new ServerInfoModel((await client.Send(session, new GetServerInfoRequest(), retryConfiguration, canceller)).Result);
    }
}
