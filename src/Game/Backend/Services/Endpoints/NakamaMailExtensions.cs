/*
 * Fetches a player's letters and marks them as read or claimed. The calls convert the
 * NakamaSession with ToCrvSession, build a request and hand it to GameServerClient.Send. Fetching
 * yields a FetchLettersResult with the letters and the server's hash, while reading, claiming and
 * resetting return no data, so a caller that needs the new state must fetch again.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaMailExtensions
{
    extension(GameServerClient client)
    {
        // Wraps the single version in an array and leaves the rest to the overload below.
        public Task<IFetchLettersResult> FetchLettersAsync(
            NakamaSession session, int version = 1, bool? useDefaultLang = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            client.FetchLettersAsync(session, [version], useDefaultLang, retryConfiguration, canceller);

        public async Task<IFetchLettersResult> FetchLettersAsync(
            NakamaSession session, int[] versions, bool? useDefaultLang = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default)
        {
            var response = await client.Send(session, new GetMailRequest(session.ToCrvSession(), versions, useDefaultLang),
                retryConfiguration, canceller);
            return new FetchLettersResult(response.Letters, response.Hash);
        }

        // The request takes a list of ids, so one id is wrapped; reading several letters this way
        // costs one request per letter.
        public async Task ReadLetterAsync(
            NakamaSession session, string id, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new ReadLettersRequest(session.ToCrvSession(), [id]), retryConfiguration, canceller);

        public async Task ClaimLetterAsync(
            NakamaSession session, string id, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new ClaimLettersRequest(session.ToCrvSession(), [id]), retryConfiguration, canceller);

        /// <summary>Restores all letters. For development.</summary>
        public async Task ResetDevLettersAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new DevResetLettersRequest(session.ToCrvSession()), retryConfiguration, canceller);
    }
}
