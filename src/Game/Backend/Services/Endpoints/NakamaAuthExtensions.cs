using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAuthExtensions
{
    extension(GameServerClient client)
    {
        /// <param name="email">10 to 255 bytes.</param>
        /// <param name="password">At least 8 bytes.</param>
        /// <param name="create">Whether to create an account if none has this address; otherwise the server answers 404.</param>
        /// <param name="retryConfiguration">Null disables retries.</param>
        /// <param name="canceller">Cancels the request.</param>
        public async Task<NakamaSession> AuthenticateEmailAsync(
            string email, string password, bool create, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default)
        {
            var session = await NakamaMethodExecutor.Instance.AuthenticateEmailAsync(
                client, email, password, username: null, create, vars: null, retryConfiguration, canceller);
            return GameServerClient.CreateSession(session);
        }

        /// <summary>Replaces the address and password of the account. Fails with 409 if another account has the address.</summary>
        public Task LinkEmailAsync(
            NakamaSession session, string email, string password, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            NakamaMethodExecutor.Instance.LinkEmailAsync(client, session, email, password, retryConfiguration, canceller);

        /// <summary>Adds a log-in even if it belongs to another account. Returns an authorization token.</summary>
        public async Task<string> ForceLinkAsync(
            NakamaSession session, string serviceName, string serviceID, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            (await client.Send(session, new ForceLinkRequest(session.ToCrvSession(), serviceName, serviceID), retryConfiguration,
                canceller)).AuthorizationToken;
    }
}
