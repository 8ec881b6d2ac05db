namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Configurations by name. The calls need no logged-in player.</summary>
public static class NakamaGameConfigExtensions
{
    extension(GameServerClient client)
    {
        /// <summary>Null if the server has no such configuration.</summary>
        public async Task<string?> GetCustomGameConfigJsonAsync(string id, CallOptions options = default) =>
            (await client.Send(new GetCustomGameConfigRequest(id), options)).Json;

        /// <inheritdoc cref="GetCustomGameConfigJsonAsync"/>
        public async Task<T> GetCustomGameConfigAsync<T>(string id, CallOptions options = default) =>
            (await client.Send(new GetCustomGameConfigRequest<T>(id), options)).Config;
    }
}
