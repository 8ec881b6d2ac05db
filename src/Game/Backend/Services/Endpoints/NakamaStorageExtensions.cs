namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaStorageExtensions
{
    extension(GameServerClient client)
    {
        /// <param name="session">The reader.</param>
        /// <param name="collection">The collection to list.</param>
        /// <param name="userId">The owner.</param>
        /// <param name="limit">1 to 100.</param>
        /// <param name="cursor">From the previous page.</param>
        /// <param name="options">Cancellation and retries.</param>
        public Task<StorageObjectCollection> ListUsersStorageObjectsAsync(
            Session session, string collection, string userId, int limit, string? cursor = null, CallOptions options = default) =>
            client.Send(new GetStorageCollectionRequest(session, collection, userId, limit, cursor), options);

        /// <summary>Lists the player's objects without their values.</summary>
        public Task<StorageDeclarationCollection> ListUsersStorageDeclarationsAsync(
            Session session, int limit, string? cursor = null, CallOptions options = default) =>
            client.Send(new GetUserStorageDeclarationsRequest(session, cursor, limit), options);

        public Task DeleteAllStorageExceptAsync(
            Session session, IReadOnlyList<StorageObjectIdentifier>? exceptions = null, CallOptions options = default) =>
            client.Send(new DeleteAllStorageExceptRequest(session, exceptions ?? []), options);
    }
}
