/*
 * Fetches the offers that the server generates for a player, and resets them during development. A
 * fetch converts the session, adds the ids of the device and sends a GenerateOffersRequest; the
 * answer becomes a FetchOffersResult with models and a hash.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaOffersExtensions
{
    extension(GameServerClient client)
    {
        // Turns one version into an array of one, so both overloads share a single request path.
        public Task<IFetchOffersResult> FetchOffersAsync(
            NakamaSession session, int version = 1, string? abGroup = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            client.FetchOffersAsync(session, [version], abGroup, retryConfiguration, canceller);

        public async Task<IFetchOffersResult> FetchOffersAsync(
            NakamaSession session, int[] versions, string? abGroup = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default)
        {
            // The device id and the advertising id come from the shared services instance, not
            // from the caller.
            var game = CorvaneServices.Instance;
            var response = await client.Send(session, new GenerateOffersRequest(session.ToCrvSession(), versions, game.DeviceId,
                game.Idfa, abGroup), retryConfiguration, canceller);
            return new FetchOffersResult(response.Offers, response.Hash);
        }

        /// <summary>Restores all offers. For development.</summary>
        public async Task ResetDevOffersAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new ResetDevOffersRequest(session.ToCrvSession()), retryConfiguration, canceller);
    }
}
