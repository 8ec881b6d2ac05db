using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAuthExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Adds a log-in even if it belongs to another account. Returns an authorization token.</summary>
        public async Task<string> ForceLinkAsync(
            NakamaSession session, string serviceName, string serviceId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            (await client.Send(session, new ForceLinkRequest(session.ToCrvSession(), serviceName, serviceId), retryConfiguration,
                canceller)).AuthorizationToken;
    }
}
