namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaStorageExtensions
{
    extension(GameServerClient client)
    {
        public async Task<ApiStorageDeclarationsList> ListUsersStorageDeclarationsAsync(
            Session session, int limit, string? cursor = null, CallOptions options = default) =>
            new((await client.Send(new GetUserStorageDeclarationsRequest(session, cursor, limit), options)).Declarations);

        public Task DeleteAllStorageExceptAsync(
            Session session, IReadOnlyList<StorageObjectIdentifier>? exceptions = null, CallOptions options = default) =>
            client.Send(new DeleteAllStorageExceptRequest(session, exceptions ?? []), options);
    }
}
