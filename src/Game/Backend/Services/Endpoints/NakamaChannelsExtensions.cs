/*
 * Builds chat channels, lists their messages and removes single messages by sending requests that
 * carry the converted session, then turning the response, if it is needed, into the type callers
 * expect.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaChannelsExtensions
{
    extension(GameServerClient client)
    {
        public async Task<IBuildChannelResult> BuildChannelAsync(
            NakamaSession session, string target, int channelType, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new BuildChannelResultModel((await client.Send(session,
                new BuildChannelRequest(session.ToCrvSession(), target, channelType), retryConfiguration, canceller)).Result);

        // The request takes forward before cursor, the reverse of this method's order. The
        // converted list can be null, so check it before reading messages.
        public async Task<NakamaChannelMessageList?> ListChannelMessagesAsync(
            NakamaSession session, string channelId, int? limit = null, string? cursor = null, bool? forward = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            (await client.Send(session, new GetChannelMessagesRequest(session.ToCrvSession(), channelId, limit, forward, cursor),
                retryConfiguration, canceller)).Result.ToNakamaChannelMessageList();

        // Both IDs are strings, so the compiler won't notice if they are swapped: the channel
        // comes first, then the message.
        public async Task RemoveChannelMessageAsync(
            NakamaSession session, string id, string messageId, bool? persistent = null,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.Send(session, new DeleteChannelMessageRequest(session.ToCrvSession(), id, messageId, persistent),
                retryConfiguration, canceller);
    }
}
