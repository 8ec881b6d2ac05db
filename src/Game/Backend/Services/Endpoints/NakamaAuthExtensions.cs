namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaAuthExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Adds a log-in even if it belongs to another account. Returns an authorization token.</summary>
        public Task<string> ForceLinkAsync(
            Session session, string serviceName, string serviceId, CallOptions options = default) =>
            client.Send(new ForceLinkRequest(session, serviceName, serviceId), options);

        /// <summary>Ends all tokens of the log-in.</summary>
        public Task SessionLogoutAsync(string authToken, string refreshToken, CallOptions options = default) =>
            client.Send(new LogoutRequest(refreshToken, authToken), options);
    }
}
