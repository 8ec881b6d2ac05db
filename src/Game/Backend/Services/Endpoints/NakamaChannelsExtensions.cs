namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaChannelsExtensions
{
    extension(GameServerClient client)
    {
        public Task<BuildChannelResult> BuildChannelAsync(
            Session session, string target, int channelType, CallOptions options = default) =>
            client.Send(new BuildChannelRequest(session, target, channelType), options);

        public Task<GetChannelMessagesResult> ListChannelMessagesAsync(
            Session session, string channelId, int? limit = null, string? cursor = null, bool? forward = null,
            CallOptions options = default) =>
            client.Send(new GetChannelMessagesRequest(session, channelId, limit, forward, cursor), options);

        public Task RemoveChannelMessageAsync(
            Session session, string channelId, string messageId, bool? persistent = null, CallOptions options = default) =>
            client.Send(new DeleteChannelMessageRequest(session, channelId, messageId, persistent), options);
    }
}
