namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAuthExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Adds a log-in even if it belongs to another account. Returns an authorization token.</summary>
        public async Task<string> ForceLinkAsync(
            Session session, string serviceName, string serviceId, CallOptions options = default) =>
            (await client.Send(new ForceLinkRequest(session, serviceName, serviceId), options)).AuthorizationToken;
    }
}
