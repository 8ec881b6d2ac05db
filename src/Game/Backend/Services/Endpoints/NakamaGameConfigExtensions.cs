/*
 * Fetches a named configuration either as raw JSON text or as a typed object, passing Send a null
 * session.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Configurations by name. The calls need no logged-in player.</summary>
public static class NakamaGameConfigExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Null if the server has no such configuration.</summary>
        public async Task<string?> GetCustomGameConfigJsonAsync(
            string id, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default)
        {
            var json = (await client.Send(null, new GetCustomGameConfigRequest(id), retryConfiguration, canceller)).Json;
            // A missing configuration arrives as the JSON literal null, four characters of text,
            // which becomes a real null here. A JSON string "null" keeps its quotes, so it doesn't
            // match and is returned unchanged.
            return json == "null" ? null : json;
        }

        /// <inheritdoc cref="GetCustomGameConfigJsonAsync"/>
        public async Task<T> GetCustomGameConfigAsync<T>(
            string id, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            (await client.Send(null, new GetCustomGameConfigRequest<T>(id), retryConfiguration, canceller)).Config;
    }
}
