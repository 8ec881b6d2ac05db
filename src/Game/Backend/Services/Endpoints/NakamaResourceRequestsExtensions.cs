/*
 * Covers three exchanges between players: resource requests, giveaways and trades. The methods
 * convert the session with ToCrvSession, send a request record and wrap the answer in a data
 * object behind an interface; only the configuration is read without a session. The overloads that
 * take a channel result check it, take its id and call the overload with a channel id. Whether a
 * request is open is decided in the response classes, which turn a request without details into
 * null or drop it from the list.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Bridge;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Players ask the members of a chat channel for resources, give items to their group and trade resources.</summary>
public static class NakamaResourceRequestsExtensions
{
    extension(GameServerClient client)
    {
        // Reads the custom game configuration stored under ResourceRequestConfig.ID and exposes it
        // through its interface.
        public async Task<IResourceRequestConfig?> GetResourceRequestConfigAsync(
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            await client.GetCustomGameConfigAsync<ResourceRequestConfig?>(
                ResourceRequestConfig.ID, retryConfiguration, canceller);

        /// <summary>Null if the player has no open request.</summary>
        public async Task<IResourceRequestData?> GetResourceRequestAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default) =>
            (await client.Send(session, new GetResourceReqRequest(session.ToCrvSession()), retryConfiguration,
                canceller)).ResourceRequest is { } request ? new ResourceRequestData(request) : null;

        /// <summary>The result is empty if the server did not open a request.</summary>
        public async Task<IResourceRequestData> CreateResourceRequestAsync(
            NakamaSession session, string channelId, string resourceId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new ResourceRequestData((await client.Send(session, new CreateResourceReqRequest(session.ToCrvSession(), channelId,
                resourceId), retryConfiguration, canceller)).Result);

        // For callers that have just built a channel and hold its result instead of the id.
        public async Task<IResourceRequestData> CreateResourceRequestAsync(
            NakamaSession session, IBuildChannelResult channel, string resourceId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default)
        {
            // As the method is async, a null channel surfaces when the task is awaited, before
            // anything is sent.
            ArgumentNullException.ThrowIfNull(channel);
            return await client.CreateResourceRequestAsync(
                session, channel.ChannelId!, resourceId, retryConfiguration, canceller);
        }

        /// <summary>Returns the request that is open afterwards, if any.</summary>
        public async Task<IResourceRequestData?> CloseResourceRequestAsync(
            NakamaSession session, RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default)
        {
            // The removal must finish before the next call; otherwise that call could still find
            // the old request. Its answer carries no request, which is why a second call is
            // needed.
            await client.Send(session, new RemoveResourceReqRequest(session.ToCrvSession()), retryConfiguration, canceller);
            // Both calls share the token, so cancelling at this point leaves the request removed
            // although the task ends as cancelled.
            return await client.GetResourceRequestAsync(session, retryConfiguration, canceller);
        }

        // The response has already dropped the entries without details when the list is wrapped
        // here.
        public async Task<IResourceRequestList> GetGroupResourceRequestsAsync(
            NakamaSession session, string groupId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new ResorceRequestList((await client.Send(session, new GetGroupResourceReqRequest(session.ToCrvSession(), groupId),
                retryConfiguration, canceller)).Result);

        /// <summary>Sends nothing, and returns null, if the amount is below 1.</summary>
        public async Task<ISendRequestedResourceResult?> SendRequestedResourceAsync(
            NakamaSession session, string channelId, string resourceId, int amount, string recipientUserId,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default)
        {
            // FulfillResourceReqRequest throws for such amounts in its own validation; returning
            // here spares callers that exception, but they must handle null.
            if (amount < 1) return null;
            var request = new FulfillResourceReqRequest(session.ToCrvSession(), channelId, resourceId, amount, recipientUserId);
            // An answer without a result counts as nothing returned, so the whole amount is then
            // taken as delivered.
            var returned = (await client.Send(session, request, retryConfiguration, canceller)).Result?.ReturnedAmount ?? 0;
            // The server may hand back part of the items. With an amount of 5 and 2 returned, the
            // result is 3 sent and 2 returned.
            return new SendRequestedResourceResult(amount - returned, returned);
        }

        // An amount below 1 gives null here too, since the check is in the overload that this one
        // calls; a null channel throws first, whatever the amount.
        public async Task<ISendRequestedResourceResult?> SendRequestedResourceAsync(
            NakamaSession session, IBuildChannelResult channel, string resourceId, int amount, string recipientUserId,
            RetryConfiguration? retryConfiguration = null, CancellationToken canceller = default)
        {
            ArgumentNullException.ThrowIfNull(channel);
            return await client.SendRequestedResourceAsync(
                session, channel.ChannelId!, resourceId, amount, recipientUserId, retryConfiguration, canceller);
        }

        // Sends the item, its count and the type of trade unchanged; the wrapped result holds both
        // sides of the trade as the server reports them.
        public async Task<ITradeResourceResult> TradeResourceAsync(
            NakamaSession session, long itemId, long itemCount, int tradeType, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new TradeResourceResultData((await client.Send(session, new TradeResourceRequest(session.ToCrvSession(), itemId,
                itemCount, tradeType), retryConfiguration, canceller)).Result);

        // The group id goes into the path of the request, and the item with its count into the
        // body.
        public async Task<IGiveawayData> CreateGiveawayAsync(
            NakamaSession session, string groupId, long itemId, long itemCount, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            new GiveawayData((await client.Send(session, new CreateGiveawayRequest(session.ToCrvSession(), groupId, itemId,
                itemCount), retryConfiguration, canceller)).Result);

        // Returns nothing about the items won; completion only means that the request went
        // through.
        public async Task ClaimGiveawayAsync(
            NakamaSession session, string groupId, string messageId, string userId, RetryConfiguration? retryConfiguration = null,
            CancellationToken canceller = default) =>
            await client.Send(session, new ClaimGiveawayRequest(session.ToCrvSession(), groupId, messageId, userId),
                retryConfiguration, canceller);
    }
}
