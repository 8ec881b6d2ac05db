namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaCommonExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Needs no logged-in player.</summary>
        public Task<ServerVersion> GetServerInfoAsync(CallOptions options = default) =>
            client.Send(new GetServerInfoRequest(), options);
    }
}
