namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaChannelsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<BuildChannelResultModel> BuildChannelAsync(
            Session session, string target, int channelType, CallOptions options = default) =>
            new((await client.Send(new BuildChannelRequest(session, target, channelType), options)).Result);

        public async Task<GetChannelMessagesResult> ListChannelMessagesAsync(
            Session session, string channelId, int? limit = null, string? cursor = null, bool? forward = null,
            CallOptions options = default) =>
            (await client.Send(new GetChannelMessagesRequest(session, channelId, limit, forward, cursor), options)).Result;

        public Task RemoveChannelMessageAsync(
            Session session, string channelId, string messageId, bool? persistent = null, CallOptions options = default) =>
            client.Send(new DeleteChannelMessageRequest(session, channelId, messageId, persistent), options);
    }
}
