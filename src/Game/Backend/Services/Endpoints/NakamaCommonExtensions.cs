namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaCommonExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Needs no logged-in player.</summary>
        public async Task<ServerInfoModel> GetServerInfoAsync(CallOptions options = default) =>
            (await client.Send(new GetServerInfoRequest(), options)).Result;
    }
}
