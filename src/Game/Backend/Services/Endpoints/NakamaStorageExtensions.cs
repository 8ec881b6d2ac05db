namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaStorageExtensions
{
    extension(GameServerClient client)
    {
        public async Task<ApiStorageDeclarationsList> ListUsersStorageDeclarationsAsync(
            Session session, int limit, string? cursor = null, CallOptions options = default) =>
            new((await client.Send(new GetUserStorageDeclarationsRequest(session, cursor, limit), options)).Declarations);

        /// <summary>Deletes the player's own objects, so the user ids of the exceptions are not sent.</summary>
        public Task DeleteAllStorageExceptAsync(
            Session session, IReadOnlyList<StorageObjectIdentifier>? exceptions = null, CallOptions options = default) =>
            client.Send(new DeleteAllStorageExceptRequest(
                session, [.. (exceptions ?? []).Select(id => id with { UserId = null })]), options);
    }
}
