using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaCommonExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Needs no logged-in player.</summary>
        public async Task<IServerInfo> GetServerInfoAsync(
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            (await client.Send(null, new GetServerInfoRequest(), retryConfiguration, canceller)).Result;
    }
}
