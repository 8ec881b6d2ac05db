namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Players ask the members of a chat channel for resources, give items to their group and trade resources.</summary>
public static class NakamaResourceRequestsExtensions
{
    extension(GameServerClient client)
    {
        public Task<ResourceRequestConfig?> GetResourceRequestConfigAsync(CallOptions options = default) =>
            client.GetCustomGameConfigAsync<ResourceRequestConfig?>(ResourceRequestConfig.ID, options);

        /// <summary>Null if the player has no open request.</summary>
        public async Task<ResourceRequest?> GetResourceRequestAsync(Session session, CallOptions options = default) =>
            await client.Send(new GetResourceReqRequest(session), options) is { Details: not null } request ? request : null;

        public async Task<ResourceRequest?> CreateResourceRequestAsync(
            Session session, string channelId, string resourceId, CallOptions options = default) =>
            await client.Send(new CreateResourceReqRequest(session, channelId, resourceId), options)
                is { Details: not null } request ? request : null;

        /// <summary>Returns the request that is open afterwards, if any.</summary>
        public async Task<ResourceRequest?> CloseResourceRequestAsync(Session session, CallOptions options = default)
        {
            await client.Send(new RemoveResourceReqRequest(session), options);
            return await client.GetResourceRequestAsync(session, options);
        }

        public async Task<List<ResourceRequest>> GetGroupResourceRequestsAsync(
            Session session, string groupId, CallOptions options = default) =>
            [.. (await client.Send(new GetGroupResourceReqRequest(session, groupId), options)).OfType<ResourceRequest>()
                .Where(request => request.Details != null)];

        /// <summary>Sends nothing, and returns null, if the amount is below 1.</summary>
        public async Task<SendRequestedResourceResult?> SendRequestedResourceAsync(
            Session session, string channelId, string resourceId, int amount, string recipientUserId,
            CallOptions options = default)
        {
            if (amount < 1) return null;
            var request = new FulfillResourceReqRequest(session, channelId, resourceId, amount, recipientUserId);
            var returned = (await client.Send(request, options)).ReturnedAmount;
            return new SendRequestedResourceResult(amount - returned, returned);
        }

        public Task<TradeResourceResult> TradeResourceAsync(
            Session session, long itemId, long itemCount, int tradeType, CallOptions options = default) =>
            client.Send(new TradeResourceRequest(session, itemId, itemCount, tradeType), options);

        public Task<Giveaway> CreateGiveawayAsync(
            Session session, string groupId, long itemId, long itemCount, CallOptions options = default) =>
            client.Send(new CreateGiveawayRequest(session, groupId, itemId, itemCount), options);

        public Task ClaimGiveawayAsync(
            Session session, string groupId, string messageId, string userId, CallOptions options = default) =>
            client.Send(new ClaimGiveawayRequest(session, groupId, messageId, userId), options);
    }
}
