/*
 * Lists a player's storage declarations page by page and deletes the player's stored objects
 * except for chosen ones. Both calls use the converted session. Without exceptions, or with an
 * empty array, the deletion request carries an empty list and so spares nothing.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaStorageExtensions
{
    extension(GameServerClient client)
    {
        // The cursor selects the page, with null for the first. The request takes the cursor
        // before the limit, the reverse of the order here.
        public async Task<IApiStorageDeclarationsList> ListUsersStorageDeclarationsAsync(
            NakamaSession session, int limit, string? cursor = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new ApiStorageDeclarationsList((await client.Send(session, new GetUserStorageDeclarationsRequest(
                session.ToCrvSession(), cursor, limit), retryConfiguration, canceller)).Declarations);

        /// <summary>Deletes the player's own objects, so the user ids of the exceptions are not sent.</summary>
        public async Task DeleteAllStorageExceptAsync(
            NakamaSession session, NakamaStorageObjectId[]? exceptions = null, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new DeleteAllStorageExceptRequest(session.ToCrvSession(), [.. (exceptions ?? []).Select(
                id => new StorageObjectIdentifier(id.Collection, id.Key, id.Version))]), retryConfiguration, canceller);
    }
}
